import { Api, dataOf, onceForAll, postSave } from '../../../core/request';
import { contextState } from '../../../core/store/contextStore';
import type { AssignedEntry } from '../../centres/entry';
import { loadGivenGrowth, type GrowthRow } from '../../centres/loads';
import { sectorIds, userId } from '../../charge';
import { offerOf } from './rules';

/** As typed: the server judges them. */
export interface Reading {
  weight: string;
  height: string;
}

/** A measurement is corrected once. Rejects with the reply's message. */
export async function saveCorrection(
  row: Partial<GrowthRow>,
  centre: Partial<AssignedEntry>,
  date: string,
  { weight, height }: Reading,
): Promise<void> {
  const { currentUserRole } = contextState();
  const body = {
    beneficiary_id: row.id,
    beneficiary_name: row.name,
    mother_name: row.mother_name,
    role: currentUserRole,
    velora_zovorad_id: userId(),
    name_native: row.name_native,
    beneficiary_type: row.beneficiary_type,
    date,
    weight,
    height,
    awc_id: centre.zone_id,
    // The supervisor's own, not the worker's.
    aww_id: userId(),
    gender: row.gender,
    dob: row.dob,
    ...sectorIds(),
    awc_name: centre.zone_name,
    awc_code: centre.zone_code,
  };
  const isCorrected = async () =>
    (await loadGivenGrowth(centre.zone_id)).some(
      one =>
        one.id === row.id &&
        Number(one.weight) === Number(weight) &&
        Number(one.height) === Number(height) &&
        offerOf(one) !== 'correction',
    );
  dataOf(await postSave(Api.SAVE_GROUTH_DATA, body, isCorrected, onceForAll(`measurement of ${row.id} on ${date}`)));
}
