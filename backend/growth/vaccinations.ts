/*
 * Lists vaccinations by status, records new ones and answers registry lookups for the user's
 * centre. What is due, given or overdue comes from `scheduleOf`, asked anew in each call;
 * recording only appends to the shared `vaccinations()` store.
 */
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { findCentre } from '../data/centres';
import { isChild } from '../data/growth';
import { scheduleOf, vaccinations } from '../data/vaccinations';
import { isDayUntil } from './checks';

export const vaccinationRoutes = area({
  VACCINATION_ALL_LIST: ({ user, body, now }) => {
    const rowsWith = (status: string) =>
      beneficiariesOf(user.awcId, body.beneficiary_type).flatMap(person => {
        // A person with vaccines of different statuses stands in more than one list, so the status
        // goes into the row's id: "Due-70026" and "Overdue-70026" stay distinct.
        const vaccines = scheduleOf(person, now).filter(vaccine => vaccine.status === status);
        if (vaccines.length === 0) return [];
        // `last_given_date` is the last in text order, which suits year-first dates, and stays
        // undefined if none of the row's vaccines has a date.
        return {
          id: `${status}-${person.id}`,
          beneficiaryId: person.id,
          beneficiary_name: person.name,
          name_native: person.name_native,
          vaccinationList: vaccines.map(({ vaccineName }) => vaccineName),
          last_given_date: vaccines
            .flatMap(({ givenDate }) => givenDate ?? [])
            .sort()
            .at(-1),
        };
      });
    return { dueList: rowsWith('Due'), completedList: rowsWith('Given'), overdueList: rowsWith('Overdue') };
  },

  GET_VACCINATION_DUE_LIST: ({ user, rest, now }) => {
    const person = ownBeneficiary(user, rest);
    const { beneficiary_type, gender, name, name_native, awc_name, awc_code, dob } = person;
    return { beneficiary_type, gender, name, name_native, awc_name, awc_code, dob, vaccinationDueList: scheduleOf(person, now) };
  },

  POST_VACCINATION: ({ user, body: { beneficiary_id, vaccination_id, date_of_vaccination: date }, now }) => {
    const person = ownBeneficiary(user, beneficiary_id);
    // Searched in this person's own schedule, so a vaccine that exists only for others gives 404.
    const vaccine = scheduleOf(person, now).find(({ id }) => id === Number(vaccination_id));
    if (!vaccine) throw refuse(404, 'This vaccine is not in her schedule.');
    // Keeps a repeated request from adding a second entry for the same vaccine.
    if (vaccine.givenDate) throw refuse(409, 'This vaccination has been recorded already.');
    if (!isDayUntil(now, date) || date < person.dob) throw refuseFields({ date_of_vaccination: 'Date is not valid.' });
    vaccinations().push({ beneficiary_id: person.id, vaccine_id: vaccine.id, date });
  },

  GET_UWIN: ({ user, body: { health_id }, now }) => {
    // Asks for two digits and three groups of four, such as 12-3456-7890-1234. A missing value is
    // tested as the text "undefined" and refused too.
    if (!/^\d{2}(-\d{4}){3}$/.test(health_id)) throw refuseFields({ health_id: 'The ABHA number is not valid.' });
    const number = health_id.replaceAll('-', '');
    const child = beneficiariesOf(user.awcId).find(one => isChild(one) && one.health_id === number);
    if (!child) return [];

    // The place is that of the child's centre, so it is the same for each vaccination in the
    // answer.
    const { district_name, project_name, sector_name } = findCentre(child.awc_id)!;
    const place = {
      state_name: 'Madhya Pradesh',
      district_name,
      subdistrict_name: project_name,
      facility_name: `${sector_name} Health Centre`,
    };
    const given = scheduleOf(child, now).filter(({ givenDate }) => givenDate);
    if (given.length === 0) return [];
    return [
      { vaccinations: given.map(({ vaccineName, givenDate }) => ({ vaccine_name: vaccineName, vaccination_date: givenDate, ...place })) },
    ];
  },
});
