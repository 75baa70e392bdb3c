/*
 * Puts a component that counts its mounts in place of the web view. A page that begins anew thus
 * shows as one more call of `mockOpened`.
 */
import { act, render } from '@testing-library/react-native';
import * as mockReact from 'react';
import { AppState } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { LastingWebView } from './lastingWebView';

const mockOpened = jest.fn();
let mockEnd: () => void;
jest.mock('react-native-webview', () => ({
  WebView: function Page({ onRenderProcessGone }: WebViewProps) {
    mockEnd = onRenderProcessGone as () => void;
    // The empty list makes this run once for each mount, not for each render.
    mockReact.useEffect(() => void mockOpened(), []);
    return null;
  },
}));

test('a page that the phone has ended begins anew, in the background only once the worker is back', () => {
  render(<LastingWebView source={{ uri: 'https://help' }} />);
  AppState.currentState = 'active';
  act(() => mockEnd());
  expect(mockOpened).toHaveBeenCalledTimes(2);

  AppState.currentState = 'background';
  act(() => mockEnd());
  expect(mockOpened).toHaveBeenCalledTimes(2);
  // Calls the handler that `revive` registered last, since the page must wait for the app's
  // return.
  act(() => jest.mocked(AppState.addEventListener).mock.lastCall![1]('active'));
  expect(mockOpened).toHaveBeenCalledTimes(3);
});
