import { readSession } from '../core/session';
import { dbase } from './mainDatabase';

/**
 * The centre that a record belongs to. A session may end in the moment of saving: then it is still the centre whose
 * records this phone holds, and the record waits for its next sign-in.
 */
export async function centreOfRecords(): Promise<number | null> {
  const session = await readSession();
  if (session) return session.awc_id;
  const [owner] = await dbase.transaction(statements =>
    statements.all<{ awc_id: number | null }>('SELECT awc_id FROM vl_awc_awc_user LIMIT 1'),
  );
  return owner?.awc_id ?? null;
}
