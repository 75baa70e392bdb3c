import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native';
import { KeyboardRoom } from './KeyboardRoom';

test('the content ends above the keyboard, and above the navigation bar before and after it', async () => {
  render(
    <KeyboardRoom foot={48}>
      <Text>Content</Text>
    </KeyboardRoom>,
  );
  /** The room that is left free below the content. */
  const free = () => {
    const room = screen.root;
    const foot = room.children[1];
    const { paddingBottom } = StyleSheet.flatten(room.props.style);
    return paddingBottom + (typeof foot === 'object' ? foot.props.style.height : 0);
  };
  /** The phone tells where the visible part of the window ends; once the keyboard has gone, how high that part is. */
  const keyboard = (event: string, screenY: number) =>
    act(async () => void DeviceEventEmitter.emit(event, { endCoordinates: { screenX: 0, screenY, width: 360, height: 0 } }));

  fireEvent(screen.root, 'layout', { persist() {}, nativeEvent: { layout: { x: 0, y: 24, width: 360, height: 776 } } });
  expect(free()).toBe(48);
  await keyboard('keyboardDidShow', 500);
  await waitFor(() => expect(free()).toBe(300));
  await keyboard('keyboardDidHide', 728);
  await waitFor(() => expect(free()).toBe(48));
});
