import { readSession, type UserSession } from '../core/session';
import { dbase } from './mainDatabase';

/**
 * The centre that a record belongs to. A session may end in the moment of saving: then it is still the centre whose
 * records this phone holds, and the record waits for its next sign-in.
 */
export async function centreOfRecords(): Promise<number | null> {
  const session = await readSession();
  return session ? session.awc_id : ((await owner())?.awc_id ?? null);
}

async function owner(): Promise<{ awc_id: number | null } | undefined> {
  const [row] = await dbase.statement(statements =>
    statements.all<{ awc_id: number | null }>('SELECT awc_id FROM vl_awc_awc_user LIMIT 1'),
  );
  return row;
}

/** Whether the phone's records are this centre's to send. A supervisor may have borrowed it who is a worker elsewhere. */
export async function mayBeSentBy({ awc_id }: UserSession): Promise<boolean> {
  if (!awc_id) return false;
  const held = await owner();
  return !held || held.awc_id === awc_id;
}
