import { Api } from '../core/request';
import { readSession } from '../core/session';
import { WebPage } from '../platform/webView';
import { AppBar, CustomModal } from '../ui/frames';
import { useLoad } from '../ui/hooks';
import { COLOR } from '../ui/tokens';

/** The page takes the session from its address, so the token is read anew at each opening. */
async function pageAddress(beneficiary_type: string): Promise<string | undefined> {
  const session = await readSession();
  if (!session) return undefined;
  const { awc_id, id, project_id, token } = session;
  return `${Api.APP_UPDATE_THR_HCM_URL}?awc_id=${awc_id}&aww_id=${id}&beneficiary_type=${beneficiary_type}&projectid=${project_id}&token=${token}`;
}

/** The programme's web page for a category's rations and meals. It is open for as long as it is drawn. */
export function WebViewThrHcm({ beneficiary_type, onClose }: { beneficiary_type: string; onClose: () => void }) {
  const { data: address } = useLoad(() => pageAddress(beneficiary_type), { on: 'mount' });
  return (
    <CustomModal animationType="fade" backdrop={COLOR.WHITE} onRequestClose={onClose}>
      <AppBar title="THR/HCM Data" whiteIcon backgroundColor={COLOR.ROMAN_APPROX} onBackArrowPress={onClose} />
      {address && <WebPage url={address} />}
    </CustomModal>
  );
}
