import { isWithoutAadhaar } from '../../core/constants/beneficiaryLists';
import { choices, field, MALE_OR_FEMALE, maxLength, radio, REQUIRED, REQUIRED_NO_STOP, select } from '../../core/forms/build';
import { asText } from '../../core/forms/checks';
import type { FormField, FormValues } from '../../core/forms/definition';
import { getFileNameFromUrl } from '../../core/text/labels';
import type { IdentityProof } from '../draft';
import { mandatory } from './fields';

// Without Aadhaar there is no eKYC to say who somebody is: the worker types that, and a document proves it.

const isFilled = (value: unknown): boolean => asText(value).trim() !== '';

const onlyWithoutAadhaar = (shown: FormField): FormField => ({ ...shown, show_field_conditions: isWithoutAadhaar });

export const nonAadhaaridentityProofOptions = choices(
  'Bank/Post Office Passbook',
  'PAN Card',
  'Passport',
  'Ration Card',
  'Voter ID',
  'MGNREGA Job Card',
  'Kisan Photo Passbook',
  'Driving Licence',
  ['Identity Certificate (by Gazetted Officer or Tehsildar on official letter head)', 'Identity Certificate'],
);

const hasEnrolment = (values: FormValues) => isFilled(values.aadhaar_enrollment_number);

/** An uploaded file stands by its name, without a label, below what it proves. The placeholder names it for a screen reader. */
const uploaded = (name: string, placeholder: string, more: Partial<FormField>) =>
  field('text', name, '', { format_value: getFileNameFromUrl, placeholder, ...more });

/** What the earlier steps have gathered; the forms only show it. */
export const identityProofConfig: FormField[] = [
  field('text', 'aadhaar_enrollment_number', 'Aadhaar Enrollment Number', { show_field_conditions: hasEnrolment }),
  uploaded('enrollment_receipt_path', 'Enrollment Receipt', { show_field_conditions: hasEnrolment }),
  onlyWithoutAadhaar(select('identity_proof_name', 'Proof of Identity', nonAadhaaridentityProofOptions, mandatory(REQUIRED_NO_STOP))),
  field('text', 'identity_proof_number', 'Proof of Identity Number', {
    required: true,
    show_field_conditions: values => isWithoutAadhaar(values) && isFilled(values.identity_proof_number),
  }),
  onlyWithoutAadhaar(uploaded('identity_proof_path', 'Identity Document', { validations: [REQUIRED_NO_STOP] })),
].map(proof => ({ ...proof, editable: false }));

/** The keys that only a record without Aadhaar may carry. */
export const PROOF_KEYS = [...identityProofConfig.map(({ name }) => name!), 'registration_mode'];

type Ages = { dobMinAge?: number; dobMaxAge?: number } | null;

/** Name, gender and date of birth, followed by the proof. The ages are whole years. */
export function getNonAadhaarBeneficiaryConfig(ages?: Ages): FormField[] {
  const [least, most] = [ages?.dobMinAge ?? 15, ages?.dobMaxAge ?? 100];
  const born = mandatory(
    REQUIRED,
    { type: 'test', params: ['date', 'Invalid date'] },
    { type: 'test', params: ['maxDate', 'DD/MM/YYYY', `Age must be at least ${least} years`, least, 'years'] },
    { type: 'test', params: ['minDate', 'DD/MM/YYYY', `Age cannot be more than ${most} years`, most, 'years'] },
  );
  const identity = [
    field('text', 'name', 'Name', mandatory(REQUIRED_NO_STOP, maxLength(250))),
    radio('gender', 'Gender', MALE_OR_FEMALE, { ...mandatory(REQUIRED), editable: false }),
    field('date', 'dob', 'Date of Birth', born),
  ];
  return [...identity.map(onlyWithoutAadhaar), ...identityProofConfig];
}

export function getAddressAndPincodeConfig(): FormField[] {
  const sixDigits = mandatory(
    REQUIRED_NO_STOP,
    { type: 'max', params: [6, 'Pincode should be of 6 digits'] },
    { type: 'min', params: [6, 'Pincode should be of 6 digits'] },
    { type: 'test', params: ['customRegex', 'Pincode should contain only digits and can not start from 0', '^[1-9]\\d{5}$'] },
  );
  return [
    field('text', 'address', 'Address', mandatory(REQUIRED_NO_STOP, maxLength(250))),
    field('float', 'pincode', 'Pincode', sixDigits),
  ].map(onlyWithoutAadhaar);
}

/** The proof and the face files of a draft, as a form's start values. */
export const getNonAdhaarIdentityProofData = (source: IdentityProof): FormValues => ({
  aadhaar_enrollment_number: source.aadhaar_enrollment_number || '',
  enrollment_receipt_path: source.enrollment_receipt_path || '',
  identity_proof_name: source.identity_proof_name || '',
  identity_proof_path: source.identity_proof_path || '',
  registration_mode: source.registration_mode,
  is_profile_self_photo: source.is_profile_self_photo || 'N',
  profile_self_photo_path: source.profile_self_photo_path || '',
  profile_self_vector_path: source.profile_self_vector_path || '',
  ...(isFilled(source.identity_proof_number) && { identity_proof_number: source.identity_proof_number }),
});
