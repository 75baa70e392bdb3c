import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { SOMETHING_WRONG } from '../../core/request';
import { whileStoring } from '../../core/storing';
import { refreshChecklist, storedChecklist, type ChecklistEntry } from '../../storage/day/checklist';
import { VeloraCheckBox } from '../../ui/choices';
import { followSave } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { Spinner } from '../../ui/loaders';
import { LoadFailed } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { FullScreenList } from '../FullScreenList';
import { hasLetter, mark, marksOf, takesSnacks, type Letter, type Marks } from './letters';
import { saveAttendance } from './save';

const TITLE = 'Attendance/Morning Snacks';
const NO_MARKS: Marks = { list: [], changes: [] };

/** What the phone holds; a centre without any list is asked for at the back end. */
async function load(day: string): Promise<Marks> {
  const held = async () => marksOf(await storedChecklist(day));
  const known = await held();
  if (known) return known;
  if (!(await refreshChecklist())) throw new Error(SOMETHING_WRONG);
  return (await held()) ?? NO_MARKS;
}

interface Props {
  day: string;
  onClose: () => void;
}

/**
 * The day's children with a box for each thing received. The list on screen is the worker's own until it is submitted:
 * a refresh in the background writes to the database and takes no tick away.
 */
export function AttendanceMorningSnacks({ day, onClose }: Props) {
  const { t } = useI18n();
  const {
    data: marks,
    setData: setMarks,
    isLoading,
    ...failure
  } = useLoad(() => load(day), { key: day, on: 'mount', afterSaves: false, quiet: true });
  const [isChanged, setChanged] = useState(false);

  const tick = (entry: ChecklistEntry, letter: Letter, isOn: boolean) => {
    setMarks(before => mark(before ?? NO_MARKS, entry, letter, isOn));
    setChanged(true);
  };
  const save = () => whileStoring(saveAttendance(day, marks!)).catch(() => Promise.reject(new Error('Unable to save')));
  const after = () => {
    onClose();
    followSave();
  };
  const { submit, isSent } = useSubmit(save, { about: t(TITLE), after });
  const list = marks?.list ?? [];

  return (
    <FullScreenList title={TITLE} canSubmit={isChanged && !isSent} onSubmit={() => void submit()} onClose={onClose}>
      <View style={styles.heading}>
        <View style={styles.fill} />
        <VeloraText style={styles.column}>Attendance</VeloraText>
        <CustomText style={styles.column}>{`${t('Morning')}\n${t('Snacks')}`}</CustomText>
      </View>
      {marks ? (
        <FlatList
          data={list}
          keyExtractor={entry => String(entry.beneficiary_id)}
          renderItem={({ item }) => <Child entry={item} onTick={tick} />}
          ListEmptyComponent={<EmptyList text="No data found" fills />}
        />
      ) : (
        <View style={styles.fill}>{isLoading && <Spinner size="small" style={styles.fill} />}</View>
      )}
      <LoadFailed {...failure} />
      <View style={styles.footer}>
        <VeloraText style={[styles.fill, styles.total]}>Total beneficiaries selected</VeloraText>
        <CustomText style={[styles.column, styles.total]}>{list.filter(one => hasLetter(one, 'A')).length}</CustomText>
        <CustomText style={[styles.column, styles.total]}>{list.filter(one => takesSnacks(one) && hasLetter(one, 'M')).length}</CustomText>
      </View>
    </FullScreenList>
  );
}

interface ChildProps {
  entry: ChecklistEntry;
  onTick: (entry: ChecklistEntry, letter: Letter, isOn: boolean) => void;
}

function Child({ entry, onTick }: ChildProps) {
  const { t } = useI18n();
  const name = entry.name_native || entry.name;
  const hasSnacks = takesSnacks(entry);
  return (
    <View style={styles.row}>
      <View style={styles.fill}>
        <CustomText style={styles.name}>{name}</CustomText>
        <CustomText style={styles.detail}>{entry.mother_name ? `${t('Mother')} : ${entry.mother_name}` : (entry.mobile ?? '')}</CustomText>
        {!hasSnacks && <VeloraText style={styles.optedOut}>Opted out for SNP</VeloraText>}
      </View>
      <View style={styles.box}>
        <VeloraCheckBox
          accessibilityLabel={`${t('Attendance')} ${name}`}
          checked={hasLetter(entry, 'A')}
          hitSlop={(COLUMN - TOUCH_SIZE) / 2}
          onPress={isOn => onTick(entry, 'A', isOn)}
        />
      </View>
      <View style={styles.box}>
        <VeloraCheckBox
          accessibilityLabel={`${t('Morning Snacks')} ${name}`}
          checked={hasLetter(entry, 'M')}
          hitSlop={(COLUMN - TOUCH_SIZE) / 2}
          disabled={!hasSnacks}
          onPress={isOn => hasSnacks && onTick(entry, 'M', isOn)}
        />
      </View>
    </View>
  );
}

/** Presses count up to the next column: thirty children are ticked in a hurry. */
const COLUMN = 84;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, backgroundColor: COLOR.WILD_SAND },
  column: {
    width: COLUMN,
    paddingVertical: 10,
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f12,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
  row: {
    minHeight: 64,
    ...LOOK.row,
    paddingHorizontal: 16,
    paddingVertical: 6,
  },
  box: { width: COLUMN, alignItems: 'center' },
  name: LOOK.label,
  detail: LOOK.note,
  optedOut: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: '#E31217' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: COLOR.SILVER_APPROX,
    backgroundColor: COLOR.WILD_SAND,
  },
  total: { paddingVertical: 8, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f13, color: COLOR.BLACK2 },
});
