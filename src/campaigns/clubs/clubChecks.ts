import type { ClubField, ClubValues } from './club';

type Check = [fails: (text: string, values: ClubValues) => boolean, message: string];

const isBlank = (text: string) => text.trim() === '';
const isNoName = (text: string) => !/^[A-Za-z\s]{2,}$/.test(text);
const isNotTenDigits = (text: string) => !/^\d{10}$/.test(text);

const RUNS = ['01234567890123456789', '98765432109876543210'];

/** Numbers that somebody made up to get past the field: seven equal digits, or seven that count up or down. */
function hasRepeatingDigits(number: string): boolean {
  if (isNotTenDigits(number) || number.startsWith('0') || /(\d)\1{6}/.test(number)) return true;
  return [0, 1, 2, 3].some(start => RUNS.some(run => run.includes(number.slice(start, start + 7))));
}

const FIRST_DIGIT: Check = [text => /^[0-5]/.test(text), 'Contact number should not start with 1, 2, 3, 4, or 5'];
const PLAUSIBLE: Check = [hasRepeatingDigits, 'Please Enter Valid Mobile Number'];

/** Of each field's checks the first that fails gives its message. */
const CHECKS: Partial<Record<ClubField, Check[]>> = {
  sakhi_club_name: [[isBlank, 'Club name is required']],
  convenor_name: [
    [isBlank, 'Convenor name is required'],
    [isNoName, 'Name should contain only letters'],
  ],
  SHG_name: [
    [(text, { SHG_linked }) => SHG_linked && isBlank(text), 'SHG name is required'],
    [text => text !== '' && isNoName(text), 'SHG name should contain only letters'],
  ],
  linked_asha_name: [
    [isBlank, 'ASHA name is required'],
    [isNoName, 'Please enter a valid name'],
  ],
  PRI_name: [
    [isBlank, 'PRI representative name is required'],
    [isNoName, 'PRI representative name should contain only letters'],
  ],
  founding_members: [
    [text => Number(text) > 99, 'Founding members should not exceed 99'],
    [text => Number(text) < 1, 'Founding members should not be 0'],
  ],
  convenor_age: [
    [isBlank, 'Age is required'],
    [text => !/^\d+$/.test(text) || Number(text) < 5 || Number(text) > 100, 'Age should be between 5-100'],
  ],
  convenor_mobile_number: [
    [isBlank, 'Contact number is required'],
    [isNotTenDigits, 'Contact number should be 10 digits'],
    FIRST_DIGIT,
    PLAUSIBLE,
  ],
  asha_mobile_number: [
    [isBlank, 'ASHA mobile number is required'],
    [isNotTenDigits, 'Mobile number should be 10 digits'],
    PLAUSIBLE,
    FIRST_DIGIT,
  ],
};

export const validateField = (field: ClubField, values: ClubValues): string | undefined =>
  CHECKS[field]?.find(([fails]) => fails(String(values[field]), values))?.[1];

export const isFormValid = (values: ClubValues): boolean =>
  (Object.keys(CHECKS) as ClubField[]).every(field => !validateField(field, values));
