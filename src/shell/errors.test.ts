/*
 * Follows the user id in crash reports through start, sign-in and sign-out, by reporting a crash
 * and reading the id back from the last report.
 */
import { emitAppEvent } from '../core/events';
import { writeSession, type UserSession } from '../core/session';
import { resetUser } from '../core/signOut';
import { lastCrashReport, reportCrash } from '../platform/crashReports';
import { startErrorHandling } from './errors';
import { aWhile } from '../platform/waitForTests';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));
jest.mock('../platform/uncaughtErrors', () => ({ watchUncaughtErrors: () => undefined }));

async function crashedUser() {
  // At start and on `signedIn` the user is named without anyone awaiting it; a report made at once
  // could still carry the previous id.
  await aWhile(50);
  await reportCrash(new Error('crash'));
  return (await lastCrashReport())?.userId;
}

test('a crash is reported for whoever is signed in at that moment', async () => {
  startErrorHandling();
  expect(await crashedUser()).toBe('');

  await writeSession({ mobile_number: 9000000001 } as UserSession);
  emitAppEvent('signedIn', undefined);
  expect(await crashedUser()).toBe('9000000001');

  await resetUser();
  expect(await crashedUser()).toBe('');
});
