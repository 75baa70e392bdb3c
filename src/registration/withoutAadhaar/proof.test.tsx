import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { uploadForRegistration } from '../../core/photos';
import { showToast } from '../../core/toast';
import { readVector } from '../../identity';
import { rowsMatching, searchText } from '../../ui/search/nameSearch';
import { BeneficiaryNonAadhaarDeclaration } from './BeneficiaryNonAadhaarDeclaration';
import { BeneficiaryProofIdentity } from './BeneficiaryProofIdentity';
import { uploadFace } from './face/savingFace';
import { BY_NAME, cardOf, type RequestRow } from './status/cardData';
import { declare, saveProof } from './steps';

jest.mock('./steps');
jest.mock('../../core/toast');
jest.mock('../../core/photos', () => ({
  pickImage: async () => ({ uri: 'file://paper', fileName: 'paper', fileExtension: 'jpg' }),
  uploadForRegistration: jest.fn(async () => ({ key: '' })),
}));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

type Step = () => unknown;
const press = (text: string) => () => fireEvent.press(screen.getByText(text));
const field = (placeholder: string) => ({
  type: (text: string) => () => fireEvent.changeText(screen.getByPlaceholderText(placeholder), text),
  enter: () => fireEvent(screen.getByPlaceholderText(placeholder), 'focus'),
});
const attach = [() => fireEvent.press(screen.getByLabelText('Upload')), press('Gallery')];

