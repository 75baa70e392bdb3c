import {
  ecceMonthly,
  getEccsLanguage,
  setEcceActivityListRedux,
  type EcceActivityList,
  type EcceMonthlySummary,
} from '../../learning';
import type { FilteredResponse } from '../../core/envelope';
import { currentLanguage, translate } from '../../core/i18n';
import { Api, errorText, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { showToast } from '../../core/toast';

function tell(reply: FilteredResponse): void {
  const own = Number(reply.data.status_code) === 400 && reply.data.data?.message;
  showToast({ type: 'error', title: translate('Error'), text: own && !reply.errors ? translate(own) : errorText(reply) });
}

/** The month's learning and today's activities; what can't be had leaves what is there. */
export async function loadLearning(): Promise<void> {
  const session = await readSession();
  if (!session) return;
  const { state_id, district_id, project_id, sector_id, awc_id } = session;
  const language = getEccsLanguage(currentLanguage());

  const [month, activities] = await Promise.all([
    postSealed<EcceMonthlySummary>(Api.ECCE_MONTHLY_LIST, { awc_id }),
    postSealed<EcceActivityList>(Api.ECCE_ZOVORAD_ACTIVITY_LIST_V1, {
      state_id,
      district_id,
      project_id,
      sector_id,
      awc_id,
      language,
    }),
  ]);
  if (month.error) tell(month);
  else if (month.data.data) appStore.dispatch(ecceMonthly(month.data.data));
  if (activities.error) tell(activities);
  else if (activities.data.data) appStore.dispatch(setEcceActivityListRedux(activities.data.data));
}
