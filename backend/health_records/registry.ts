/*
 * Answers a lookup by ABHA number with a registry profile of a mother at the user's centre. The
 * request finds her among the pregnant and lactating women, then pregnancy or delivery adds the
 * fields for her state. Dates go out day first through one helper, and a missing date becomes
 * null.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { area, refuse } from '../area';
import { antenatalVisitsOf } from '../data/antenatal';
import { beneficiariesOf, type Beneficiary } from '../data/beneficiaries';
import { DAYS_OF_PREGNANCY } from '../data/deliveries';
import { withHyphens } from '../data/healthAccounts';
import { scheduleOf } from '../data/vaccinations';

/**
 * Sent with the 400 both when no mother matches and when her pregnancy is too early, so the two
 * answers look alike.
 */
const NOT_IN_REGISTRY = 40041;
const REGISTERED_FROM_WEEK = 12;

const day = (date: string | Dayjs | undefined) => (date ? dayjs(date).format('DD-MM-YYYY') : null);

function pregnancy(mother: Beneficiary, now: Dayjs) {
  const { id, lmp } = mother;
  // The first two entries of her schedule, by position; one not given yet becomes null.
  const [TT1, TT2] = scheduleOf(mother, now).map(({ givenDate }) => day(givenDate ?? undefined));
  const visits = antenatalVisitsOf(id);
  // Flattens the visits into numbered fields. Visit 1 gives ANC1_FA_Given 30 and ANC1_IFA_Given 0,
  // visit 2 gives ANC2_FA_Given 0 and ANC2_IFA_Given 60. A visit without a measured hb reports 0.
  const entries = visits.flatMap(({ number, hb }) =>
    Object.entries({
      ANM_Name: 'Sunita Chauhan',
      ANM_Contact_No: '9876500101',
      ASHA_Name: 'Mamta Solanki',
      ASHA_Contact_No: '9876500102',
      Hb_gm: hb ?? 0,
      FA_Given: number === 1 ? 30 : 0,
      IFA_Given: number === 1 ? 0 : 60,
    }).map(([field, value]) => [`ANC${number}_${field}`, value]),
  );
  return {
    LMP_Date: day(lmp),
    EDD_Date: day(dayjs(lmp).add(DAYS_OF_PREGNANCY, 'day')),
    TT1,
    TT2,
    ...Object.fromEntries(entries),
  };
}

function delivery({ lmp, delivery_date, place_of_delivery }: Beneficiary, now: Dayjs) {
  // A missing place turns into text without "home" in it, and so counts as a public facility.
  const wasAtHome = /home/i.test(`${place_of_delivery}`);
  // The day after the delivery. The PNC1 fields are left out until that moment has passed.
  const firstVisit = dayjs(delivery_date).add(1, 'day');
  return {
    EDD_Date: day(lmp ? dayjs(lmp).add(DAYS_OF_PREGNANCY, 'day') : delivery_date),
    Delivery_date: day(delivery_date),
    Delivery_Place: wasAtHome ? 'Home' : 'Public facility',
    Delivery_Place_Name: wasAtHome ? null : 'Community Health Centre',
    Delivery_Type: 'Normal',
    Still_Birth: 0,
    ...(firstVisit.isBefore(now) && { PNC1_Type: '1st Day', PNC1_Date: day(firstVisit), PNC1_DangerSign_Mother: 'None', PNC1_PPC: 'None' }),
  };
}

export const registryRoutes = area({
  RCH_PROFILE: ({ user, body, now }) => {
    // Her number is hyphenated before the comparison, so the request must send it in that form, as
    // in 91-1111-2222-3333.
    const mother = beneficiariesOf(user.awcId, 'pregnant_woman', 'lactating_mother').find(
      ({ health_id, beneficiary_type }) =>
        health_id && withHyphens(`${health_id}`) === body.health_id && beneficiary_type === body.beneficiary_type,
    );
    const isPregnant = mother?.beneficiary_type === 'pregnant_woman';
    // The difference counts whole weeks: 11 weeks and 6 days is 11 and refused, 12 weeks is
    // accepted. A lactating mother has no such limit.
    if (!mother || (isPregnant && now.diff(mother.lmp, 'week') < REGISTERED_FROM_WEEK)) {
      throw refuse(400, 'The registry has no profile for this ABHA number.', { code: NOT_IN_REGISTRY });
    }
    return {
      PW_Name: mother.name,
      Mother_HealthIdNumber: body.health_id,
      ...(isPregnant ? pregnancy(mother, now) : delivery(mother, now)),
    };
  },
});
