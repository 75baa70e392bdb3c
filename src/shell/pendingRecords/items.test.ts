import dayjs from 'dayjs';
import type { UnsyncedRecordLists } from '../../storage/sync/unsentRecords';
import { generalRecords } from './items';

const day = '2026-05-04';
const midnight = dayjs(day).unix();

test('each record says what it is, its day, and whether it waits or was refused, as text or number', () => {
  const groups = [
    {
      current: {
        thr_hcm: [
          { id: 7, timeStamp: midnight, beneficiary_type: 'children_6m_3y', syncAction: '3', issueMsg: 'Too late' },
          { id: 8, timeStamp: midnight, beneficiary_type: 'somebody', syncAction: 0, issueMsg: null },
        ],
        awc_pic: [{ id: 9, timeStamp: midnight + 36_000, syncAction: 3, issueMsg: 'Blurred' }],
      },
    },
    {
      current: {
        activity: [
          { date: day, data: '[{},{}]', sync_status: 0, issueMsg: 'No Response' },
          { date: day, data: '', sync_status: 0, issueMsg: null },
        ],
        open_close: [{ date: day, data: '1', sync_status: 0, issueMsg: null }],
      },
    },
    { current: { attendance_ms: ['0', '3'].map(isSync => ({ timeStamp: `${midnight}`, isSync, issueMsg: null })) } },
    {
      current: {
        beneficiary: [
          { id: 1, theData: '{"name":"Asha"}', timeStamp: '04-05-2026 01:05:00', syncAction: 'add', issueMsg: null },
          { id: 2, theData: '{}', timeStamp: '04-05-2026 01:05:00', syncAction: '3', issueMsg: '[{"message":["No name\\n"]}]' },
        ],
      },
    },
  ] as unknown as UnsyncedRecordLists;

  const records = generalRecords(groups);
  expect(records.map(({ title, state, message }) => `${title.join(' - ')}: ${state} ${message ?? ''}`.trim())).toEqual([
    'Activity - 2: waiting No Response',
    'AWC Status: waiting',
    'Attendance/Morning Snacks: waiting',
    'Attendance/Morning Snacks: refused',
    'THR/HCM - Children (6 Mon - 3 Years): refused Too late',
    'THR/HCM - : waiting',
    'AWC Photo: refused Blurred',
    'Beneficiary - Asha: waiting',
    'Beneficiary - : refused No name',
  ]);
  expect(new Set(records.map(({ date }) => date))).toEqual(new Set(['04/05/2026']));
});
