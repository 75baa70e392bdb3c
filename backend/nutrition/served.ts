import { beneficiariesOf, type Beneficiary, type BeneficiaryType } from '../data/beneficiaries';
import { latestMeasurement } from '../data/growth';

/** Days of supplementary nutrition that a beneficiary is due in a month. */
export const DAYS_DUE = 25;

/** Who gets rations and meals at a centre. The youngest are fed by their mothers. */
export const servedAt = (awcId: number, ...types: BeneficiaryType[]) =>
  beneficiariesOf(awcId, ...types).filter(one => one.beneficiary_type !== 'children_0m_6m' && Number(one.accept_nutrition) === 1);

/** The stock that her food is taken from. */
export function stockTypeOf({ id, beneficiary_type: type }: Beneficiary): string {
  const latest = type.startsWith('children') ? latestMeasurement(id) : undefined;
  if (latest?.child_sam_mam_type === 'sam') return 'sam_children';
  return latest?.underweight === 'severly underweight' ? 'underweight_children' : type;
}
