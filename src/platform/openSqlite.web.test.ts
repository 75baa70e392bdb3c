import { openSqlite } from './openSqlite.web';

const steps: string[] = [];
const step = async (text: string) => {
  steps.push(`${text} begins`);
  await new Promise(setImmediate);
  steps.push(`${text} ends`);
};
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async (name: string) => {
    await step(name);
    if (name === 'broken') throw new Error('No such file');
    return { execAsync: () => step(`${name}'s settings`) };
  },
}));

test('databases that are asked for together are opened one after the other', async () => {
  await Promise.allSettled([openSqlite('broken'), openSqlite('one'), openSqlite('two')]);
  const inTurn = ['broken', 'one', "one's settings", 'two', "two's settings"];
  expect(steps).toEqual(inTurn.flatMap(text => [`${text} begins`, `${text} ends`]));
});
