/*
 * Records how a pregnancy ended: by delivery, by another outcome, or by the woman becoming
 * inactive. Both requests first pass ownPregnantWoman, then count the outcomes marked with 1 in
 * the body, and only then change the register through deliver or leave.
 */
import dayjs from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import { deliver } from '../data/deliveries';
import { departuresOf, leave } from '../data/departures';

const OUTCOMES = ['abortion_within_20_weeks', 'abortion_after_20_weeks', 'still_birth', 'miscarriage'];

const outcomesIn = (body: Call['body']) => OUTCOMES.filter(name => Number(body[name]) === 1);

export function ownPregnantWoman({ user }: Call, id: unknown) {
  // This looks among those who have left before the register is asked, so that a repeated outcome
  // gets its own message.
  if (departuresOf(user.awcId, 'pregnancy_outcome').some(({ beneficiary }) => beneficiary.id === Number(id))) {
    throw refuse(409, 'The outcome of this pregnancy has been recorded already.');
  }
  const mother = ownBeneficiary(user, id);
  if (mother.beneficiary_type !== 'pregnant_woman') throw refuse(409, 'This beneficiary is not a pregnant woman.');
  return mother;
}

export const outcomeRoutes = area({
  MIGRATE_BENEFICIARY: call => {
    const { body, now } = call;
    const mother = ownPregnantWoman(call, body.id);
    const outcomes = outcomesIn(body);
    // A delivery date counts as an outcome: with miscarriage 1 as well the sum is 2 and is
    // refused. A sum of 0 is allowed and makes her inactive.
    if (outcomes.length + (body.delivery_date ? 1 : 0) > 1) throw refuse(422, 'A pregnancy has only one outcome.');

    if (body.delivery_date) deliver(mother, body.delivery_date, now);
    else if (outcomes.length > 0) leave(mother, 'pregnancy_outcome', undefined, { outcome: outcomes[0] });
    else leave(mother, 'inactive');
  },

  MISCARRIAGE_ABORTION_SAVE_NEW: call => {
    const mother = ownPregnantWoman(call, call.body.beneficiary_id);
    const outcomes = outcomesIn(call.body);
    if (outcomes.length !== 1) throw refuse(422, 'A pregnancy has exactly one outcome.');

    const date = call.body.pw_inactive_date;
    // Formatting the parsed date again exposes impossible days, which roll over: 2026-02-30 would
    // come back as 2026-03-02. The day must lie after the last period, if known, and not after
    // today.
    const isPossible = dayjs(date).format('YYYY-MM-DD') === date && date > (mother.lmp ?? '') && date <= call.now.format('YYYY-MM-DD');
    if (!isPossible) throw refuseFields({ pw_inactive_date: 'The date is not valid.' });
    leave(mother, 'pregnancy_outcome', date, { outcome: outcomes[0] });
  },
});
