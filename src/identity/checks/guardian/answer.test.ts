import { Api, postSealed } from '../../../core/request';
import { saveRelation, type Relation } from './answer';

jest.mock('../../../core/request/calls', () => ({ ...jest.requireActual('../../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../../storage/cache/lists', () => ({
  refreshPerson: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));

const FATHER: Relation = { parent_flag: 'FATHER', parent_alive: 1 };
const GUARDIAN: Relation = { parent_flag: 'GUARDIAN', parent_alive: 0 };

test.each([
  [FATHER, undefined],
  [GUARDIAN, 'What you sent before has been saved already. Please check it before you add more.'],
])('while a father is being saved as the holder, %j is sent', async (second, fault) => {
  let end = () => {};
  const held = new Promise<void>(resolve => (end = resolve));
  jest.mocked(postSealed).mockImplementation(async url => {
    if (url === Api.SAVE_CHILD_PARENT) await held;
    return { error: false, data: { status_code: 200, data: [] }, statusText: '', errors: null };
  });
  const saves = [FATHER, second].map(answer => saveRelation({ id: 7 }, answer, 0).catch(error => error.message));
  end();
  expect(await Promise.all(saves)).toEqual([undefined, fault]);
});
