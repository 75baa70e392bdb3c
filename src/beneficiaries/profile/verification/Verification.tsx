import { awaitsAadhaar } from '../../../core/constants/beneficiaryLists';
import { appNavigation } from '../../../core/navigation';
import { EkycSteps, FaceCheck } from '../../../identity';
import type { ListRecord } from '../../../storage/cache/lists';
import { ArrowLink } from '../../../ui/buttons';
import { LoaderData } from '../../../ui/loaders';
import { VeloraText } from '../../../ui/text';
import { Color } from '../../../ui/tokens';
import { Notice, TEXT } from '../parts';
import type { Verification } from './useVerification';

const WAIT_AFTER_FAILED_MATCH_MS = 5000;

interface Props {
  record: ListRecord;
  verification: Verification;
}

export function CompletionNotice({ record, verification: { notice, isChecking, complete } }: Props) {
  if (!notice) return null;
  const press = awaitsAadhaar(record) ? () => appNavigation.navigate('eKycConsent', { beneficiaryDetail: record }) : complete;
  return (
    <Notice ground={Color.colorPapayawhip} action={isChecking ? <LoaderData /> : <ArrowLink text="Complete Now" onPress={press} />}>
      <VeloraText style={TEXT.small}>{notice}</VeloraText>
    </Notice>
  );
}

/** The flow in front; each covers the whole window. */
export function VerificationFlows({ record, verification }: Props) {
  const { flow, ekycAddress, isRecapture, offlineConsent, endEkyc, endFaceCheck } = verification;
  if (!flow) return offlineConsent;
  if (flow === 'ekyc') return <EkycSteps beneficiary={record} address={ekycAddress} onEnd={endEkyc} />;
  const start = flow === 'consent' ? { isRecapture } : { photoWaitMs: WAIT_AFTER_FAILED_MATCH_MS };
  return <FaceCheck key={flow} beneficiary={record} startsAt={flow} {...start} onEnd={endFaceCheck} />;
}
