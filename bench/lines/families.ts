/*
 * Times how soon the family listing shows its first rows when 500 sealed families are stored,
 * against reading and unsealing the same rows directly. The rows are inserted before the timing
 * and removed after it, even if it fails.
 */
import { FamilyListing } from '../../src/family/FamilyListing';
import { dbase, prepareTables } from '../../src/storage/mainDatabase';
import { seal, unseal } from '../../src/storage/sealed';
import { compare } from '../compare';
import { openScreen } from '../screen';

/**
 * Begins after the word FROM, so that reading and deleting share one condition.
 */
const FAMILIES = "vl_common_table WHERE type = 'FAMILY_LIST'";

const person = (name: string) => ({
  name,
  dob: '1995-04-01',
  ...Object.fromEntries(Array.from({ length: 20 }, (_, field) => [`field_${field}`, `value ${field} of it`])),
});
const family = (_: unknown, id: number) => seal({ ...person(`Head ${id}`), family_id: `${id}`, members: ['A', 'B', 'C'].map(person) });

export default async () => {
  await prepareTables();
  await dbase.transaction(statements =>
    statements.run("INSERT INTO vl_common_table (type, syncAction, id, dataOne) SELECT 'FAMILY_LIST', '', key, value FROM json_each(?)", [
      JSON.stringify(Array.from({ length: 500 }, family)),
    ]),
  );
  // The time ends once 'Head 4', the fifth family, shows, and also includes closing the screen.
  const open = async () => {
    const { shows, close } = openScreen(FamilyListing);
    await shows('Head 4');
    close();
  };
  const read = async () =>
    (await dbase.transaction(statements => statements.all<{ dataOne: string }>(`SELECT * FROM ${FAMILIES}`))).map(row =>
      unseal(row.dataOne),
    );
  try {
    // The listing reads on after its first rows show, and the floor must not wait for that.
    return [await compare('open the listing of 500 families', open, 'their rows, read and unsealed', read, 15, 300)];
  } finally {
    // This deletes every row of the type and not only the 500 from here, so the database should
    // hold no other families.
    await dbase.transaction(statements => statements.run(`DELETE FROM ${FAMILIES}`));
  }
};
