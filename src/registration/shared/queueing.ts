import type { UserSession } from '../../core/session';
import { addBeneficiary, type RegistrationRequest, type RegistrationType } from '../../storage/registrations/queue';

/** Where and by whom somebody is registered. */
export function centreOf(session: UserSession) {
  const { state_id, district_id, project_id, sector_id, awc_id, awc_code, awc_name, id } = session;
  return { state_id, district_id, project_id, sector_id, awc_id, awc_code, awc_name, aww_id: id };
}

/** By this the service knows a record that is sent twice. `now` is in epoch milliseconds. */
export const uniqueIdOf = ({ awc_id }: UserSession, now: number): string => `${now}${awc_id ?? ''}`;

/** Whatever keeps the registration from being stored, the worker is told the same. */
export const queueRegistration = (request: RegistrationRequest, type: RegistrationType): Promise<void> =>
  addBeneficiary(request, type).catch(cause => {
    throw new Error('Unable to save', { cause });
  });

/** The back end takes its time over a record: the lists show it later. */
export const IN_PROGRESS = {
  creation: 'Record Creation in progress. Please check after some time.',
  update: 'Record Updation in progress. Please check after some time.',
};
