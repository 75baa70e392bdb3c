import { fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from './Button';
import { VeloraButton } from './VeloraButton';

test.each([
  ['isDisable blocks the general button', VeloraButton, { isDisable: true }, 0],
  ["a caller's own disabled wins over isDisable", VeloraButton, { isDisable: true, disabled: false }, 1],
  ['disabled alone blocks it, too', VeloraButton, { disabled: true }, 0],
  ['isDisable blocks the full-width button', Button, { isDisable: true }, 0],
])('%s', async (_, Widget, inputs, presses) => {
  const onPress = jest.fn();
  await render(<Widget text="ok" onPress={onPress} {...inputs} />);
  await fireEvent.press(screen.getByRole('button', { name: /ok/i }));
  expect(onPress).toHaveBeenCalledTimes(presses);
});
