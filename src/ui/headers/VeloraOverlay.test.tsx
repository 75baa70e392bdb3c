import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { appStore } from '../../core/store/appStore';
import { apiInfo } from '../../core/store/userSlice';
import { closeOverlay, followSave, VeloraOverlay } from './VeloraOverlay';

let mockRoad: string | undefined;
jest.mock('../../core/navigation', () => ({ ...jest.requireActual('../../core/navigation'), useStartOfRoad: () => mockRoad }));

test("a save that is still being sent covers no message's screen, and tells its refusal when she returns", () => {
  jest.useFakeTimers();
  const view = () => (
    <Provider store={appStore}>
      <VeloraOverlay />
    </Provider>
  );
  const { rerender } = render(view());
  const goTo = (road?: string) => {
    mockRoad = road;
    rerender(view());
  };
  act(() => void appStore.dispatch(apiInfo({ apicall: true, overLayDisplay: true })));
  expect(screen.queryByLabelText('Loading')).toBeTruthy();
  goTo('Events');
  expect(screen.queryByLabelText('Loading')).toBeNull();
  act(() => {
    appStore.dispatch(apiInfo({ apicall: false, error: true, errorMsg: 'Not now.' }));
    jest.advanceTimersByTime(10_000);
  });
  expect(screen.queryByText('Error: Not now.')).toBeNull();
  goTo();
  expect(screen.queryByText('Error: Not now.')).toBeTruthy();
});

test('a save that was refused before its screen came back to the front is told then', () => {
  jest.useFakeTimers();
  mockRoad = undefined;
  render(
    <Provider store={appStore}>
      <VeloraOverlay />
    </Provider>,
  );
  act(closeOverlay);
  act(() => void appStore.dispatch(apiInfo({ apicall: true })));
  act(() => void appStore.dispatch(apiInfo({ apicall: false, error: true, errorMsg: 'Not now.' })));
  act(followSave);
  act(() => jest.advanceTimersByTime(10_000));
  expect(screen.queryByText('Error: Not now.')).toBeTruthy();
});
