import { Api } from '../../core/request';
import { tellFault } from '../../core/tellFault';
import { askForDailyStatus } from '../../storage/cache/lists';
import { inCharge } from '../chargeValue';
import { askCentreCounts } from '../registrations/requests';
import { centreCounts } from '../registrations/underReview';
import { askAsOfficer } from '../requests';

/** From the server once a day, or with `refresh`, which also tells of a failure. The held figures outlast one. */
export const getDailyStatusRecords = (refresh: boolean): Promise<unknown> =>
  askForDailyStatus(async () => {
    try {
      return [{ ...(await askAsOfficer<object>(Api.AWC_DAILY_STATUS)), updatedAt: new Date().toISOString() }];
    } catch (error) {
      if (refresh) tellFault(error);
      throw error;
    }
  }, refresh);

/** The sector's registrations without Aadhaar, counted by centre, into `centreCounts`. Rejects with a text. */
export async function loadPendingRegistrations(): Promise<void> {
  centreCounts.set(await inCharge(askCentreCounts()));
}
