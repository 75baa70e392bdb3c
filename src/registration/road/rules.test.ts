import dayjs from 'dayjs';
import { appConfig } from '../../core/config';
import { postSealed } from '../../core/request';
import { ekycOutcome } from '../../ui/media/ekycOutcome';
import type { RegistrationDraft } from '../draft';
import { firstStepOf, formAfterMatch } from '../withAadhaar/nextStep';
import { holderAge } from '../withAadhaar/numbers/Eligible';
import { EKYC_RULES, errorKindOnRoad } from './ekycRules';
import { failedChecks, runChecks } from './eligibility/checks';
import { aadhaarFault, mobileFault } from './numberFields';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));

type Count = number | undefined;

test.each<[type: string, children: number, mobile: Count, self: Count, dependent: Count, holder: string, failed: string, parent?: string]>([
  ['pregnant_woman', 0, 3, 0, 9, '', ''],
  ['pregnant_woman', 0, 4, 1, 0, '', 'aadhaar,mobile'],
  ['pregnant_woman', 0, undefined, undefined, 0, '', 'aadhaar,mobile'],
  ['adolescent_girl', 0, 3, 0, 3, '', ''],
  ['adolescent_girl', 0, 0, 1, 0, '', 'aadhaar'],
  ['lactating_mother', 2, 1, 0, 1, '', ''],
  ['lactating_mother', 2, 2, 0, 1, '', 'mobile'],
  ['lactating_mother', 2, 1, 0, 2, '', 'aadhaar'],
  ['lactating_mother', 1, 0, 1, 0, '', 'aadhaar'],
  ['lactating_mother', 0, 0, 0, 3, '', ''],
  ['children_6m_3y', 0, 3, 2, 2, '', ''],
  ['children_6m_3y', 0, 0, 0, undefined, '', 'aadhaar'],
  ['children_3y_6y', 0, 0, 0, 3, '', 'aadhaar'],
  ['children_0m_6m', 0, 0, 1, 2, 'lactating_mother', ''],
  ['children_0m_6m', 0, 0, 1, 3, 'pregnant_woman', 'aadhaar'],
  ['children_0m_6m', 0, 0, 1, 0, 'adolescent_girl', 'aadhaar'],
  ['children_0m_6m', 0, 0, 2, 0, 'pregnant_woman', 'aadhaar'],
  ['children_0m_6m', 0, 3, 1, 0, 'lactating_mother', ''],
  // The mother's form follows, and it needs a place for her as well.
  ['children_0m_6m', 0, 2, 0, 2, '', ''],
  ['children_0m_6m', 0, 3, 0, 3, '', 'aadhaar,mobile'],
  ['children_0m_6m', 0, 3, 0, 3, '', '', 'F'],
  ['children_0m_6m', 0, 0, 0, 4, '', 'aadhaar', 'F'],
  ['children_0m_6m', 0, 0, undefined, undefined, '', ''],
  ['', 0, 0, 0, 0, '', 'aadhaar'],
])('%s with %i children: %s on the mobile, %s own and %s dependent on the Aadhaar of "%s" fails "%s"', (...row) => {
  const [type, no_of_child, count, self, dependent, holder, failed, aadhaar_flag] = row;
  const results = {
    mobile_check: { count },
    aadhaar_check: { data: { count: { self, dependent }, self_details: { beneficiary_type: holder } } },
  };
  expect(failedChecks({ beneficiary_type: type, no_of_child, aadhaar_flag, ...results } as RegistrationDraft).join()).toBe(failed);
});

const PASS = { code: 20001, data: { count: 0 } };

test.each([
  [{ code: 30011 }, PASS, 'duplicate409'],
  [{ status_code: 409 }, { code: 30024 }, 'duplicate409'],
  [{ code: 30011 }, { status_code: 500 }, 'somethingWrong500'],
  [PASS, { status_code: 200, code: 20002 }, 'other'],
])('a check answered %j and then one answered %j are the fault %s', async (first, second, fault) => {
  for (const data of [first, second]) jest.mocked(postSealed).mockResolvedValueOnce({ data } as any);
  expect(await runChecks({ beneficiary_type: 'pregnant_woman' })).toEqual({ type: 'fault', fault });
});

test('without Aadhaar the mobile number alone decides', async () => {
  jest
    .mocked(postSealed)
    .mockReset()
    .mockResolvedValue({ data: PASS } as any);
  const checked = await runChecks({ beneficiary_type: 'pregnant_woman', non_aadhaar: true });
  expect(postSealed).toHaveBeenCalledTimes(1);
  expect(checked.type === 'answered' && failedChecks({ beneficiary_type: 'pregnant_woman', ...checked.results })).toEqual([]);
});

