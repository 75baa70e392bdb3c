import { findAspirationalDistrict } from './aspirationalDistricts';

test.each([
  [15, 'Chamba'],
  ['15', 'Chamba'],
  [16, undefined],
  [0, undefined],
  [null, undefined],
])('district %j of a session is %s', (id, name) => expect(findAspirationalDistrict(id)?.district_name).toBe(name));
