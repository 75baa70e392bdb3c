/*
 * Calls the family routes as users of two different centres and checks both the status codes and
 * what is left in the list afterwards. The refused calls come first and the list is then compared
 * with the one read at the start, so the two calls that succeed have to stay at the end.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

test("a centre's families are its own, a head's number is used once, and a refused list stores nobody", async () => {
  const [ask, askAsNeighbour] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const families = (await ask('FAMILY_LIST', {})).data;
  expect(families).toHaveLength(12);
  expect(new Set(families.map((family: any) => family.member_type))).toEqual(new Set(['Mother', 'Father', 'Guardian']));
  const [head] = families;
  const alone = families.find((family: any) => family.members.length === 0);
  const member = { parent_id: '2', head_id: head.id, name: 'Gita', mmid: 'm', aadhar_number: head.aadhar_number };
  const deletion = ({ id }: { id: number }) => ({ head_id: id, id, parent_id: '1' });

  const statuses = [
    await askAsNeighbour('FAMILY_MEMBER_LIST', { family_id: head.family_id }),
    await askAsNeighbour('FAMILY_SAVE', [member]),
    await askAsNeighbour('FAMILY_MEMBER_DELETE_V1', deletion(alone)),
    await ask('FAMILY_SAVE', [member, { parent_id: '1', name: 'Twin', mmid: 't', aadhar_number: head.aadhar_number }]),
    await ask('FAMILY_MEMBER_DELETE_V1', deletion(head)),
  ].map(reply => reply.status_code);
  expect(statuses).toEqual([404, 422, 404, 422, 422]);
  // The first person of the refused list was valid on her own, so this comparison also shows that
  // she was not stored before the second was refused.
  expect((await ask('FAMILY_LIST', {})).data).toEqual(families);

  expect((await ask('FAMILY_SAVE', [member])).status_code).toBe(200);
  expect((await ask('FAMILY_MEMBER_DELETE_V1', deletion(alone))).status_code).toBe(200);
});
