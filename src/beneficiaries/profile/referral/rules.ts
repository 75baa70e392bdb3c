import type { Dayjs } from 'dayjs';
import { DATE_FORMATS } from '../../../core/dates';
import type { Destination } from '../../../core/navigation';
import type { Growth } from '../details/useDetails';
import type { Profile } from '../profile';

export interface ReferralStatus {
  refer_id?: number | string;
  /** A class of nutrition or the outcome of a treatment. */
  health_status?: string;
  /** Empty while the child hasn't been referred. */
  health_update_date?: string;
  appetite_date?: string;
  medical_condition?: string;
}

/** What decides a child's way through a referral. */
export type Child = Omit<Profile, 'isOnline'> & { growth: Growth };

const CLOSED = [
  'No Change',
  'Fully Cured',
  'Child Died',
  'Partially Recovered',
  'Not Admitted',
  "Medical Condition 'No' - Continue SNP",
  'Medical assessment - Continue SNP',
  'Good appetite with no medical condition/Oedema: Continue SNP',
];

/** The servers spell it so. */
const SEVERELY_UNDERWEIGHT = 'severly underweight';
const MODERATELY_UNDERWEIGHT = 'moderately underweight';

/** Empty for a child that is well nourished. */
function classOf({ child_sam_mam_type: wasted, underweight }: Growth): string {
  if (wasted === 'sam') return underweight === SEVERELY_UNDERWEIGHT ? 'SAM+SUW' : 'SAM';
  if (wasted === 'mam') return underweight === MODERATELY_UNDERWEIGHT ? 'MAM+MUW' : 'MAM';
  if (underweight === SEVERELY_UNDERWEIGHT) return 'SUW';
  return underweight === MODERATELY_UNDERWEIGHT ? 'MUW' : '';
}

const isInfant = ({ record }: Child) => record.beneficiary_type === 'children_0m_6m';
const isSam = ({ growth }: Child) => growth.child_sam_mam_type === 'sam';
const isSevere = (child: Child) => isSam(child) || child.growth.underweight === SEVERELY_UNDERWEIGHT;

export const statusText = (entry: ReferralStatus, { growth }: Child): string => entry.health_status || classOf(growth);

/** An infant is referred already when moderately undernourished. */
export function needsReferral(child: Child): boolean {
  const isFromRegister = child.fromScreen === 'BeneficiaryListReferral';
  if (isInfant(child)) return isFromRegister || classOf(child.growth) !== '';
  return (isFromRegister || ['Childrend_6m_3y', 'Childrend_3y_6y'].includes(child.screen)) && isSevere(child);
}

export function linkLabel(entry: ReferralStatus, child: Child): string {
  if (entry.health_update_date) return CLOSED.includes(entry.health_status ?? '') ? 'View Details' : 'Update';
  const needsTest = !isInfant(child) && isSam(child) && !child.growth.last_three_month_sam;
  return needsTest ? 'Appetite Test' : 'Refer To Healthcare Center';
}

/** After three months of severe wasting no test is needed, and the worker is told so before she refers. */
export const skipsTests = (entry: ReferralStatus, child: Child): boolean =>
  !!child.growth.last_three_month_sam && !entry.health_update_date && !isInfant(child);

export function nextStep(entry: ReferralStatus, child: Child, now: Dayjs): Destination | undefined {
  const { record, growth } = child;
  const minBeneReferDate = growth.updated_at || now.format('YYYY-MM-DD HH:mm:ss');
  const common = { theProfileData: record, referId: entry.refer_id, minBeneReferDate };
  const found = { ...common, health_condition: statusText(entry, child), health_condition_date: now.format(DATE_FORMATS.YYYY_MM_DD) };
  const route = 'BeneficiaryReferral';

  if (skipsTests(entry, child)) return { route, params: { ...found, sam_3_month: true } };
  if (entry.health_update_date && growth.last_three_month_sam) {
    return { route, params: { ...common, health_condition: '', health_condition_date: '', sam_3_month: true } };
  }
  if (entry.health_update_date) {
    const appetite = { appetite: entry.appetite_date !== '', appetiteNoCondition: !!entry.appetite_date };
    return { route, params: { ...common, medicalValue: entry.medical_condition, ...appetite } };
  }
  if (isInfant(child) && classOf(growth)) return { route, params: found };
  if (isSam(child)) return { route: 'AppetiteTest', params: found };
  return isSevere(child) ? { route: 'ReferralAdditionalInfo', params: found } : undefined;
}
