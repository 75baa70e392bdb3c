import { isChildType } from '../../core/constants/beneficiaryLists';
import { asText } from '../../core/forms/checks';
import { measureFilter } from '../../core/forms/inputFilters';
import type { ListRecord } from '../../storage/cache/lists';
import { startFromRecord, type FormValues } from '../../ui/forms';
import { inCentimetres } from '../shared/rules';
import { CATEGORIES } from './categories';
import { DEFINITIONS } from './definitions';
import { type Visit } from './visit';
import { withOwnerFields } from './whoseAadhaar';

const birthMeasuresOf = ({ birth_weight, birth_height, birth_height_unit }: ListRecord) => ({
  birth_weight: measureFilter(asText(birth_weight || '')),
  birth_height: birth_height ? measureFilter(String(inCentimetres(birth_height, birth_height_unit))) : '',
});

const zerosAsText = (values: FormValues): FormValues =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, value === 0 ? '0' : value]));

function prefill(visit: Visit, record: ListRecord): FormValues {
  const { type, mode } = visit;
  const values = startFromRecord(DEFINITIONS[type].form_fields, isChildType(type) ? withOwnerFields(record) : record);
  const healthId = asText(record.health_id);
  return {
    ...(type === 'pregnant_woman' ? zerosAsText(values) : values),
    ...(type === 'children_0m_6m' && birthMeasuresOf(record)),
    ...(healthId.length === 14 && { health_id: healthId.replace(/(..)(....)(....)(....)/, '$1-$2-$3-$4') }),
    ...(mode === 'edit' && 'aadhar_number' in record && { old_aadhaar: record.aadhar_number }),
    ...(record.aadhar_flag && { old_aadhaar_flag: record.aadhar_flag }),
  };
}

function blank(visit: Visit): FormValues {
  const questions = isChildType(visit.type) && { is_child_aadhaar: 0, is_mother_aadhaar: 0 };
  return { ...CATEGORIES[visit.type].ofNewRecord, ...questions, old_aadhaar: '', old_aadhaar_flag: '' };
}

/** What the form starts with. A correction sends the whole record back, so all of it is among these values. */
export const startOfVisit = (visit: Visit): FormValues => ({
  ...(visit.type === 'adolescent_girl' && { decease: 0 }),
  ...(visit.record ? prefill(visit, visit.record) : blank(visit)),
  form: 1,
  beneficiary_type: visit.type,
});
