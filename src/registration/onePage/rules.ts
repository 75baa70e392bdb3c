import { isChildType } from '../../core/constants/beneficiaryLists';
import { COVERED_BY_AADHAAR } from '../../core/constants/identityFields';
import { asText } from '../../core/forms/checks';
import { displayAadhaarMask } from '../../core/text/masks';
import { isEmpty, isNo, type FormRules, type FormValues } from '../../ui/forms';
import { EARLIEST_INFANT_BIRTH, keepsChoice, LATEST_LMP, SHARED_RULES } from '../shared/rules';
import { isVerified, type Visit } from './visit';
import { ownerRules } from './whoseAadhaar';

/** Lays the tables over each other, rule by rule. */
const merged = (...tables: FormRules[]): FormRules =>
  Object.fromEntries(tables.flatMap(Object.keys).map(name => [name, Object.assign({}, ...tables.map(table => table[name]))]));

/** The health account is linked elsewhere, and only shown here. */
function abhaRules({ type, record }: Visit): FormRules {
  const keyFromApi = type === 'lactating_mother' ? null : record?.abha_verified;
  const icon = { state: null, status_code: null, health_id: null, keyFromApi };
  return {
    health_id: { locked: true, props: { keyType: 'Abha Number-text', icon } },
    abha_address: { locked: true, shown: ({ abha_address }) => !isEmpty(abha_address) },
  };
}

function womanRules(visit: Visit): FormRules {
  const verified = isVerified(visit);
  const isEdit = visit.mode === 'edit';
  return merged(Object.fromEntries(COVERED_BY_AADHAAR.map(name => [name, { locked: verified }])), {
    aadhar_number: { text: ({ aadhar_number }) => (verified ? displayAadhaarMask(asText(aadhar_number)) : undefined) },
    dob: { locked: ({ yob }) => verified || (visit.type === 'adolescent_girl' && !isNo(yob)) },
    lmp: { locked: isEdit, latest: LATEST_LMP },
    delivery_date: { locked: isEdit },
  });
}

function childRules(visit: Visit, start: FormValues): FormRules {
  const isEdit = visit.mode === 'edit';
  return merged(ownerRules(visit, start), {
    dob: { earliest: visit.type === 'children_0m_6m' ? EARLIEST_INFANT_BIRTH : undefined },
    health_id: { shown: isEdit },
    abha_address: { shown: false },
    birth_weight: { locked: isEdit && !isEmpty(start.birth_weight) },
    birth_height: { locked: isEdit && !isEmpty(start.birth_height) },
    // "No" keeps type and number; they are asked anew once the answer turns again.
    udid_flag: { alsoSets: (_, before) => (isNo(before.udid_flag) ? { udid_type: '', udid_number: '' } : undefined) },
  });
}

export const rulesOfVisit = (visit: Visit, start: FormValues): FormRules =>
  merged(
    SHARED_RULES,
    { category: { filter: visit.type === 'pregnant_woman' ? undefined : keepsChoice } },
    abhaRules(visit),
    isChildType(visit.type) ? childRules(visit, start) : womanRules(visit),
  );
