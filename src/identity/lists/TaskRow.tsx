import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { VeloraItemBeneficiaryList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { TaskRecord } from './useTasks';

interface Props {
  record: TaskRecord;
  /** The local name, else the English one, unless told. */
  name?: string;
  /** Whose drawing a child of 3 to 6 gets whose gender isn't known. */
  unknownGender?: 'F' | 'M';
  right?: ReactNode;
  bottom?: ReactNode;
  /** Says so when the beneficiary's account is still being created. */
  tellsPending?: boolean;
  onPress?: () => void;
  /** The lines below the name. */
  children?: ReactNode;
}

export function TaskRow({ record, name = record.name_native || record.name, unknownGender = 'F', ...props }: Props) {
  const { right, bottom, tellsPending, onPress, children } = props;
  const gender = record.gender === 'M' || record.gender === 'F' ? record.gender : unknownGender;
  return (
    <VeloraItemBeneficiaryList
      onItemClick={onPress}
      item={tellsPending ? record : undefined}
      rightComponent={right}
      bottomComponent={bottom}
      leftComponent={
        <View style={styles.person}>
          <View style={styles.disc}>
            <CategoryIcon type={record.beneficiary_type ?? ''} gender={gender} color={COLOR.ROMAN_APPROX} />
          </View>
          <View style={styles.lines}>
            <CustomText style={LOOK.label}>{name}</CustomText>
            {children}
          </View>
        </View>
      }
    />
  );
}

/** A mother's row names her husband, every other the mother. */
export const isMother = ({ beneficiary_type: type }: TaskRecord) => type === 'pregnant_woman' || type === 'lactating_mother';

/** A line below the name. Only its label is translated. */
export function TaskLine({ label, value, isOneLine }: { label?: string; value?: string | number | null; isOneLine?: boolean }) {
  const { t } = useI18n();
  if (!label) return <CustomText style={LOOK.note}>{value}</CustomText>;
  return (
    <View style={styles.line}>
      <CustomText style={LOOK.note}>{t(label)}</CustomText>
      <CustomText numberOfLines={isOneLine ? 1 : undefined} style={[styles.value, isOneLine && styles.rest]}>
        {value}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  disc: { ...LOOK.disc(44), backgroundColor: COLOR.VERYLIGHTPINK },
  lines: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  value: { ...LOOK.note, color: COLOR.BLACK2 },
  rest: { flex: 1 },
});
