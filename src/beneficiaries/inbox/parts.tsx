import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { FactLines } from '../../ui/facts';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { COLOR } from '../../ui/tokens';
import { getBeneficiaryImage, type BeneficiaryRequestRecord, type RequestStatus } from './requests';
import { rowsOf } from './rows';

export const STATUS_LOOKS = {
  pending: { icon: 'arrow-down', ink: COLOR.LIGHT_BLUE, ground: COLOR.SOFT_LAVENDER_BLUE },
  accepted: { icon: 'check', ink: '#2BCA3C', ground: COLOR.PALE_GREEN },
  rejected: { icon: 'close', ink: '#ED2121', ground: '#F9D0D1' },
} as const;

/** What a decision leads to. */
export const WITHIN_12_HOURS =
  'Beneficiary profile will be created within 12 hours. You will be able to see the profile in beneficiary list after that.';
export const REJECTED = 'Rejection request successfully submitted';

export function StatusMark({ status, size }: { status: RequestStatus; size: number }) {
  const { icon, ink, ground } = STATUS_LOOKS[status];
  return (
    <View style={[LOOK.disc(size), { backgroundColor: ground }]}>
      <Icon name={icon} size={size * 0.75} color={ink} />
    </View>
  );
}

/** The category's drawing stands in for a photo that is missing or can't be fetched. */
export function RequestPhoto({ request }: { request: BeneficiaryRequestRecord }) {
  const { profile_image_path: path, beneficiary_type: type = '', gender } = request;
  const { data: uri, isLoading } = useLoad(() => getBeneficiaryImage(path), {
    key: path,
    enabled: Boolean(path),
    on: 'mount',
    quiet: true,
  });
  return (
    <View style={styles.frame}>
      {isLoading ? (
        <LoaderData />
      ) : uri ? (
        <Image source={{ uri }} alt="" cachePolicy="none" style={StyleSheet.absoluteFill} />
      ) : (
        <CategoryIcon type={type} gender={gender === 'M' ? 'M' : 'F'} color={COLOR.ROMAN_APPROX} />
      )}
    </View>
  );
}

export const RequestRows = ({ request, place }: { request: BeneficiaryRequestRecord; place: 'tile' | 'review' }) => (
  <FactLines isLarge={place === 'review'} facts={rowsOf(request, place).map(({ label, value }) => [label, value])} />
);

const styles = StyleSheet.create({ frame: { ...LOOK.disc(44), overflow: 'hidden', backgroundColor: COLOR.VERYLIGHTPINK } });
