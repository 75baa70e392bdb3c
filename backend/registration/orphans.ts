import { refuseFields, type Call } from '../area';
import { addOrphan, orphansOf } from '../data/orphans';
import { refuseFaults } from './checks';

/** What the form may leave out, such as the date of death of a parent who lives, is empty in the record. */
const OPTIONAL = [
  ...['dob', 'yob', 'aadhar_number', 'b_uniqueid'],
  ...['has_father_expired', 'father_decease_date', 'has_mother_expired', 'mother_decease_date'],
];

/** A new orphan, or with `id` the correction of one. Both come out of the phone's queue. */
export function saveOrphan({ body, user }: Call) {
  refuseFaults({
    ...(!body.name?.trim() && { name: 'Name is required.' }),
    ...(!['F', 'M'].includes(body.gender) && { gender: 'Gender is required.' }),
    ...(!/^\d+$/.test(`${body.age}`) && { age: 'Age is required.' }),
  });
  const fields = {
    ...Object.fromEntries(OPTIONAL.map(name => [name, body[name] ?? ''])),
    name: body.name,
    gender: body.gender,
    age: Number(body.age),
  };

  // A phone that never got the answer sends the same registration again.
  const known = orphansOf(user.awcId).find(({ id, b_uniqueid }) =>
    body.id ? id === Number(body.id) : b_uniqueid && b_uniqueid === body.b_uniqueid,
  );
  // Refused for good, so that it doesn't wait in the queue for ever.
  if (body.id && !known) throw refuseFields({ id: 'This beneficiary is not registered at this centre.' });
  return { beneficiary_id: (known ? Object.assign(known, fields) : addOrphan(user.awcId, fields)).id };
}
