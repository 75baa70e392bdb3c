import { translate } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { NOT_OFFLINE } from '../../core/offline';
import { Api, dataOf, postSave } from '../../core/request';
import { systemAlert } from '../../platform/alert';
import { personChanged } from '../../storage/cache/lists';
import { queueRegistration } from '../shared/queueing';
import { CATEGORIES } from './categories';
import type { BeneficiaryRegistrationPayload } from './payload';
import type { Visit } from './visit';

export const confirmDeceased = (): Promise<boolean> =>
  new Promise(resolve =>
    systemAlert(translate('Warning'), translate('Are you sure you want to declare the beneficiary as deceased?'), [
      { text: translate('Cancel'), style: 'cancel', onPress: () => resolve(false) },
      { text: translate('Ok'), onPress: () => resolve(true) },
    ]),
  );

export const register = ({ type }: Visit, payload: BeneficiaryRegistrationPayload): Promise<void> =>
  queueRegistration(payload, CATEGORIES[type].queueType);

/** A correction isn't queued. False while the phone is offline; rejects with the back end's refusal. */
export async function correct({ type, record }: Visit, payload: BeneficiaryRegistrationPayload): Promise<boolean> {
  if (!isOnline()) {
    systemAlert(NOT_OFFLINE);
    return false;
  }
  const reply = await postSave(Api.BENEFICIARY, payload, undefined, { record: `profile ${record?.id}` });
  void personChanged(type, record?.id);
  dataOf(reply);
  return true;
}
