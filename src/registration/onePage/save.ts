import { translate } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { NOT_OFFLINE } from '../../core/offline';
import { Api, correctInTurn, dataOf } from '../../core/request';
import type { UserSession } from '../../core/session';
import { systemAlert } from '../../platform/alert';
import { beneficiaryFromBackEnd } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { overNewest, type FormValues } from '../../ui/forms';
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

export const register = ({ type }: Visit, payload: BeneficiaryRegistrationPayload): Promise<void> =>
  queueRegistration(payload, CATEGORIES[type].queueType);

/** A correction isn't queued. False while the phone is offline; rejects when it is refused, or her newest record can't be had. */
export async function correct(visit: Visit, entered: FormValues, seen: FormValues[], session: UserSession): Promise<boolean> {
  if (!isOnline()) {
    systemAlert(NOT_OFFLINE);
    return false;
  }
  const { type, record } = visit;
  return correctInTurn(
    `${record?.id}`,
    () => beneficiaryFromBackEnd(record?.id),
    async found => {
      const newest = { ...visit, record: { ...record, ...found } };
      const values = overNewest(DEFINITIONS[type].form_fields, entered, seen, startOfVisit(newest));
      if (!values) return true;
      const payload = payloadOfVisit(newest, values, session, Date.now());
      dataOf(await savePerson({ beneficiary_type: type, id: record?.id }, Api.BENEFICIARY, payload));
      return true;
    },
  );
}
