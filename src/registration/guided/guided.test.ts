import dayjs from 'dayjs';
import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { UserSession } from '../../core/session';
import { startValuesOf, withWireDates, type FormSetup, type FormValues } from '../../ui/forms';
import { changesOf, faultsOfForm } from '../../ui/forms/values';
import type { ChildDetailsRecord } from '../childrenSlice';
import type { RegistrationDraft } from '../draft';
import { PROOF_KEYS } from '../shared/withoutAadhaar';
import { childRecordOf, sourceOfMove, sourceOfNewMother, type ChildSource } from './children/childRecord';
import { childrenLimitOf } from './children/limit';
import { GUIDED_CATEGORIES } from './forms';
import { namesakesOf, oneEach } from './nameHint/knownWomen';
import { payloadOfDraft, startOfDraft } from './payload';
import { GUIDED_RULES } from './rules';
import { DRAFTS } from './sampleDrafts';

type Setup = Omit<FormSetup, 'onSubmit'>;

/** The form's values after these entries, made one after the other. */
function filled(setup: Setup, entries: Record<string, string>, before = startValuesOf(setup)): FormValues {
  return Object.entries(entries).reduce((values, [name, text]) => {
    const field = setup.fields.find(one => one.name === name)!;
    return { ...values, ...changesOf(field, setup as FormSetup, values, name, text) };
  }, before);
}

function setupOf(type: BeneficiaryType, draft: RegistrationDraft): Setup {
  const { fields, rules, typeRules } = GUIDED_CATEGORIES[type];
  return { fields, typeRules, rules: { ...GUIDED_RULES, ...rules }, start: startOfDraft(type, draft) };
}

const TWIN = { id: '1', name: 'Lav', gender: 'M', dob: '2026-07-01' };
const session = { id: 7, awc_id: 1001 } as UserSession;
const REGISTERED_MOTHER = { aadhaar_check: { data: { self_details: { beneficiary_id: 70001 } } } };

test.each<[BeneficiaryType, RegistrationDraft, Record<string, string>, object, string[]]>([
  [
    'pregnant_woman',
    { ...DRAFTS.pregnantWoman, beneficiary_type: 'adolescent_girl' },
    { lmp: '05/03/2026', miscarried_before: '1', first_pregnancy: '1' },
    { name: 'Asha Kumari', dob: '2001-03-08', aadhaar_number: '100000099001', lmp: '2026-03-05', miscarried_before: null, address: '' },
    [...PROOF_KEYS, 'accept_nutrition'],
  ],
  [
    'lactating_mother',
    { ...DRAFTS.childOfFather, aadhaar_flag: 'M' },
    {},
    { gender: 'F', aadhar_flag: 'S', religious_minority: 0, accept_nutrition: 1, children_details: [TWIN] },
    [...PROOF_KEYS, 'delivery_type', 'parent_name'],
  ],
  [
    'lactating_mother',
    DRAFTS.motherOfTwinsWithoutAadhaar,
    { name: 'Sita', dob: '02/01/2000', address: '1/2/2024' },
    {
      dob: '2000-01-02',
      gender: 'F',
      address: '1/2/2024',
      delivery_type: 'twins',
      registration_mode: 'NON_AADHAAR',
      identity_proof_name: 'Voter ID',
      is_profile_self_photo: 'Y',
    },
    ['aadhaar_number'],
  ],
  ['adolescent_girl', DRAFTS.girl, { mother_name: 'Uma' }, { name: 'Chanda Kumari', decease: 0, mother_name: 'Uma' }, PROOF_KEYS],
  [
    'children_0m_6m',
    DRAFTS.childOfFather,
    { birth_height: '0048.567', udid_flag: '0' },
    {
      form: 1,
      parent_relation: 'FATHER',
      parent_gender: 'M',
      parent_id: '',
      mother_name: '',
      birth_height: '48.56',
      birth_height_unit: 'cm',
      udid_type: null,
      udid_number: null,
    },
    ['decease', 'accept_nutrition', 'aadhar_flag', 'aadhaar_number'],
  ],
  [
    'children_6m_3y',
    { ...DRAFTS.childOfFather, ...REGISTERED_MOTHER, aadhaar_flag: 'G' },
    { udid_flag: '1', udid_type: 'Seeing' },
    { parent_relation: 'GUARDIAN', parent_aadhaar: '100000099006', decease: 0, accept_nutrition: 1, udid_number: '' },
    ['parent_id', 'child_photo'],
  ],
  [
    'children_3y_6y',
    { ...DRAFTS.childOfMother, ...REGISTERED_MOTHER },
    {},
    {
      parent_relation: 'MOTHER',
      mother_name: 'Durga Kumari',
      parent_dob: '1996-01-30',
      parent_id: 70001,
      going_to_school: 0,
      api_version: 'v1',
      child_photo: 'Y',
      "Child's Photo": 'Y',
    },
    [],
  ],
])('the payload of %s (%#)', (type, draft, entries, expected, absent) => {
  const setup = setupOf(type, draft);
  const values = withWireDates(setup.fields, filled(setup, entries));
  const payload = payloadOfDraft(type, values, { draft, children: [TWIN], hasPhoto: true }, session);

  const { transaction_id, mobile_number } = draft;
  expect(payload).toMatchObject({ ...expected, beneficiary_type: type, transaction_id, mobile_number, aww_id: 7, isAdharWorkflow: 0 });
  expect(absent.filter(key => key in payload)).toEqual([]);
});

const WITHOUT_AADHAAR = DRAFTS.motherOfTwinsWithoutAadhaar;
const ago = (years: number, days = 0) => dayjs().subtract(years, 'year').subtract(days, 'day').format('DD/MM/YYYY');

