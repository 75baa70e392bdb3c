import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { network } from '../core/network';
import { writeSession } from '../core/session';
import { addSlice, appStore } from '../core/store/appStore';
import { storeChecklist, storedChecklist } from '../storage/day/checklist';
import { storeDayRecord } from '../storage/day/dayRecords';
import { today } from '../storage/day/days';
import { dbase, prepareTables } from '../storage/mainDatabase';
import { isPerformed, loadActivities } from './activities/dayActivities';
import { RenderActivity } from './activities/RenderActivity';
import { AttendanceMorningSnacks } from './attendance/AttendanceMorningSnacks';
import { daySlice } from './daySlice';
import { PHONE_IS_FULL } from './section';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('../core/navigation', () => ({ ...jest.requireActual('../core/navigation'), useNavigation: () => ({ isFocused: () => false }) }));
jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));
jest.mock('../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../ui/headers', () => ({ Header: () => null, followSave: jest.fn() }));

addSlice(daySlice);
const day = today();
const names = ['Asha', 'Ravi', 'Sita'];

/** Each list of the day, with two boxes to tick, and the names of what the phone holds as ticked. */
const LISTS = {
  attendance: {
    List: AttendanceMorningSnacks,
    box: (name: string) => `Attendance ${name}`,
    unable: 'Unable to save',
    prepare: () => storeChecklist(day, () => ({ list: names.map((name, id) => ({ name, beneficiary_id: id })), changes: [] })),
    stored: async () => (await storedChecklist(day))?.list.filter(({ amh_flag }) => amh_flag).map(({ name }) => name),
  },
  activities: {
    List: RenderActivity,
    box: (name: string) => name,
    unable: PHONE_IS_FULL,
    prepare: () =>
      storeDayRecord({
        ...{ awc_id: 12, zovorad_type: 'activity', date: day, atLoading: true },
        awc_activity_tracking: names.map((name, id) => ({ id, name, activity_id: id, activity_performed: 0, isSave: false })),
      }),
    stored: async () => (await loadActivities(day)).filter(isPerformed).map(({ name }) => name),
  },
};

/** The tracker with one of its lists open, and somebody ticked in it. */
async function openList({ List, box, prepare }: (typeof LISTS)[keyof typeof LISTS]) {
  await writeSession({ awc_id: 12 } as any);
  await prepareTables();
  await dbase.statement(({ run }) => run('DELETE FROM vl_awc_beneficiary'));
  await prepare();
  network.set(false);
  const Tracker = () => {
    const [isOpen, setOpen] = useState(true);
    return isOpen ? <List day={day} onClose={() => setOpen(false)} /> : <Text>Closed</Text>;
  };
  render(<Tracker />, { wrapper: ({ children }) => <Provider store={appStore}>{children}</Provider> });
  const tick = (name: string) => fireEvent.press(screen.getByLabelText(box(name)));
  await screen.findByLabelText(box('Asha'));
  tick('Asha');
  return tick;
}

test.each(Object.entries(LISTS))(
  'the list of %s goes with all that was ticked before its SUBMIT, takes no ticks while it is being stored, and shows them if opened meanwhile',
  async (_, list) => {
    const { box, stored } = list;
    const tick = await openList(list);

    let endWriting!: () => void;
    const writing = new Promise<void>(resolve => (endWriting = resolve));
    void dbase.transaction(() => writing);
    // A busy phone hands both over before it draws again.
    act(() => {
      tick('Ravi');
      fireEvent.press(screen.getByText('SUBMIT'));
    });
    tick('Sita');
    expect(screen.getByLabelText(box('Sita'))).not.toBeChecked();
    const seenAnew = stored();
    await act(async () => endWriting());
    await screen.findByText('Closed');
    expect(await seenAnew).toEqual(['Asha', 'Ravi']);
    await waitFor(async () => expect(await stored()).toEqual(['Asha', 'Ravi']));
  },
);

test.each(Object.entries(LISTS))(
  'a full phone says in words that it could not store the list of %s, which stays as it is',
  async (_, list) => {
    await openList(list);
    const writing = jest.spyOn(dbase, 'transaction').mockRejectedValueOnce(new Error('Error code 13: database or disk is full'));
    fireEvent.press(screen.getByText('SUBMIT'));
    await screen.findByText(list.unable);
    expect(screen.getByLabelText(list.box('Asha'))).toBeChecked();
    writing.mockRestore();
  },
);
