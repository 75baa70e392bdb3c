import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { appNavigation } from '../core/navigation';
import { NetworkErrorCode } from '../core/envelope';
import { network } from '../core/network';
import { NOT_OFFLINE } from '../core/offline';
import { Api, postSealed, savesUnderWay } from '../core/request';
import type { UserSession } from '../core/session';
import { appStore } from '../core/store/appStore';
import { singleDispatch } from '../core/store/contextStore';
import { showError, showToast } from '../core/toast';
import { systemAlert } from '../platform/alert';
import { askHandlers } from '../platform/backHandlers';
import { askForList, beneficiaryFromBackEnd } from '../storage/cache/lists';
import { addBeneficiary } from '../storage/registrations/queue';
import { setChildrenDetails } from './childrenSlice';
import { registrationDraft, type RegistrationDraft } from './draft';
import { GuidedForm } from './guided/GuidedForm';
import { DRAFTS } from './guided/sampleDrafts';
import { CategoryForm } from './onePage/CategoryForm';

jest.mock('../core/request/calls', () => ({ ...jest.requireActual('../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../core/toast', () => ({ ...jest.requireActual('../core/toast'), showError: jest.fn(), showToast: jest.fn() }));
jest.mock('../core/store/appStore', () => ({
  ...jest.requireActual('../core/store/appStore'),
  appStore: require('@reduxjs/toolkit').configureStore({ reducer: { childrenDetails: require('./childrenSlice').childrenSlice.reducer } }),
}));
jest.mock('../identity', () => ({}));
jest.mock('../platform/alert');
jest.mock('../platform/analytics', () => ({ logEvent: jest.fn() }));
jest.mock('../storage/cache/lists', () => ({
  askForList: jest.fn(),
  useList: (type: string) => ({ list: mockLists[type] }),
  beneficiaryFromBackEnd: jest.fn(),
  refreshPerson: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../storage/registrations/queue', () => ({ addBeneficiary: jest.fn() }));
jest.mock('../ui/headers', () => {
  const { Text } = require('react-native');
  const Header = ({ backHandler }: { backHandler?: () => void }) => <Text onPress={backHandler}>Back</Text>;
  return { Header, HeaderNew: Header };
});

let mockLists: Record<string, object[]> = {};
const moves: unknown[] = [];
const wait = (ms = 100) => act(() => jest.advanceTimersByTimeAsync(ms));
const type = (label: string, text: string) => act(async () => fireEvent.changeText(screen.getByLabelText(label), text));
async function press(...texts: string[]) {
  for (const text of texts) {
    fireEvent.press(screen.getAllByText(text)[0]);
    await wait();
  }
}

async function open(Form: ComponentType<any>, name: string, params = {}) {
  render(
    <Provider store={appStore}>
      <Form navigation={appNavigation} route={{ name, params }} />
    </Provider>,
  );
  await wait();
}

function openGuided(route: string, draft: RegistrationDraft) {
  jest.spyOn(registrationDraft, 'read').mockResolvedValue(draft);
  return open(GuidedForm, route);
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date('2026-07-15T10:00:00') });
  singleDispatch.setUserData({ id: 5, awc_id: 12 } as UserSession);
  network.set(true);
  jest.mocked(postSealed).mockResolvedValue({ error: false, data: { status_code: 200 } } as any);
  moves.length = 0;
  for (const move of ['navigate', 'goToTab', 'goToList'] as const) {
    jest.spyOn(appNavigation, move).mockImplementation((...[to]: unknown[]) => void moves.push(to));
  }
  jest.spyOn(appNavigation, 'goBack').mockImplementation(() => void moves.push('one back'));
});

describe('a form on one page', () => {
  const girl = {
    ...{ name: 'Rani', father_name: 'Ram', mother_name: 'Sita', dob: '2010-06-02', aadhar_number: '100000009999' },
    ...{ mobile: '9876500001', category: 'SC', resident_type: 'Permanent' },
  };

  test('tells of success only after the write, and its buttons wait until they are seen', async () => {
    await open(CategoryForm, 'Adolescent_girl', { beneficiary: girl });
    await type('Name of Adolescent Girl', 'Rani Devi');
    jest.mocked(addBeneficiary).mockRejectedValueOnce(new Error('Disk full')).mockResolvedValue();
    await press('SUBMIT');
    expect(showError).toHaveBeenCalledWith('Unable to save');
    expect(screen.queryByText('Success!')).toBeNull();

    await press('SUBMIT', 'Go To Home');
    expect(moves).toEqual([]);
    await wait(1000);
    await press('Go To Home', 'SUBMIT');
    expect(moves).toEqual(['Home']);
    expect(jest.mocked(addBeneficiary).mock.calls).toMatchObject(Array(2).fill([{ name: 'Rani Devi' }, 'Adolescent_girl']));
  });

  test('is told of by her name when a message has led away during the write', async () => {
    let endWrite = () => {};
    jest.mocked(addBeneficiary).mockReturnValue(new Promise(resolve => (endWrite = resolve)));
    await open(CategoryForm, 'Adolescent_girl', { beneficiary: girl });
    await type('Name of Adolescent Girl', 'Munni');
    await press('SUBMIT');
    screen.unmount();
    endWrite();
    await wait();
    expect(showToast).toHaveBeenCalledWith(
      expect.objectContaining({ type: 'success', text: expect.stringMatching(/^Munni: Record Creation in progress/) }),
    );
  });

  test('sends the correction of somebody deceased only after "Ok", and only online', async () => {
    const submitAnd = async (answer: string) => {
      await press('SUBMIT');
      jest.mocked(systemAlert).mock.lastCall![2]!.find(({ text }) => text === answer)!.onPress!();
      await wait();
    };
    await open(CategoryForm, 'Adolescent_girl', { beneficiary: { ...girl, id: 7, decease: 1 } });
    await type('Name of Adolescent Girl', 'Rani Devi');
    await submitAnd('Cancel');
    network.set(false);
    await submitAnd('Ok');
    expect(systemAlert).toHaveBeenLastCalledWith(NOT_OFFLINE);
    expect(postSealed).not.toHaveBeenCalled();

    network.set(true);
    await submitAnd('Ok');
    await wait(4000);
    expect(jest.mocked(postSealed).mock.calls).toMatchObject([[Api.BENEFICIARY, { b_id: 7, name: 'Rani Devi' }, {}]]);
    expect(moves).toEqual(['Adolescent_girl']);
  });

  test.each([
    ['is under way', false],
    ['has ended, and isn’t on the phone yet', true],
  ])('keeps what another correction has changed that %s when it is opened', async (_, hasEnded) => {
    const accepted = { error: false, data: { status_code: 200 } };
    let answerFirst = () => {};
    let stored = { ...girl, id: 7 };
    jest.mocked(beneficiaryFromBackEnd).mockImplementation(async () => stored);
    jest.mocked(postSealed).mockImplementation((_, body) => {
      const isFirst = stored.name === girl.name;
      stored = { ...stored, ...(body as object) };
      return new Promise<any>(resolve => {
        if (isFirst) answerFirst = () => resolve(accepted);
        else resolve(accepted);
      });
    });
    for (const [label, text] of [
      ['Name of Adolescent Girl', 'Rani Devi'],
      ['Name of the Father/Guardian', 'Ramesh'],
    ]) {
      await open(CategoryForm, 'Adolescent_girl', { beneficiary: { ...girl, id: 7 } });
      await type(label, text);
      await press('SUBMIT');
      screen.unmount();
      if (hasEnded) answerFirst();
      await wait();
    }
    answerFirst();
    await wait();
    expect(stored).toMatchObject({ name: 'Rani Devi', father_name: 'Ramesh' });
  });

  test('takes back what had arrived although its answer was lost, when she sets it back', async () => {
    let stored = { ...girl, id: 7 };
    jest.mocked(beneficiaryFromBackEnd).mockImplementation(async () => stored);
    jest.mocked(postSealed).mockImplementation(async (_, body) => {
      const isLost = stored.name === girl.name;
      stored = { ...stored, ...(body as object) };
      return (isLost ? { error: true, data: { status_code: NetworkErrorCode, message: 'No answer' } } : { error: false, data: {} }) as any;
    });
    await open(CategoryForm, 'Adolescent_girl', { beneficiary: { ...girl, id: 7 } });
    await type('Name of Adolescent Girl', 'Rani Devi');
    await type('Name of the Father/Guardian', 'Ramesh');
    await press('SUBMIT');
    expect(showError).toHaveBeenCalledWith('No answer');
    await type('Name of Adolescent Girl', 'Rani');
    await press('SUBMIT');
    expect(stored).toMatchObject({ name: 'Rani', father_name: 'Ramesh' });
  });

  test('sends no correction over a record that can’t be had, and keeps its entries', async () => {
    jest.mocked(beneficiaryFromBackEnd).mockRejectedValueOnce(new Error('Network is not reachable.'));
    await open(CategoryForm, 'Adolescent_girl', { beneficiary: { ...girl, id: 7 } });
    await type('Name of Adolescent Girl', 'Rani Devi');
    await press('SUBMIT');
    expect(showError).toHaveBeenCalledWith('Network is not reachable.');
    expect(postSealed).not.toHaveBeenCalled();
    expect(screen.getByDisplayValue('Rani Devi')).toBeTruthy();
  });

  test('in a migration locks what the mother’s record brought, and nothing that is typed', async () => {
    const beneficiary = { dob: '2026-07-10', mother_name: 'Sita', aadhar_flag: 'S', aadhar_number: '' };
    await open(CategoryForm, 'Children_0m_6m', { beneficiary, fromMigrationScreen: true });
    await press('Yes');
    const typed = ['Aadhaar Number of Mother', 'Birth Weight Of the Child (kgs)', 'Birth Height of the child (cm)'];
    for (const label of typed) await type(label, '3');

    for (const label of typed) expect(screen.getByLabelText(label)).toBeEnabled();
    for (const label of ['Name of the Mother', 'Date of Birth(Child) 10/07/2026']) expect(screen.getByLabelText(label)).toBeDisabled();
  });
});

describe('a guided form', () => {
  test('keeps its entries when the write fails, and after the next one saves no more', async () => {
    const submit = async () => {
      await press('SUBMIT');
      // She may leave the question for good, and then log out.
      expect(savesUnderWay()).toBeUndefined();
      for (const box of '1234') await type(box, box);
      await press('VERIFY');
      await wait(3000);
    };
    await openGuided('AdolescentGirlNew', DRAFTS.girl);
    await type("Mother's Name", 'Sita');
    await press('Select', 'SC', 'Select', 'Permanent');
    jest.mocked(addBeneficiary).mockRejectedValueOnce(new Error('Disk full')).mockResolvedValue();
    await submit();
    expect(showError).toHaveBeenCalledWith('Unable to save');
    expect(moves).toEqual([]);

    await submit();
    expect(addBeneficiary).toHaveBeenLastCalledWith(expect.objectContaining({ mother_name: 'Sita', category: 'SC' }), 'Adolescent_girl');
    expect(moves).toEqual(['BeneficiaryRegistrationSuccess']);
    expect(screen.getByText('SUBMIT')).toBeDisabled();
  });

  test.each<[string, RegistrationDraft, string, string]>([
    ['PregnantWomenNew', DRAFTS.pregnantWoman, 'one back', 'BeneficiaryHome'],
    ['LactatingWomanNew', DRAFTS.motherOfTwinsWithoutAadhaar, 'one back', 'NewMore'],
    ['Children_0m_6m_New', DRAFTS.childOfFather, 'BeneficiaryHome', 'BeneficiaryHome'],
    ['Childrend_6m_3y_New', {}, 'one back', 'BeneficiaryHome'],
  ])('%s is left by the phone’s back button and by its arrow; only a mother’s arrow forgets children', async (route, draft, ...ways) => {
    const hasChildren = () => appStore.getState().childrenDetails.childrenPayload.length > 0;
    appStore.dispatch(setChildrenDetails({ id: route, name: 'Lav', gender: 'M', dob: '2026-07-01' }));
    await openGuided(route, draft);
    askHandlers();
    expect(hasChildren()).toBe(true);
    await press('Back');
    expect(moves).toEqual(ways);
    expect(hasChildren()).toBe(route !== 'LactatingWomanNew');
  });

  test('the name hint knows whom the phone has by now, each once, and asks for their lists', async () => {
    const moved = { id: 2, name: 'Maharani' };
    mockLists = { pregnant_woman: [{ id: 1, name: 'Rani Devi' }, moved], lactating_mother: [moved] };
    await openGuided('LactatingWomanNew', DRAFTS.motherOfTwinsWithoutAadhaar);
    await type('Name', 'rani');
    expect(screen.getByText('2 existing beneficiary found with similar name')).toBeVisible();
    expect(jest.mocked(askForList).mock.calls.map(([category]) => category)).toEqual([
      'pregnant_woman',
      'lactating_mother',
      'adolescent_girl',
    ]);
  });
});
