import dayjs, { type Dayjs } from 'dayjs';
import { PastDate } from '../../core/dates';
import { Api, dataOf, firstCounts, getOpened, ONE_AT_MOST, postSave } from '../../core/request';

export interface VaccinationDueItem {
  id: number | string;
  vaccineName?: string;
  /** "Given", "Upcoming", "Overdue"; any other is due. */
  status?: string;
  dueDate?: string | null;
  givenDate?: string | null;
}

export interface VaccinationDueReply {
  beneficiary_type?: string;
  gender?: string | null;
  name?: string;
  name_native?: string | null;
  awc_name?: string;
  awc_code?: string | number;
  dob?: string | null;
  vaccinationDueList?: VaccinationDueItem[] | null;
}

export const loadSchedule = async (beneficiaryId: number | string) =>
  dataOf(await getOpened<VaccinationDueReply | null>(`${Api.GET_VACCINATION_DUE_LIST}/${encodeURIComponent(beneficiaryId)}`));

export async function saveVaccination(
  beneficiary_id: number | string,
  id: VaccinationDueItem['id'],
  date_of_vaccination: string,
): Promise<void> {
  const isGiven = async () => {
    const vaccine = (await loadSchedule(beneficiary_id))?.vaccinationDueList?.find(one => one.id === id);
    return !!vaccine?.givenDate && dayjs(vaccine.givenDate).isSame(date_of_vaccination, 'day');
  };
  // A recorded day can't be corrected.
  const way = firstCounts(`vaccine ${id} of ${beneficiary_id}`, ONE_AT_MOST);
  dataOf(await postSave(Api.POST_VACCINATION, { beneficiary_id, vaccination_id: `${id}`, date_of_vaccination }, isGiven, way));
}

/** The schedule as the back end will show it. */
export const withVaccination = (held: VaccinationDueReply = {}, id: VaccinationDueItem['id'], givenDate: string): VaccinationDueReply => ({
  ...held,
  vaccinationDueList: held.vaccinationDueList?.map(vaccine => (vaccine.id === id ? { ...vaccine, status: 'Given', givenDate } : vaccine)),
});

/** A vaccination is filled in for some three months back, and not for the time before the birth. */
export function earliestVaccination(dob: string | null | undefined, today: Dayjs, oldest = dayjs(PastDate)): Dayjs {
  if (!dob || !dayjs(dob).isValid()) return today;
  return (oldest.isAfter(dob) ? oldest : dayjs(dob)).startOf('day');
}
