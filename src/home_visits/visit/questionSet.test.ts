import { act, renderHook } from '@testing-library/react-native';
import { useVisitCount } from '../visits';
import { saveAnswers } from './questionSet';

jest.mock('../../core/request', () => ({
  ...jest.requireActual('../../core/request'),
  postSave: async () => ({ error: false, data: {} }),
  postSealed: async () => ({ error: false, data: { data: [{ txn_id: 'HV1' }, { txn_id: 'HV2' }] } }),
}));

test('a completed visit counts at once, wherever the worker is by then', async () => {
  const { result } = renderHook(() => useVisitCount('completed'));
  await act(() => saveAnswers('HV2', {}));
  expect(result.current).toBe(2);
});
