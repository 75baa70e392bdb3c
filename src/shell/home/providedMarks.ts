import { setHCMProvidedDate } from '../../accounts';
import { appStore } from '../../core/store/appStore';
import { DISTRIBUTION_TYPES } from '../../storage/cache/distributionQueue';
import { rationListOf, showRationList } from '../../storage/cache/lists';

/** Who got a ration or a meal counts for one day; on the next day nobody has. */
export function resetProvidedMarks(): void {
  // The back end counts these days in UTC.
  if (appStore.getState().auth.hcmProvidedDate === new Date().toISOString().slice(0, 10)) return;
  for (const type of DISTRIBUTION_TYPES) {
    showRationList(type, (rationListOf(type) ?? []).map(row => ({ ...row, thr_provided: 0, hcm_provided: 0 })));
  }
  appStore.dispatch(setHCMProvidedDate());
}
