/*
 * Checks corrections of stored beneficiaries, the saving of orphans and the daily details against
 * a test backend. Each test logs in through asWorker and reads records back through the lists, so
 * it compares what is stored and not just the answer. Most payloads are a listed record with a few
 * fields changed, as a form would send it back.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

async function asWorker() {
  const ask = await backend.as('9000000001');
  const list = async (beneficiary_type: string): Promise<any[]> => (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).data;
  // Reads the list anew on each call, so a record fetched before a change can be compared with the
  // one after it.
  const mother = async (name: string) => (await list('lactating_mother')).find(one => one.name === name);
  return { ask, list, mother };
}

test('a correction changes only the form’s fields, and ends the call for it', async () => {
  const { ask, mother } = await asWorker();
  const kiran = await mother('Kiran Devi');
  // The whole record goes back with its id as text. The changed accept_nutrition is not a field of
  // the form, so the stored 1 must survive.
  await ask('BENEFICIARY', {
    ...kiran,
    id: `${kiran.id}`,
    name: 'Kiran Kumari',
    mobile: '9123456789',
    accept_nutrition: '0',
    aadhar_number: '100000009999',
  });

  // A new mobile number loses its verification, a new Aadhaar number changes the hash, and a null
  // verified_status takes the record off the list of those to be corrected.
  expect(await mother('Kiran Kumari')).toMatchObject({
    id: kiran.id,
    accept_nutrition: 1,
    mobile_verified: 'not_verified',
    verified_status: null,
    b_uid_hash: expect.not.stringMatching(kiran.b_uid_hash),
  });
});

test('a correction is refused for verified details, a fault, a taken number and another centre', async () => {
  const { ask, mother } = await asWorker();
  const [kiran, rekha] = [await mother('Kiran Devi'), await mother('Rekha Devi')];
  // In order: details already verified, a malformed mobile number, an Aadhaar number that Rekha
  // holds, and an id not found at this centre.
  const cases = [
    [{ ...rekha, name: 'Rekha Kumari' }, 422],
    [{ ...kiran, mobile: '12345' }, 422],
    [{ ...kiran, aadhar_number: rekha.aadhar_number }, 409],
    [{ ...kiran, id: 80001 }, 404],
  ] as const;
  for (const [body, status] of cases) expect((await ask('BENEFICIARY', body)).status_code).toBe(status);
  expect([await mother('Kiran Devi'), await mother('Rekha Devi')]).toEqual([kiran, rekha]);
});

test('an orphan sent twice is one orphan, and is changed by its id', async () => {
  const { ask, list } = await asWorker();
  const monu = async () => (await list('Orphan')).filter(({ name }) => name === 'Monu');
  // The age_unit field is what sends this payload to saveOrphan. The b_uniqueid lets the second
  // sending find the first record.
  const sent = { name: 'Monu', gender: 'M', age: '20', age_unit: 'month', mother_decease_date: '2026-01-05', b_uniqueid: '1' };
  await ask('CREATE_BENEFICIARY', sent);
  await ask('CREATE_BENEFICIARY', sent);
  const [stored] = await monu();
  // With an id present, b_uniqueid no longer takes part in the lookup, so a new value there still
  // changes the same orphan. The date left out is stored as empty text, which erases the old one.
  await ask('CREATE_BENEFICIARY', { ...stored, age: '21', mother_decease_date: undefined, b_uniqueid: '2' });

  expect(await monu()).toMatchObject([{ id: stored.id, age: 21, mother_decease_date: '' }]);
});

test('the sections of a day make one record, in which an empty field erases nothing', async () => {
  const { ask, mother } = await asWorker();
  const day = { beneficiary_id: (await mother('Kiran Devi')).id, date: '2026-07-15' };
  expect(Object.keys((await ask('GET_BENEFICIARY', { date: null })).errors)).toEqual(['beneficiary_id', 'date']);

  // Both saves have an empty id and are joined by beneficiary and date. In the second, the empty
  // height leaves 150 in place, while iron goes from 1 to 0, because zero is a value and not an
  // empty field.
  const { id } = (await ask('SAVE_BENEFICIARY', { ...day, id: '', height: '150', weight: '52', infant_birth_weight: '3.4', iron: 1 })).data;
  await ask('SAVE_BENEFICIARY', { ...day, id: '', height: '', iron: 0 });

  expect((await ask('GET_BENEFICIARY', day)).data).toMatchObject({ id, height: '150', iron: 0 });
  expect((await ask('GET_BENEFICIARY', { ...day, date: '2026-07-14' })).data).toBeNull();
  expect((await ask('GET_BENEFICIARY_MORE_DETAILS', day)).data).toMatchObject([{ height: 150, weight: 52, infant_birth_weight: '3.4' }]);
});
