import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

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
export const PersonCard = ({ relation, name, isMale, dob, aadhaar, isVerified }: Person) => (
  <View style={styles.card}>
    <View style={styles.portrait}>
      <Icon name="account" size={32} color={COLOR.LIGHT_BLUE} />
    </View>
    <View style={styles.facts}>
      {!!relation && <VeloraText style={LOOK.note}>{relation}</VeloraText>}
      <CustomText numberOfLines={1} style={LOOK.heading}>
        {name}
      </CustomText>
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
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', gap: 14, padding: 14, marginBottom: 22 },
  portrait: { ...LOOK.disc(47), backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  facts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  number: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
