import districts from './aspirationalDistricts.json';
import { readSession } from './session';
import { useSession } from './sessionIds';

interface AspirationalDistrict {
  district_name: string;
  state_name: string;
  state_id: number;
  district_id: number;
}

/** A session may hold its district's id as text. */
export const findAspirationalDistrict = (districtId: unknown): AspirationalDistrict | undefined =>
  districts.find(({ district_id }) => district_id === Number(districtId));

/** The signed-in worker's district when it is aspirational; then the centre serves adolescent girls too. */
export async function aspirationalDistrictOfSession(): Promise<AspirationalDistrict | undefined> {
  return findAspirationalDistrict((await readSession())?.district_id);
}

/** Adolescent girls are served only in aspirational districts. */
export const useServesGirls = (): boolean => findAspirationalDistrict(useSession()?.district_id) !== undefined;
