import { backendForTests } from '../testing';

const backend = backendForTests();

const [WORKER, SUPERVISOR, PROJECT, STATE] = ['9000000001', '9000000004', '9000000041', '9000000043'];

test.each([
  ['her own project', PROJECT, 'SS_VHSND_CBE_DASHBOARD', { state_id: 23, district_id: 601, project_id: 2103 }, 200],
  ['her additional one', PROJECT, 'SS_VHSND_CBE_DASHBOARD', { project_id: '1188' }, 200],
  ['the district, by leaving the project out', PROJECT, 'SS_VHSND_CBE_DASHBOARD', { state_id: 23, district_id: 601 }, 403],
  ['everything, by leaving all out', STATE, 'SS_VHSND_CBE_DASHBOARD', {}, 403],
  ['a district of another state', STATE, 'SS_VHSND_CBE_DASHBOARD', { state_id: 23, district_id: 112 }, 403],
  ['a centre of another state', STATE, 'DASHBOARD_COUNT_SNP', { awc_id: 1002 }, 403],
  ["another's list", SUPERVISOR, 'MY_ASSIGNED_WORKER', { user_id: 5041 }, 403],
  ["another's role", SUPERVISOR, 'TODAYS_SECHUDLED_VISIT_v3', { user_id: 5004, role: 'STATE_LEVEL_USER' }, 403],
  ["another's recording", PROJECT, 'GET_RECORDING', { visit_id: 1, doc_id: 1 }, 404],
  ['a list without being an officer', WORKER, 'MY_ASSIGNED_WORKER', { user_id: 5001 }, 403],
] as const)('asking for %s', async (_, who, key, body, status) => {
  const ask = await backend.as(who);
  expect((await ask(key, body)).status_code).toBe(status);
});