test.each<[BeneficiaryType, string, string, string | undefined]>([
  ['adolescent_girl', 'dob', ago(14), undefined],
  ['adolescent_girl', 'dob', ago(14, -1), 'Age must be at least 14 years'],
  ['adolescent_girl', 'dob', ago(18), 'Age cannot be more than 18 years'],
  ['lactating_mother', 'dob', ago(15), 'Age must be at least 16 years'],
  ['pregnant_woman', 'dob', ago(15), undefined],
  ['pregnant_woman', 'pincode', '012345', 'Pincode should contain only digits and can not start from 0'],
  ['pregnant_woman', 'pincode', '12345', 'Pincode should be of 6 digits'],
  ['pregnant_woman', 'pincode', '226001', undefined],
])('without Aadhaar, %s with %s %s: %s', (type, name, text, fault) => {
  const setup = setupOf(type, WITHOUT_AADHAAR);
  expect(faultsOfForm(setup as FormSetup, filled(setup, { [name]: text }), key => key)[name]).toBe(fault);
});

test.each([
  [{ lmp: '05/03/2026' }, { first_anc_date: '01/04/2026', height: '150' }],
  [{ lmp: '06/03/2026' }, { first_anc_date: '', height: '' }],
  [
    { weight: '1.2.3', address: ' 5% Lane, #2' },
    { weight: '1.23', address: '5 Lane, #2' },
  ],
  [{ category: '' }, { category: '' }],
])('in a pregnant woman’s form %j leaves %j', (entries, expected) => {
  const setup = setupOf('pregnant_woman', WITHOUT_AADHAAR);
  const before = filled(setup, { category: 'SC', lmp: '05/03/2026', first_anc_date: '01/04/2026', height: '150' });
  expect(filled(setup, entries, before)).toMatchObject(expected);
});

const MOTHER = { childrenPayload: [], deliveryDate: '01/07/2026', categoryField: 'ST', residentType: '' };
const TYPED_MOTHER = { nonAdhaarMotherData: { parent_name: 'Sita', parent_dob: '02/01/2000', parent_gender: 'F' } };
const MOVED = { child_dob: '01-07-2026' };
const EDITED: ChildDetailsRecord = { ...TWIN, dob: '2026-06-01', birth_weight: '2.5', category: 'SC', resident_type: 'Temporary' };

test.each<[string, ChildSource, object, string[]]>([
  [
    'of a new mother, edited',
    sourceOfNewMother(DRAFTS.motherOfTwins, MOTHER, {}, EDITED),
    { birth_weight: '2.5', category: 'ST', resident_type: '', parent_name: '', mobile_number: '9876509902' },
    [...PROOF_KEYS, 'is_profile_self_photo'],
  ],
  [
    'of a new mother without Aadhaar',
    sourceOfNewMother(WITHOUT_AADHAAR, MOTHER, TYPED_MOTHER),
    {},
    [...PROOF_KEYS, 'parent_name', 'parent_dob', 'profile_self_photo_path'],
  ],
  [
    'of a move',
    sourceOfMove(DRAFTS.move, MOVED),
    { category: 'OBC', resident_type: '', mobile_number: '9876509907' },
    [...PROOF_KEYS, 'parent_name'],
  ],
  [
    'of a move without Aadhaar, edited',
    sourceOfMove(DRAFTS.move, { ...MOVED, ...TYPED_MOTHER, registration_mode: 'NON_AADHAAR' }, EDITED),
    {
      resident_type: 'Temporary',
      identity_proof_name: 'Ration Card',
      identity_proof_path: DRAFTS.move.poi_image_path,
      is_profile_self_photo: 'N',
    },
    ['registration_mode', 'parent_name', 'aadhaar_enrollment_number', 'identity_proof_number'],
  ],
])('the record of a child %s', (_, source, expected, absent) => {
  const record = childRecordOf(withWireDates(source.fields, filled(source, { name: 'Kush' })), source, '17');

  const always = {
    id: '17',
    name: 'Kush',
    dob: '2026-07-01',
    birth_height_unit: 'cm',
    aadhar_flag: 'S',
    is_child_aadhaar: 0,
    old_aadhaar: '',
  };
  expect(record).toMatchObject({ ...always, ...expected });
  expect(absent.filter(key => key in record)).toEqual([]);
});

test.each([
  [0, 1, 2, 'AADHAAR', 2],
  [0, 2, 3, 'AADHAAR', 1],
  [0, 0, undefined, 'AADHAAR', 1],
  [3, 0, 1, 'AADHAAR', 0],
  [4, 0, 1, 'AADHAAR', 0],
  [0, 3, 1, 'AADHAAR', 0],
  [0, 4, 3, 'AADHAAR', 1],
  ['0', 0, 3, 'AADHAAR', 1],
  [0, undefined, 3, 'AADHAAR', 1],
  [3, 0, 3, 'NON_AADHAAR', 3],
])('%j dependants, %j on the mobile, %j born, %s: %i children', (dependent, count, no_of_child, registration_mode, limit) => {
  const aadhaar_check = { data: { count: { dependent } } };
  expect(childrenLimitOf({ aadhaar_check, mobile_check: { count }, no_of_child, registration_mode })).toBe(limit);
});

test.each([
  ['ta dev', [1, 2]],
  ['gita', [2]],
  ['sita devika', []],
  ['', []],
])('the name %j is like that of %j', (name, ids) => {
  const known = oneEach([{ id: 2, name: 'Rita Devi' }, { id: 1, name: 'SITA  DEVI' }, { id: 3 }, { id: 2, name: 'Gita Devi' }]);
  expect(namesakesOf(name, known).map(({ id }) => id)).toEqual(ids);
});
