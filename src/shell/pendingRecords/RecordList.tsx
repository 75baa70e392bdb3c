/*
 * Draws one tab's records as rows with an icon, a title, a date and, where there is one, a message
 * in red. It holds no state: the caller passes the records and decides by onRemove whether rows
 * can be removed. Pressing the bin merely reports the record to the caller, which does the rest.
 */
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { IconButton } from '../../ui/buttons';
import { Icon, type IconName } from '../../ui/Icon';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import type { PendingRecord } from './items';

/**
 * The type demands an icon for each kind, so a new kind of record doesn't compile until it has one
 * here.
 */
const ICONS: Record<PendingRecord['kind'], IconName> = {
  Activity: 'clipboard-check-outline',
  AWCStatus: 'home-clock-outline',
  'Attendance/Morning': 'account-check-outline',
  'THR/HCM': 'bowl-mix-outline',
  AWCPhoto: 'camera-outline',
  Benef: 'account-plus-outline',
};

interface Props {
  records: PendingRecord[];
  /** More may turn up: an empty list doesn't say yet that there is nothing. */
  isLooking: boolean;
  /** Records wait that have no row here. */
  hasUnlisted?: boolean;
  /**
   * Left out, it takes the remove button from the whole list.
   */
  onRemove?: (record: PendingRecord) => void;
}

/**
 * Kind, stamp and id together make the key, so records of different kinds may share an id; two
 * that agree in all three would clash. When records wait without a row, the notice for an empty
 * list is withheld, since it would be untrue.
 */
export const RecordList = ({ records, isLooking, hasUnlisted, onRemove }: Props) => (
  <RowList
    rows={records}
    isBusy={isLooking}
    keyOf={({ kind, stamp, id }) => `${kind} ${stamp} ${id}`}
    row={record => <Row record={record} onRemove={onRemove} />}
    empty={!hasUnlisted && <EmptyList text="No Pending Records Found" />}
  />
);

/**
 * The parts of the title are translated one by one and then joined, so each part needs its own
 * translation: two parts A and B become 'A - B'.
 */
function Row({ record, onRemove }: Pick<Props, 'onRemove'> & { record: PendingRecord }) {
  const { t } = useI18n();
  const { kind, title, date, message, state } = record;
  // The bin appears for refused records alone. One that still waits can't be thrown away here
  // before it is sent.
  return (
    <View style={styles.row}>
      <View style={styles.badge}>
        <Icon name={ICONS[kind]} size={22} color={COLOR.ROMAN_APPROX} />
      </View>
      <View style={styles.texts}>
        <CustomText style={styles.title}>{title.map(t).join(' - ')}</CustomText>
        <CustomText style={styles.date}>{date}</CustomText>
        {!!message && <VeloraText style={styles.message}>{message}</VeloraText>}
      </View>
      {onRemove && state === 'refused' && (
        <IconButton icon="trash-can-outline" label="Remove" color={COLOR.ALERT_RED} onPress={() => onRemove(record)} />
      )}
    </View>
  );
}

/**
 * The shared row look is spread first, so the values after it win.
 */
const styles = StyleSheet.create({
  row: {
    ...LOOK.row,
    alignItems: 'flex-start',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  badge: {
    ...LOOK.disc(44),
    backgroundColor: COLOR.QUATERNARY,
  },
  texts: { flex: 1 },
  title: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
  date: LOOK.note,
  message: { marginTop: 4, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.ALERT_RED },
});
