import { enterRole, heldCharges, loadCharges, type Charge } from '../accounts';
import { readSession, updateSession } from '../core/session';
import { contextState, useContextState } from '../core/store/contextStore';
import { dropDailyStatus } from '../storage/cache/lists';
import { useLoad, type Load } from '../ui/hooks';
import { chargeValue, forgetCharge } from './chargeValue';
import { dashboardArea, sectorIdsOf } from './roles';

/** The role code of the charge in which the officer works. */
export const useRole = (): string => useContextState(state => state.currentUserRole);

export function useCharge(): Charge | undefined {
  const role = useRole();
  return heldCharges.useValue().find(charge => charge.role_name === role);
}

/** Asks for the officer's charges while none are held, as after a start without a network. */
export function useMissingCharges({ quiet = false } = {}): Load<Charge[]> {
  const role = useRole();
  const charges = heldCharges.useValue();
  return useLoad(() => loadCharges(contextState().userRole, role), { enabled: charges.length === 0, onReconnect: true, quiet });
}

/** The officer herself, as the supervision server knows her. */
export const userId = (): string | number | undefined => contextState().userData?.velora_zovorad_id;

export const sectorIds = () => sectorIdsOf(contextState().userData ?? {}, contextState().currentUserRole);

export const areaIds = () => dashboardArea(contextState().userData ?? {}, contextState().currentUserRole);

/** What is held of the old charge goes with it, and first: the app may be closed between the two. */
export async function switchRole(role: string): Promise<void> {
  const dropped = dropDailyStatus();
  enterRole(role);
  forgetCharge();
  await dropped;
  const session = await readSession();
  if (session) await updateSession(session, { selectedUserRole: role });
}

/** How often the officer has changed her schedule. */
export const scheduleChanges = chargeValue(0);

export const scheduleChanged = (): void => scheduleChanges.set(scheduleChanges.get() + 1);
