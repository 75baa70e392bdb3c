import { readSession, type UserSession } from '../../core/session';

/** Where the centre lies and what it is called, as every new record of the campaign says it. */
export const centreFields = ({ awc_code, awc_name, state_id, district_id, project_id, sector_id }: UserSession) => ({
  awc_code,
  state_id,
  district_id,
  project_id,
  sector_id,
  awc_name,
});

export const createdBy = (created_by: unknown) => ({ created_by_type: 'AWW', created_by });

export const updatedBy = (updated_by: unknown) => ({ updated_by_type: 'AWW', updated_by });

/** Rejects when there is none to read. */
export async function workerSession(): Promise<UserSession> {
  const session = await readSession();
  if (!session) throw new Error('Something went wrong');
  return session;
}