/** Goes through the steps and presses PROCEED. */
async function proceed(page: ReactElement, steps: Step[]) {
  await render(<SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>{page}</SafeAreaInsetsContext>);
  for (const step of [...steps, press('PROCEED')]) {
    await act(async () => void step());
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
}

const enrolment = field('Enter Aadhaar Enrollment Number');
const tick = (place: number) => () => fireEvent.press(screen.getAllByRole('checkbox')[place]);
const enrolled = [tick(0), tick(1), press('Yes'), enrolment.type('1234-5678 901234')];

test.each<[string, Step[], object | undefined]>([
  ['no answer', [tick(0), tick(1)], undefined],
  ['one declaration', [tick(0), press('No')], undefined],
  ['a number without its receipt', enrolled, undefined],
  [
    'a number with its receipt',
    [...enrolled, ...attach],
    { aadhaar_enrollment_number: '12345678901234', receipt: { uri: 'file://paper' } },
  ],
  ['a short number whose mark was lifted', [...enrolled, ...attach, enrolment.type('123'), enrolment.enter], undefined],
  ['"No" after all', [...enrolled, ...attach, press('No')], { aadhaar_enrollment_number: '', receipt: undefined }],
])('the declaration with %s', async (_, steps, sent) => {
  const route = { params: { formValues: { beneficiary_type: 'pregnant_woman' } } };
  await proceed(<BeneficiaryNonAadhaarDeclaration navigation={{} as any} route={route as any} />, steps);
  expect(jest.mocked(declare).mock.calls.map(([declared]) => declared)).toMatchObject(sent ? [sent] : []);
});

const [mobile, number] = [field('Enter mobile number'), field('Enter Identity Number')];
const kind = (text: string | RegExp) => [
  () => fireEvent.press(screen.getByRole('combobox')),
  () => fireEvent.press(screen.getByText(text)),
];
const begun = [mobile.type('9123400001'), ...attach];

test.each<[string, Step[], object | undefined]>([
  [
    'a certificate and no number',
    [...begun, ...kind(/^Identity Certificate/)],
    { identity_proof_name: 'Identity Certificate', identity_proof_number: '' },
  ],
  ['a number after its kind', [...begun, ...kind('Passport'), number.type(' K-12_3.4é')], { identity_proof_number: 'K1234' }],
  ['a kind after its number', [...begun, number.type('K1234'), ...kind('Passport')], undefined],
  ['that number looked at again', [...begun, number.type('K1234'), ...kind('Passport'), number.enter], { identity_proof_name: 'Passport' }],
  ['an empty number whose mark was lifted', [...begun, ...kind('Passport'), number.enter], undefined],
  [
    'a wrong mobile number whose mark was lifted',
    [...begun, ...kind(/^Identity Certificate/), mobile.type('5123400001'), mobile.enter],
    undefined,
  ],
  ['no document', [mobile.type('9123400001'), ...kind(/^Identity Certificate/)], undefined],
])('the proof with %s', async (_, steps, sent) => {
  await proceed(<BeneficiaryProofIdentity />, steps);
  expect(jest.mocked(saveProof).mock.calls.map(([proof]) => proof)).toMatchObject(sent ? [sent] : []);
});

test('who leaves the proof while it is being sent, and has to enter it anew, is not told that it was saved', async () => {
  let answer = () => {};
  jest.mocked(saveProof).mockReturnValueOnce(new Promise(resolve => (answer = () => resolve({}))));
  await proceed(<BeneficiaryProofIdentity />, [...begun, ...kind(/^Identity Certificate/)]);
  screen.unmount();
  await act(async () => answer());
  expect(showToast).not.toHaveBeenCalled();
});

test('the vector that is uploaded can be read again', async () => {
  const vector = Array.from({ length: 1024 }, (_, at) => (at - 500) / 7);
  await uploadFace({ photo: '', vector });
  const [[{ base64 }]] = jest.mocked(uploadForRegistration).mock.calls as any;
  expect(readVector(atob(base64))).toEqual(vector);
});

test.each<[RequestRow, object]>([
  [{}, { documents: [], persons: [{ name: '-', type: '', lines: [] }], status: 'PENDING', date: '', message: '' }],
  [
    { aadhaar_enrollment_number: '12345678901234', identity_proof_name: ' ', identity_proof_number: ' AB12 ' },
    {
      documents: [
        ['Aadhaar Enrolment No', 'XXXXXXXXXX1234'],
        ['Proof of Identity', 'AB12'],
      ],
    },
  ],
  [
    { identity_proof_name: 'Identity Certificate', created_at: 'soon' },
    { documents: [['Identity Certificate', '-']], date: '' },
  ],
  [
    {
      beneficiary_type: 'lactating_mother',
      husband_name: 'Hari ',
      mother_name: 'Bindu',
      dob: '2001-12-31',
      children_details: [{ gender: 'M' }, { dob: '1.7.2026' }],
    },
    {
      persons: [
        {
          lines: [
            ['Husband Name', 'Hari'],
            ['Date of Birth', '31/12/2001'],
          ],
        },
        { type: 'children_0m_6m', lines: [['Gender', 'Male']] },
        { lines: [['Date of Birth', '1.7.2026']] },
      ],
    },
  ],
  [{ beneficiary_type: 'children_6m_3y', mother_name: 'Bindu' }, { persons: [{ type: '', lines: [['Mother Name', 'Bindu']] }] }],
  [
    { status: 'REJECTED', created_at: '2026-07-01 09:00:00', status_updated_at: '2026-07-03 09:00:00', reason_of_rejection: ' Invalid ' },
    { date: '03/07/2026', message: 'Invalid' },
  ],
])('the card of %j', (row, card) => expect(cardOf(row)).toMatchObject(card));

test.each([
  ['  NIT', ['Anita Devi', 'Sunita']],
  ['nita ', ['Anita Devi']],
  ["d'", ["K. D'Souza"]],
  ['nit1', ['Anita Devi', 'Sunita']],
  ['अनीता', ['Anita Devi', 'Sunita', "K. D'Souza"]],
])('a search for "%s"', (typed, found) => {
  const rows = ['Anita Devi', 'Sunita', "K. D'Souza"].map(name => ({ name }));
  expect(rowsMatching(rows, searchText(typed, BY_NAME), BY_NAME).map(({ name }) => name)).toEqual(found);
});
