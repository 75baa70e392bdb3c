import { translate } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { NOT_OFFLINE } from '../../core/offline';
import { Api, dataOf, postSave, savesUnderWay } from '../../core/request';
import type { UserSession } from '../../core/session';
import { systemAlert } from '../../platform/alert';
import { beneficiaryFromBackEnd, personChanged } from '../../storage/cache/lists';
import { changedValues, startValuesOf, withWireDates, type FormValues } from '../../ui/forms';
import { queueRegistration } from '../shared/queueing';
import { CATEGORIES } from './categories';
import { DEFINITIONS } from './definitions';
import { payloadOfVisit, type BeneficiaryRegistrationPayload } from './payload';
import { startOfVisit } from './start';
import type { Visit } from './visit';

export const confirmDeceased = (): Promise<boolean> =>
  new Promise(resolve =>
    systemAlert(translate('Warning'), translate('Are you sure you want to declare the beneficiary as deceased?'), [
      { text: translate('Cancel'), style: 'cancel', onPress: () => resolve(false) },
      { text: translate('Ok'), onPress: () => resolve(true) },
    ]),
  );

export const register = ({ type }: Visit, payload: BeneficiaryRegistrationPayload, enteredSince: number): Promise<void> =>
  queueRegistration(payload, CATEGORIES[type].queueType, enteredSince);

/** The entries over the newest record, since a correction sends all of that back. Undefined when they are there already. */
async function overNewest(visit: Visit, entered: FormValues): Promise<{ visit: Visit; values: FormValues } | undefined> {
  const fields = DEFINITIONS[visit.type].form_fields;
  const startOf = (one: Visit) => withWireDates(fields, startValuesOf({ fields, start: startOfVisit(one) }));
  const newest = { ...visit, record: { ...visit.record, ...(await beneficiaryFromBackEnd(visit.record?.id)) } };
  const start = startOf(newest);
  const changes = changedValues(changedValues(entered, startOf(visit)), start);
  return Object.keys(changes).length > 0 ? { visit: newest, values: { ...start, ...changes } } : undefined;
}

/**
 * A correction isn't queued. False while the phone is offline; rejects with the back end's refusal. `underWay` are the
 * saves that hadn't ended when the form was opened: it can't hold what they have changed.
 */
export async function correct(visit: Visit, entered: FormValues, session: UserSession, underWay = savesUnderWay()): Promise<boolean> {
  if (!isOnline()) {
    systemAlert(NOT_OFFLINE);
    return false;
  }
  await underWay;
  const latest = underWay ? await overNewest(visit, entered) : { visit, values: entered };
  if (!latest) return true;
  const payload = payloadOfVisit(latest.visit, latest.values, session, Date.now());
  const { type, record } = visit;
  const reply = await postSave(Api.BENEFICIARY, payload, undefined, { record: `profile ${record?.id}` });
  void personChanged(type, record?.id);
  dataOf(reply);
  return true;
}
