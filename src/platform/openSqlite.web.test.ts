/*
 * Logs the beginning and end of each opening and of its settings, so any overlap would show as a
 * changed order.
 */
import { openSqlite } from './openSqlite.web';

const mockSteps: string[] = [];
const mockStep = async (text: string) => {
  mockSteps.push(`${text} begins`);
  // Yields once, which gives a second opening the chance to slip in between.
  await new Promise(setImmediate);
  mockSteps.push(`${text} ends`);
};
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async (name: string) => {
    await mockStep(name);
    if (name === 'broken') throw new Error('No such file');
    return { execAsync: () => mockStep(`${name}'s settings`) };
  },
}));

test('databases that are asked for together are opened one after the other', async () => {
  // The first one rejects, yet the two behind it must still get their turn.
  await Promise.allSettled([openSqlite('broken'), openSqlite('one'), openSqlite('two')]);
  const inTurn = ['broken', 'one', "one's settings", 'two', "two's settings"];
  expect(mockSteps).toEqual(inTurn.flatMap(text => [`${text} begins`, `${text} ends`]));
});