test.each([
  ['~?status=Success&status_message=Successfully+verified', 'success', 'success'],
  ['https://elsewhere.example/?status=Success', 'success', 'success'],
  ['https://elsewhere.example/?m=Aadhaar+not+matched&status=Success', 'mismatch', 'mismatch'],
  ['~?status=Failed&status_message=Aadhar+not+matched', 'mismatch', 'mismatch'],
  ['https://elsewhere.example/?m=Aadhar+not+matched', undefined, undefined],
  ['~?status=Failed&status_message=eKYC%20not%20completed', 'notCompleted', 'notCompleted'],
  ['~?status=Failed&status_message=eKYC+photo+not+available', 'other', 'other'],
  ['~?status=Failed&status_message=GENDER+MISMATCH', 'ageOrGender', 'nomineeGender'],
  ['~?status=Failed&status_message=AGE+OUT+OF+RANGE', 'ageOrGender', 'nomineeAge'],
  ['~?status=Failed&status_message=Something+went+wrong.+Please+try+again.+verifier+not+matched', 'other', 'nomineeGender'],
  ['~?status=Failed', 'other', 'other'],
  ['~?status=Failed&status_message=user+cancelled', 'cancelled', 'cancelled'],
  [appConfig.LOCKER_CANCEL_PAGE, 'cancelled', 'cancelled'],
])('the eKYC address %s is %s for a registration and %s for a nominee', (address, ...ends) => {
  const endOn = (road: 'registration' | 'nominee') => {
    const outcome = ekycOutcome(address.replace('~', `${appConfig.API_URL_new_reg}beneficiary/${road}/ekyc/redirect`), EKYC_RULES[road]);
    return outcome?.end === 'failed' ? errorKindOnRoad(road, outcome.reason) : outcome?.end;
  };
  expect([endOn('registration'), endOn('nominee')]).toEqual(ends);
});

test.each([
  ['children_0m_6m', 'M', undefined, 'LactatingWomanNew'],
  ['children_0m_6m', 'M', 'pregnant_woman', 'Children_0m_6m_New'],
  ['children_0m_6m', 'M', 'lactating_mother', 'Children_0m_6m_New'],
  ['children_0m_6m', 'F', undefined, 'Children_0m_6m_New'],
  ['children_0m_6m', 'G', undefined, 'Children_0m_6m_New'],
  ['children_3y_6y', 'M', undefined, 'Childrend_3y_6y_New'],
  ['orphan', undefined, undefined, undefined],
])('after the match %s on the Aadhaar of %s, registered as %s, gets %s', (beneficiary_type, aadhaar_flag, holder, form) => {
  const draft = { beneficiary_type, aadhaar_flag, aadhaar_check: { data: { self_details: { beneficiary_type: holder } } } };
  expect(formAfterMatch(draft as RegistrationDraft)).toBe(form);
});

test.each([
  ['Adolescent_girl', 'Home', 'identity'],
  ['LactatingWoman', 'More', 'childCount'],
  ['Childrend_6m_3y', 'Beneficiaries', 'parent'],
  ['Childrend_6m_3y', 'More', 'identity'],
  ['Orphan', 'Home', undefined],
] as const)('the instructions for %s, opened from %s, lead to %s', (screenName, keyName, step) =>
  expect(firstStepOf({ screenName, keyName })).toBe(step),
);

test.each([
  [aadhaarFault, '100005000018', undefined],
  [aadhaarFault, '100005000019', 'Please enter a valid 12-digit Aadhaar number'],
  [mobileFault, '', 'This field is required'],
  [mobileFault, '5', 'Number should start from 9, 8, 7 or 6'],
  [mobileFault, '98765', 'Please enter a valid 10-digit Mobile number'],
])('%p says of "%s": %s', (faultOf, number, fault) => expect(faultOf(number)).toBe(fault));

test.each([
  [{ dob: '2002-04-15' }, '24 years 3 months'],
  [{ dob: '2002-06-15' }, '24 years 1 month'],
  [{ dob: '2025-07-15' }, '1 year'],
  [{ dob: null, yob: 2000 }, '26 years 6 months'],
  [{}, ''],
])('a mother born %j is "%s"', (holder, age) => expect(holderAge(holder, dayjs('2026-07-15'))).toBe(age));
