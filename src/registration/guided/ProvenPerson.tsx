import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { PersonCard } from '../road/PersonCard';

export interface Person {
  /** To the child whose form this is. */
  relation?: string;
  name?: string | null;
  isMale?: boolean;
  /** "YYYY-MM-DD" */
  dob?: string | null;
  /** Masked. Somebody registered without Aadhaar has none. */
  aadhaar?: string;
  isVerified?: boolean;
}

/** Whose identity the registration rests on. */
export const ProvenPerson = ({ relation, name, isMale, dob, aadhaar, isVerified }: Person) => (
  <PersonCard label={relation} name={name} isGuided>
    <View style={styles.line}>
      <VeloraText style={LOOK.note}>{isMale ? 'Male' : 'Female'}</VeloraText>
      <CustomText style={LOOK.note}>{shownDay(dob)}</CustomText>
    </View>
    {!!aadhaar && (
      <View style={styles.number}>
        <CustomText style={LOOK.text}>{aadhaar}</CustomText>
        {isVerified && <Icon name="check-decagram" size={18} color={COLOR.SUCCESS_GREEN} />}
      </View>
    )}
  </PersonCard>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  number: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
