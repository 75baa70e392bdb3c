/*
 * Answers for the accounts area: the people of a centre, the notifications and, spread in from
 * their own module, the MPIN endpoints. A worker lists, adds and changes people of her own centre
 * only, because each handler takes the centre from the session and not from the request. The
 * people live in a remembered list that the handlers change in place.
 */
import { area, refuse } from '../area';
import { remembered } from '../memory';
import { mpinRoutes } from './mpin';
import { notificationsOf } from './notifications';

const USER_TYPES: Record<string, string> = { 1: 'AWW', 2: 'AWH', 3: 'ANM', 4: 'ASHA' };

interface CentreUser {
  id: number;
  awc_id: number;
  name: string;
  mobile_number: string;
  user_type_id: string;
  status: string;
}

/** Who works at and around the centres. */
const centreUsers = remembered((): CentreUser[] => [
  { id: 5001, awc_id: 1001, name: 'Sunita Devi', mobile_number: '9000000001', user_type_id: '1', status: 'active' },
  { id: 5101, awc_id: 1001, name: 'Ramkali', mobile_number: '9000000101', user_type_id: '2', status: 'active' },
  { id: 5102, awc_id: 1001, name: 'Mamta Rawat', mobile_number: '9000000102', user_type_id: '3', status: 'active' },
  { id: 5103, awc_id: 1001, name: 'Babita Patel', mobile_number: '9000000103', user_type_id: '4', status: 'inactive' },
  { id: 5002, awc_id: 1002, name: 'Meena Kumari', mobile_number: '9000000002', user_type_id: '1', status: 'active' },
  { id: 5104, awc_id: 1002, name: 'Jamuna Bai', mobile_number: '9000000104', user_type_id: '2', status: 'active' },
]);

const withType = (one: CentreUser) => ({ ...one, user_type: { type: USER_TYPES[one.user_type_id] } });

function checkUser({ name, mobile_number, user_type_id }: CentreUser) {
  // The type must be one of the keys above, so "5" is refused just like a missing type.
  if (!name || !/^\d{10}$/.test(mobile_number) || !USER_TYPES[user_type_id]) {
    throw refuse(422, 'Please check name, mobile number and user type.');
  }
}

export default area({
  ...mpinRoutes,

  AWC_USER_LIST: ({ user }) =>
    centreUsers()
      .filter(one => one.awc_id === user.awcId)
      .map(withType),
  CREATE_AWC_USER: ({ user, body }) => {
    checkUser(body);
    // Numbers are unique across all centres, not just within the caller's own. They are compared
    // as text, since a request may send digits as a number.
    if (centreUsers().some(one => one.mobile_number === `${body.mobile_number}`)) {
      throw refuse(409, 'This mobile number is already registered.');
    }
    // One above the highest id: the first person added to the list above gets 5105.
    const id = Math.max(...centreUsers().map(one => one.id)) + 1;
    // The fields after the spread win over the body, so a request can't choose its own id, centre
    // or status.
    centreUsers().push({ ...body, id, awc_id: user.awcId, status: 'active' });
    return { id };
  },
  UPDATE_AWC_USER: ({ user, body }) => {
    checkUser(body);
    // Somebody at another centre gets the same answer as an unknown id.
    const known = centreUsers().find(one => one.id === Number(body.id) && one.awc_id === user.awcId);
    if (!known) throw refuse(404, 'User not found.');
    const { name, mobile_number, user_type_id, status } = body;
    // Only these four fields are copied, so id and centre stay as they are.
    Object.assign(known, { name, mobile_number, user_type_id, status });
  },

  LAST_LOGIN: () => null,
  LOGOUT: () => null,

  GET_NOTIFICATION_LIST: notificationsOf,
});
