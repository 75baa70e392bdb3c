import dayjs, { type Dayjs } from 'dayjs';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { expectedDelivery, mayHaveDelivered } from '../../beneficiaries';
import { getyearMonths } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { fillPlaces } from '../../core/text/labels';
import type { ListRecord } from '../../storage/cache/lists';
import { ArrowLink } from '../../ui/buttons';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { MigrantRow } from '../MigrantRow';

/** Her record, with the day on which it changes. */
export interface UpcomingBeneficiaryItem extends ListRecord {
  expected_inactive_date?: string;
  inactive_date?: string;
  new_category?: string;
  category_change_date?: string;
}

interface Props {
  row: UpcomingBeneficiaryItem;
}

/** "16 October", in every language. */
const dayAndMonth = (day?: Dayjs | string): string => (day && dayjs(day).isValid() ? dayjs(day).locale('en').format('D MMMM') : '');

const Day = ({ label, text }: { label?: string; text: string }) => (
  <View style={styles.pair}>
    <Icon name="calendar-month-outline" size={16} color={COLOR.STEEL_GREY} />
    {!!label && <VeloraText style={styles.small}>{label}</VeloraText>}
    <CustomText style={styles.small}>{text}</CustomText>
  </View>
);

export function ExpectedDeliveryRow({ row }: Props) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const today = useToday();
  const isTooEarly = !mayHaveDelivered(row, today);
  const migrate = () => navigation.navigate('MigrateToLactatingMother', { beneficiary: row, fromMigrationHome: true });

  const band = (
    <>
      <View style={styles.spread}>
        <Day label="EDD:" text={dayAndMonth(expectedDelivery(row))} />
        <ArrowLink text="Migrate" disabled={isTooEarly} onPress={migrate} />
      </View>
      <CustomText style={styles.warning}>
        {fillPlaces(
          t('Beneficiary will be deactivated on {0} if migration is not completed before that date.'),
          dayAndMonth(row.expected_inactive_date),
        )}
      </CustomText>
    </>
  );
  return <MigrantRow person={row} lines={[['Age', getyearMonths(row.dob, today)]]} band={band} />;
}

function GenderAndAge({ row, ...more }: Props & { right?: ReactNode; band?: ReactNode }) {
  const today = useToday();
  return (
    <MigrantRow
      person={row}
      lines={[
        ['Gender', row.gender, true],
        ['Age', getyearMonths(row.dob, today)],
      ]}
      {...more}
    />
  );
}

export const InactiveRow = ({ row }: Props) => (
  <GenderAndAge
    row={row}
    right={
      <View style={styles.inactive}>
        <VeloraText style={styles.tag}>Inactive After</VeloraText>
        <Day text={dayAndMonth(row.inactive_date)} />
      </View>
    }
  />
);

const CHILD_LABELS: Partial<Record<string, string>> = {
  children_0m_6m: 'Child (0-6M)',
  children_6m_3y: 'Child (6M-3Y)',
  children_3y_6y: 'Child (3Y-6Y)',
};

const Category = ({ type = '' }: { type?: string }) =>
  CHILD_LABELS[type] && (
    <View style={styles.pair}>
      <CategoryIcon type={type} size={16} color={COLOR.REGENT_GRAY} />
      <CustomText numberOfLines={1} style={styles.small}>
        {CHILD_LABELS[type]}
      </CustomText>
    </View>
  );

export const CategoryChangeRow = ({ row }: Props) => (
  <GenderAndAge
    row={row}
    band={
      <View style={styles.spread}>
        <View style={styles.pair}>
          <Category type={row.beneficiary_type} />
          <Icon name="arrow-right" size={16} color={COLOR.LIGHT_BLUE} />
          <Category type={row.new_category} />
        </View>
        <Day text={dayAndMonth(row.category_change_date)} />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  spread: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  pair: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  small: { ...LOOK.note, color: COLOR.BLACK2 },
  warning: { ...LOOK.note, marginBottom: 4, color: COLOR.ALERT_RED },
  inactive: { alignItems: 'flex-end', gap: 4 },
  tag: { ...LOOK.note, paddingHorizontal: 8, borderRadius: 8, color: COLOR.UNVERIFIED, backgroundColor: COLOR.QUATERNARY },
});
