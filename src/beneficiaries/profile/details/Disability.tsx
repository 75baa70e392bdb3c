import { useIsOnline } from '../../../ui/hooks';
import { VeloraText } from '../../../ui/text';
import { isChildScreen } from '../../record';
import { Detail, Heading, Pencil, TEXT } from '../parts';
import { isFromHealthList, type Profile } from '../profile';

const FIELD = 'Child Declared Divyangjan';
const [NO, YES, NOT_ASKED] = [0, 1, 2];

export function Disability({ profile, onEdit }: { profile: Profile; onEdit: (field: typeof FIELD) => void }) {
  const isOnline = useIsOnline();
  if (!isChildScreen(profile.screen) && profile.fromScreen !== 'BeneficiaryListReferral') return null;

  const { udid_flag, udid_type, udid_number } = profile.record;
  const flag = Number(udid_flag ?? NaN);
  const hasNone = flag === NO || flag === NOT_ASKED;
  const lacksNumber = flag === YES && !udid_number;
  const pencil = !isFromHealthList(profile) && <Pencil field={FIELD} onPress={() => onEdit(FIELD)} />;

  return (
    <>
      <Heading>Divyangta Information</Heading>
      <Detail label={FIELD} end={isOnline && hasNone && pencil}>
        <VeloraText style={TEXT.value}>{['No', 'Yes'][flag] ?? 'Not declared'}</VeloraText>
      </Detail>
      <Detail label="Type of Divyangta">
        <VeloraText style={TEXT.value}>{hasNone ? '-' : (udid_type ?? '')}</VeloraText>
      </Detail>
      <Detail label="UDID Number" end={lacksNumber && pencil}>
        {hasNone || lacksNumber ? '-' : (udid_number ?? '')}
      </Detail>
    </>
  );
}
