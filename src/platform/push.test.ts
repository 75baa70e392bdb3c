/*
 * Catches the listener that `receivePush` registers and calls it as a press in the tray would. The
 * native module is faked to hold texts for one message only, which shows both the noted texts and
 * the empty fallback.
 */
import { receivePush, type PushMessage } from './push';
import { aWhile } from './waitForTests';

let mockPress = (_: object) => {};
// No channel functions are given, so that step throws and `receivePush` carries on as on a phone
// without push service.
jest.mock('expo-notifications', () => ({
  setNotificationHandler() {},
  addNotificationReceivedListener() {},
  addNotificationResponseReceivedListener: (listener: typeof mockPress) => (mockPress = listener),
  getLastNotificationResponse: () => null,
  clearLastNotificationResponse() {},
}));
jest.mock('./keyValueStore', () => ({ keyValueStore: { getItem: async () => null, setItem: async () => undefined } }));
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({
    take: (id: string) => (id === 'a' ? '{"title":"Camp","body":"Tomorrow at 9","image":""}' : null),
  }),
}));

test('each message pressed in the tray opens once, with the texts that the phone showed', async () => {
  const opened: PushMessage[] = [];
  await receivePush({ onMessage() {}, onOpened: message => opened.push(message) });
  const press = (identifier: string) =>
    mockPress({ notification: { date: 0, request: { identifier, trigger: { type: 'push' }, content: { data: { id: identifier } } } } });
  // Both presses share identifier and date, so the second counts as already opened.
  press('a');
  press('a');
  press('b');
  await aWhile();
  expect(opened).toEqual([
    { title: 'Camp', body: 'Tomorrow at 9', imageUrl: '', data: { id: 'a' } },
    { title: '', body: '', imageUrl: '', data: { id: 'b' } },
  ]);
});
