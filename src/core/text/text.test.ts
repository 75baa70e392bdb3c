import * as filters from './filters';
import * as masks from './masks';
import * as numbers from './numbers';
import * as validators from './validators';

const call = (functions: object, name: string, ...given: unknown[]) => (functions as any)[name](...given);

test.each<[keyof typeof filters, unknown, unknown]>([
  ['nameWithInnerDots', ' .Anita', 'Anita'],
  ['nameWithInnerDots', "''", ''],
  ['nameWithInnerDots', 'A..B', 'AB'],
  ['nameWithInnerDots', 'A(B)', 'AB'],
  ['checkAlphaNumeric', ' .A_1-2', 'A12'],
  ['localLettersOf', 'अनीता देवी', 'अनीता देवी'],
  ['localLettersOf', 'انیتا', 'انیتا'],
  ['localLettersOf', 'A-1', 'A'],
  ['localLettersOf', '12 ab 34', ' ab 34'],
  ['removeEmojis', 'Ravi👍🏽', 'Ravi'],
  ['removeEmojis', 'a👩‍⚕️b👨‍👩‍👧c🏴󠁧󠁢󠁥󠁮󠁧󠁿d🇮🇳e☝️f', 'abcdef'],
  ['removeEmojis', '5️⃣5 © #*', '5 © #*'],
  ['removeEmojis', 'ക്‍ഷ', 'ക്‍ഷ'],
  ['removeEmojis', null, null],
  ['lettersOf', '1 Anita-Devi', 'AnitaDevi'],
  ['digitsOf', '1.2a', '12'],
  ['digitsOf', null, null],
  ['removeLeadingZeros', '007', '7'],
  ['removeLeadingDoubleZeros', '007', '7'],
  ['removeLeadingDoubleZeros', '07', '07'],
])('filter %s: %j becomes %j', (name, given, expected) => expect(call(filters, name, given)).toBe(expected));

test.each<[keyof typeof numbers, unknown, unknown]>([
  ['checkOnlyTwoDec', '12.345', '12.34'],
  ['checkOnlyTwoDec', '  7.5', '7.5'],
  ['checkOnlyTwoDec', '.', '.'],
  ['CheckNumber', '12a', '12'],
  ['CheckNumber', '1.234', '1.234'],
  ['CheckNumber', '1.2.3', '1.2'],
  ['calcFloat', 0, ''],
  ['getNonAadharPendingCount', [{ pending_count: '3' }, { pending_count: 'none' }, { pending_count: 4 }], 7],
])('number %s: %j becomes %j', (name, given, expected) => expect(call(numbers, name, given)).toBe(expected));

test.each<[keyof typeof masks, unknown, string]>([
  ['displayAadhaar', 567812341234, 'XXXX-XXXX-1234'],
  ['displayAadhaar', '', 'XXXX-XXXX-0000'],
  ['displayAadhaarMask', '1234567890123456', 'XXXXXXXX9012'],
  ['maskPhone', 9876543210, '98XXXXXXXX'],
  ['maskAbhaID', '91-2345-6789-0123', '91-XXXX-XXXX-0123'],
  ['maskAbhaID', '12-34', '12-34'],
  ['maskVoterId', 'AB1234567', 'XXXX34567'],
  ['maskVoterId', 'AB', 'XX'],
  ['maskEnrollmentNumber', '123456789', 'XXXXX-XXXXX-6789'],
  ['dynamicMask', '9876543210', 'XXXXXX3210'],
  ['dynamicMask', '321', '321'],
])('mask %s: %j shows %j', (name, given, expected) => expect(call(masks, name, given)).toBe(expected));

test.each<[keyof typeof validators, unknown[], boolean]>([
  ['isEmailValid', ['a.b-c@d-e.co.in '], true],
  ['isEmailValid', ['a..b@c.in'], false],
  ['isEmailValid', ['a@b'], false],
  ['isEmailValid', ['a@b.c'], false],
  // Runs for hours where the separators are optional.
  ['isEmailValid', ['a'.repeat(50)], false],
  ['hasSpecialCharacter', ['a_b'], true],
  ['hasSpecialCharacter', ['aB9é'], false],
  ['isVerhoeffValid', ['234567890124'], true],
  ['isVerhoeffValid', ['234567890214'], false],
  ['isVerhoeffValid', ['2345678901a4'], false],
  ['isVerhoeffValid', [''], true],
])('%s of %j is %j', (name, given, expected) => expect(call(validators, name, ...given)).toBe(expected));

test('a Verhoeff number shows every single wrong digit', () => {
  const valid = '234567890124';
  for (let place = 0; place < valid.length; place += 1) {
    const wrong = valid.slice(0, place) + ((Number(valid[place]) + 3) % 10) + valid.slice(place + 1);
    expect(validators.isVerhoeffValid(wrong)).toBe(false);
  }
});
