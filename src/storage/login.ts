import { is_low_space } from '../core/device';
import { md5Encrypt } from '../core/envelope';
import type { UserSession } from '../core/session';
import { askForRationLists } from './cache/lists';
import { renewActivities } from './day/activities';
import { refreshChecklistAtSignIn } from './day/checklist';
import { getStockSettings } from './day/stockSettings';
import { renewFamilies, renewFamilyChart } from './families/familyLists';
import { dbase } from './mainDatabase';
import { seal } from './sealed';

const quietly = (load: Promise<unknown>) => void load.catch(() => undefined);

/** What a centre needs to work offline. Nothing waits for it, and what fails is asked for again by its screen. */
function loadCentre(): void {
  quietly(renewFamilies());
  quietly(renewFamilyChart());
  quietly(renewActivities());
  quietly(askForRationLists({ lang: 'en' }));
  quietly(getStockSettings());
  quietly(refreshChecklistAtSignIn());
}

/** Runs when a worker begins her work: loads the centre's data and keeps a sealed copy of the session on the phone. */
export async function login(session: UserSession): Promise<'' | 'lowSpace'> {
  if (await is_low_space()) return 'lowSpace';
  loadCentre();

  const number = md5Encrypt(String(session.mobile_number));
  await dbase.transaction(async statements => {
    // The centre stays as it is: it tells whose records this phone holds.
    await statements.run("UPDATE vl_awc_awc_user SET id = ?, mobile_number = ?, mpin = '', data = ?", [session.id, number, seal(session)]);
  });
  return '';
}
