import { accessOf, buildSession } from './session';

const tokenOf = (claims: object) => `x.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.x`;
const sessionOf = (claims: object) =>
  buildSession(
    { accessToken: tokenOf({ phoneNumber: '9000000001', ...claims }), idToken: 'i', refreshToken: 'r' },
    { HELP_DESK_MAIL_DOMAIN: 'help.example' },
  );

test('ids are numbers whatever the claims look like, 0 when absent and null when no number', () => {
  expect(sessionOf({ awc_id: '587', state_id: 'x', name: 'आशा', default_role: '' })).toMatchObject({
    mobile_number: 9000000001,
    awc_id: 587,
    state_id: null,
    sector_id: 0,
    id: null,
    name: 'आशा',
  });
  expect(sessionOf({ default_role: '' })).not.toHaveProperty('selectedUserRole');
});

const DEFAULTS = ['offline_access', 'uma_authorization', 'default-roles-velora-tracker-prod'];
test.each([
  [{ roles: [...DEFAULTS, 'AWW'] }, ['AWW']],
  [{ roles: ['SECTOR_LEVEL_USER', 'PROJECT_ADDITIONAL_1', ...DEFAULTS] }, ['SECTOR_LEVEL_USER', 'PROJECT_ADDITIONAL_1']],
  [{ roles: ['aww'], ss_access: 0 }, ['aww']],
  [{ roles: ['SECTOR_LEVEL_USER'], ss_access: '0' }, 'denied'],
  [{ roles: DEFAULTS }, 'denied'],
  [{}, 'denied'],
])('%j gives access as %j', ({ roles, ss_access }: { roles?: string[]; ss_access?: number | string }, expected) => {
  const access = accessOf({ realm_access: { roles }, ss_access });
  expect(access.denied ? 'denied' : access.workingRoles).toEqual(expected);
});
