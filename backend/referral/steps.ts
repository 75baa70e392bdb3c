/*
 * Moves a referral through its steps: checks, perhaps a recommendation, a centre, admission,
 * outcome and perhaps the next centre. Its entries form the timeline: the first holds the checks,
 * the later ones a centre each, and admission and outcome are written into the last. The health
 * status decides which step may follow, and a step out of order is refused with 409. A step ends
 * in moveOn, which sets status, openness, day and measurement together. checkNoneOpen keeps a
 * child from getting a second open referral.
 */
import { refuse, type Call } from '../area';
import type { Beneficiary } from '../data/beneficiaries';
import { leave } from '../data/departures';
import { measurementNow, newReferId, REFERRAL_CENTRES, referralEntry, referrals, referralsOf, type Referral } from '../data/referrals';

const OUTCOMES = ['Fully Cured', 'Partially Recovered', 'No Change', 'Child Died'];
const RECOMMENDATIONS = ['Refer to Health Center', 'Continue SNP'];

const APPETITES: Partial<Record<string, string>> = {
  good: 'Appetite is good',
  poor: 'Appetite is poor',
  refused: 'Child refused to eat the test diet',
};

const todayOf = ({ now }: Call) => now.format('YYYY-MM-DD');
const outOfOrder = () => refuse(409, 'This step is not the next one of the referral.');

/**
 * Days written as YYYY-MM-DD sort correctly as text, so plain comparison is enough. Today and the
 * earliest day itself are allowed, and the empty default sets no lower limit. With today
 * 2026-07-15 and earliest 2026-07-14, both the 13th and the 16th are refused.
 */
function checkedDay(call: Call, field: string, earliest = ''): string {
  const day = `${call.body[field]}`;
  if (!/^\d{4}-\d\d-\d\d$/.test(day) || day > todayOf(call)) throw refuse(422, 'The date must be today or earlier.');
  if (day < earliest) throw refuse(422, 'The date lies before the step that it follows.');
  return day;
}

/**
 * Changes the stored referral in place. The measurement is taken anew at every step, because
 * REFERRAL_STATUS compares it with the current one to tell whether a new referral may begin.
 */
function moveOn(referral: Referral, call: Call, health_status: string, isOpen: boolean): Referral {
  return Object.assign(referral, {
    health_status,
    isOpen,
    health_update_date: todayOf(call),
    measurement: measurementNow(referral.beneficiary_id),
  });
}

/**
 * The referral passed as but is the one being moved on, which must not count as its own rival.
 */
function checkNoneOpen(child: Beneficiary, but?: Referral): void {
  if (referralsOf(child.id).some(other => other.isOpen && other !== but)) throw refuse(409, 'This child has an open referral already.');
}

/**
 * The referral is in the shared list at once, still without entries. The caller must fill them and
 * call moveOn, since readers expect a first entry.
 */
function begin(child: Beneficiary): Referral {
  checkNoneOpen(child);
  const referral = {
    refer_id: newReferId(),
    beneficiary_id: child.id,
    entries: [],
    health_status: '',
    health_update_date: '',
    isOpen: true,
    measurement: '',
  };
  referrals().push(referral);
  return referral;
}

export function namedReferral(child: { id: number }, { body }: Call): Referral {
  const referral = referralsOf(child.id).find(({ refer_id }) => refer_id === Number(body.refer_id));
  if (!referral) throw refuse(404, 'The referral was not found.');
  return referral;
}

const conditionOf = ({ health_condition = '', health_condition_date = '' }) => ({ health_condition, health_condition_date });

/** What the checks say, and whether the child needs more than the centre's food. */
function verdictOf({ appetite_test, medical_condition, oedema, medical_assessment }: any): [status: string, isOpen: boolean] {
  if (medical_assessment) return ['Medical Assessment', true];
  if (appetite_test === 'poor' || appetite_test === 'refused') return [APPETITES[appetite_test]!, true];
  // One 'Yes' is enough: medical condition 'No' with oedema 'Yes' ends here and stays open, so
  // this case must come before the plain 'No' below.
  if (appetite_test === 'good' && (medical_condition === 'Yes' || oedema === 'Yes'))
    return ['Appetite is good but has a medical condition/Oedema', true];
  if (appetite_test === 'good' && medical_condition === 'No')
    return ['Good appetite with no medical condition/Oedema: Continue SNP', false];
  if (!appetite_test && medical_condition === 'Yes') return ["Medical Condition 'Yes'", true];
  if (!appetite_test && medical_condition === 'No') return ["Medical Condition 'No' - Continue SNP", false];
  throw refuse(422, 'The answers of the checks are not complete.');
}

