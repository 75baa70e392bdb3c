import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { progressOn } from '../../core/navigation/openForms';
import { ReasonsSheet } from './ReasonsSheet';
import { REJECTION_REASONS } from './requests';

test('a reason counts as an entry until it is sent, though its sheet lies above the screen', () => {
  const sheet = (isLocked: boolean) => (
    <NavigationRouteContext value={{ key: 'request', name: 'Request' }}>
      <ReasonsSheet visible isLocked={isLocked} onClose={jest.fn()} onContinue={jest.fn()} />
    </NavigationRouteContext>
  );
  const { rerender } = render(sheet(false));
  fireEvent.press(screen.getByText(REJECTION_REASONS[0]));
  expect(progressOn('request')).toBe('filled');
  rerender(sheet(true));
  expect(progressOn('request')).toBeUndefined();
});
