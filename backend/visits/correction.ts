/*
 * Shows a child's growth readings and lets the latest one of the current month be corrected once.
 * Both handlers find the child and check its centre against the caller before anything else. A
 * correction must then pass the checks of date, weight and height, and only after them is anything
 * changed.
 */
import ranges from '../../src/core/constants/growthRange.json';
import { centreInCharge } from '../access';
import { area, refuse, type Call } from '../area';
import { findBeneficiary, type Beneficiary } from '../data/beneficiaries';
import { latestIn, measurementsOf, recordMeasurement, SUPERVISORS_ENTRY } from '../data/growth';

function childInCharge({ user, body }: Call): Beneficiary {
  const child = findBeneficiary(body.beneficiary_id);
  if (!child) throw refuse(404, 'This beneficiary is not registered.');
  centreInCharge(user, child.awc_id);
  return child;
}

/**
 * The text must be plain digits with at most one decimal point, so '1e1', '-3' and '' become NaN,
 * which fails the comparison and is refused. Both bounds are allowed.
 */
function within(typed: unknown, name: string, least: number, most: number): number {
  const value = /^\d+(\.\d+)?$/.test(`${typed}`) ? Number(typed) : NaN;
  if (!(value >= least && value <= most)) throw refuse(422, `The ${name} must lie between ${least} and ${most}.`);
  return value;
}

export const correctionRoutes = area({
  BENEFICIARY_GROUTHDETAIL: call => measurementsOf(childInCharge(call).id),

  /** Corrects this month's last measurement. */
  SAVE_GROUTH_DATA: call => {
    const { body, now } = call;
    const child = childInCharge(call);
    const corrected = latestIn(now, child.id);
    if (!corrected) throw refuse(404, 'There is no measurement to correct this month.');
    if (body.date !== now.format('YYYY-MM-DD')) throw refuse(422, 'A correction must be dated today.');

    // Whole months of age pick the range, and every age above 72 uses the entry for 72: 80 months
    // gives '72'.
    const range = ranges[`${Math.min(now.diff(child.dob, 'month'), 72)}` as keyof typeof ranges];
    const weight = within(body.weight, 'weight', range.weight_min, range.weight_max);
    const height = within(body.height, 'height', range.length_min, range.length_max);
    if (corrected.user_role === SUPERVISORS_ENTRY) {
      // A phone that never got the answer sends the same again.
      if (corrected.weight === weight && corrected.height === height) return;
      throw refuse(409, 'This measurement has been corrected already.');
    }
    // The count goes on the reading found above, the role on the one that is returned here. The
    // role sends a later call into the branch above.
    corrected.supervisor_entry_count = 1;
    recordMeasurement(child, { date: body.date, height, weight }).user_role = SUPERVISORS_ENTRY;
  },
});