/** Begins a referral, or replaces the check of one that has no centre yet. */
export function recordChecks(child: Beneficiary, call: Call): Referral {
  const { appetite_test, medical_condition, oedema, medical_assessment } = call.body;
  // The verdict comes first, so that incomplete answers are refused before begin can store a
  // referral.
  const verdict = verdictOf(call.body);
  const today = todayOf(call);
  // A single entry means that only the checks exist. An open referral with a centre does not
  // match, and begin then refuses with 409.
  const referral = referralsOf(child.id).find(({ isOpen, entries }) => isOpen && entries.length === 1) ?? begin(child);
  referral.entries = [
    referralEntry({
      ...conditionOf(call.body),
      ...(appetite_test && { appetite_test_desc: APPETITES[appetite_test], appetite_date: today }),
      ...(medical_condition && { medical_condition, medical_condition_date: today }),
      ...(oedema && { oedema }),
      ...(medical_assessment && { medical_assessment, medical_assessment_date: today }),
    }),
  ];
  return moveOn(referral, call, ...verdict);
}

export function recordRecommendation(child: Beneficiary, call: Call): void {
  const referral = namedReferral(child, call);
  const [first] = referral.entries;
  const recommendation = call.body.medical_assessment_recommendations;
  if (referral.health_status !== 'Medical Assessment') throw outOfOrder();
  if (!RECOMMENDATIONS.includes(recommendation)) throw refuse(422, 'The recommendation is not known.');
  first.medical_assessment_recommendations_date = checkedDay(call, 'medical_assessment_recommendations_date');
  first.medical_assessment_recommendations = recommendation;
  moveOn(referral, call, `Medical assessment - ${recommendation}`, recommendation === RECOMMENDATIONS[0]);
}

function centreEntry(call: Call, referral?: Referral) {
  const centre = REFERRAL_CENTRES.find(({ center_id }) => center_id === Number(call.body.center_id));
  if (!centre) throw refuse(422, 'Choose a health centre.');
  if (referral?.entries.some(({ center_id }) => center_id === centre.center_id)) throw refuse(422, 'The child was referred there before.');
  return referralEntry({ ...centre, refer_date: checkedDay(call, 'refer_date') });
}

function recordOutcome(child: Beneficiary, referral: Referral, call: Call): void {
  const { treatment_status, center_id } = call.body;
  if (referral.health_status !== 'Admitted') throw outOfOrder();
  if (!OUTCOMES.includes(treatment_status)) throw refuse(422, 'The outcome is not known.');
  // The centre is checked before anything is written, so a refused one leaves the current entry as
  // it was.
  const onward = center_id ? centreEntry(call, referral) : undefined;
  const today = todayOf(call);
  // The answer is 'Yes' when a centre follows and 'No' when a partially recovered child gets none.
  // For 'Fully Cured' without a centre, neither field is written.
  const wasAsked = onward || treatment_status === 'Partially Recovered';
  Object.assign(
    referral.entries.at(-1)!,
    { treatment_status, treatment_date: today },
    wasAsked && { no_status: onward ? 'Yes' : 'No', no_date: today },
  );

  if (onward) referral.entries.push(onward);
  moveOn(referral, call, onward ? 'Referred' : treatment_status, Boolean(onward));
  if (treatment_status === 'Child Died') leave(child, 'death');
}

function recordAdmission(child: Beneficiary, referral: Referral, call: Call): void {
  const entry = referral.entries.at(-1)!;
  if (!['Referred', 'Not Admitted'].includes(referral.health_status)) throw outOfOrder();
  const isAdmitted = call.body.admission_status === 'Admitted';
  if (isAdmitted) {
    // 'Not Admitted' closed the referral, and another may have begun since. Admitting the child
    // now would open this one beside it.
    checkNoneOpen(child, referral);
    entry.admission_date = checkedDay(call, 'admission_date', entry.refer_date);
  }
  entry.admission_status = isAdmitted ? 'Admitted' : 'Not Admitted';
  moveOn(referral, call, entry.admission_status, isAdmitted);
}

/** The next step on the timeline, told by the fields that it brings. */
export function recordStep(child: Beneficiary, call: Call): void {
  const { refer_id, treatment_status, admission_status } = call.body;
  const known = refer_id ? namedReferral(child, call) : undefined;
  if (treatment_status || admission_status) {
    if (!known) throw outOfOrder();
    return (treatment_status ? recordOutcome : recordAdmission)(child, known, call);
  }

  // A centre can be added here only while the referral is open and holds nothing but its checks; a
  // medical assessment needs its recommendation first.
  if (known && (!known.isOpen || known.entries.length > 1 || known.health_status === 'Medical Assessment')) throw outOfOrder();
  // This comes before begin, so that a wrong centre or date leaves no empty referral in the list.
  const entry = centreEntry(call);
  const referral = known ?? Object.assign(begin(child), { entries: [referralEntry(conditionOf(call.body))] });
  referral.entries.push(entry);
  moveOn(referral, call, 'Referred', true);
}
