import { logEvent, loggedEvents } from './analytics';
import { lastCrashReport, leaveBreadcrumb, reportCrash, setCrashReportAtt, setCrashReportUser } from './crashReports';

/**
 * The mocked store reads this map when it is called, not when it is set up, so the imports may run
 * first.
 */
const mockEntries = new Map<string, string>();
jest.mock('./keyValueStore', () => ({
  keyValueStore: {
    setItem: async (key: string, value: string) => void mockEntries.set(key, value),
    getItem: async (key: string) => mockEntries.get(key) ?? null,
  },
}));

test('a report names the worker and the steps before, and no secret', async () => {
  const session = { mobile_number: 9876543210, awc_id: 12, token: 'eyJhbGciOi.eyJzdWIi.c2ln' };
  setCrashReportUser(session);
  setCrashReportAtt(session);
  leaveBreadcrumb('log sent from Router');
  leaveBreadcrumb('verified 2345 6789 0124, "mpin": "4821"');
  await reportCrash(new Error(`refused: Bearer ${session.token}`));

  const report = await lastCrashReport();
  expect(report).toMatchObject({
    userId: '9876543210',
    attributes: { awc_id: '12', mobile_number: '9876543210' },
    breadcrumbs: ['log sent from Router', 'verified [hidden], "mpin": [hidden]'],
  });
  // The stored text is the error's stack, so further lines follow the message.
  expect(report!.error).toMatch(/^Error: refused: Bearer \[hidden\]\n/);
});

test('an event leaves secrets out', () => {
  // One secret goes with its field, the other is masked inside its text.
  logEvent('add_beneficiary', { aadhar_number: '234567890124', note: 'for 234567890124', count: 2 });
  expect(loggedEvents()).toEqual([{ name: 'add_beneficiary', params: { note: 'for [hidden]', count: 2 }, time: expect.any(Number) }]);
});
