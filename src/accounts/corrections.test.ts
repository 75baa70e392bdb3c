import { Api, getOpened, postSealed } from '../core/request';
import { saveAccount, type Account } from './bank/account';
import type { Profile } from './profile/records';
import { saveProfile } from './profile/saveProfile';
import { correctCentreUser } from './users/centreUsers';

jest.mock('../core/request/calls', () => ({ ...jest.requireActual('../core/request/calls'), getOpened: jest.fn(), postSealed: jest.fn() }));
jest.mock('../core/session', () => ({ ...jest.requireActual('../core/session'), readSession: async () => ({ id: 7, awc_id: 1001 }) }));
jest.mock('../storage/cache/lists', () => ({ askForList: jest.fn() }));

const SAVES: string[] = [Api.AWW_UPDATE_PROFILE, Api.SAVE_BANK_DETAILS, Api.UPDATE_AWC_USER];
const reply = (data: unknown) => ({ error: false, data: { status_code: 200, data }, statusText: '', errors: null });
const user = { id: 8, name: 'Geeta', mobile_number: '9876500001' };

test.each<[string, (seen: Record<string, unknown>, changes: object) => Promise<unknown>, object, object]>([
  [
    'her own profile',
    (seen, changes) => saveProfile('worker', seen as unknown as Profile, changes),
    { email: 'sunita@example.in' },
    { qualification: 'Doctorate or higher' },
  ],
  [
    'her bank account',
    (seen, changes) => saveAccount({}, seen as unknown as Account, changes),
    { account_holder_name: 'Sunita' },
    { ifsc: 'RGBX0000123', bank_name: 'Rural' },
  ],
  [
    "a centre's user",
    (seen, changes) => correctCentreUser(seen, { ...seen, ...changes }, [{ ...seen }]),
    { name: 'Geeta Devi' },
    { mobile_number: '9876500002' },
  ],
])('a second correction of %s, made while the first is on its way, keeps that', async (_, correct, first, second) => {
  const stored = { ...user };
  jest.mocked(getOpened).mockImplementation(async () => reply([{ ...stored }]));
  jest.mocked(postSealed).mockImplementation(async (url, body) => {
    await new Promise(setImmediate);
    if (SAVES.includes(url)) Object.assign(stored, body);
    return reply({ ...stored });
  });
  const seen = { ...stored };
  await Promise.all([correct(seen, first), correct(seen, second)]);
  expect(stored).toMatchObject({ ...first, ...second });
});
