import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Api, postSealed } from '../../core/request';
import { singleDispatch } from '../../core/store/contextStore';
import { ShowVisitPopup } from './ShowVisitPopup';

jest.mock('../../core/request', () => {
  const postSealed = jest.fn();
  return { ...jest.requireActual('../../core/request'), postSealed, postSave: (url: string, body: object) => postSealed(url, body) };
});

const sent = { id: 7, beneficiary_id: 70, beneficiary_type: 'pregnant_woman', hv_start_date: '2026-07-01', hv_end_date: '2026-07-31' };
const visit = { ...sent, beneficiary_name: 'Rekha Devi', txn_id: 'HV7', hv_identifier: 'PW_4_6M', visit_number: 1 };

test('a refused confirmation stays open; an accepted one saves today and leads on', async () => {
  jest.useFakeTimers({ now: new Date(2026, 6, 15, 10) });
  singleDispatch.setUserData({ id: 5001, awc_id: 1001 } as any);
  const [onClose, onContinue] = [jest.fn(), jest.fn()];
  const pressYes = (reply: object) => {
    jest.mocked(postSealed).mockResolvedValueOnce(reply as any);
    return act(async () => fireEvent.press(screen.getByText('Yes')));
  };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ShowVisitPopup visit={visit} onClose={onClose} onContinue={onContinue} />
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByText('Did you visit Rekha Devi ?')).toBeTruthy();

  await pressYes({ error: true, data: { message: 'Too late.' }, errors: null });
  expect(screen.getByText('Too late.')).toBeTruthy();
  expect(onClose).not.toHaveBeenCalled();
  expect(screen.queryByText('CONTINUE')).toBeNull();

  await pressYes({ error: false, data: {} });
  expect(postSealed).toHaveBeenLastCalledWith(Api.HOMEVISIT_DUE_SAVE, { ...sent, awc_id: 1001, aww_id: 5001, date: '2026-07-15' });
  expect(onClose).toHaveBeenCalled();
  fireEvent.press(screen.getByText('CONTINUE'));
  expect(onContinue).toHaveBeenCalled();
});
