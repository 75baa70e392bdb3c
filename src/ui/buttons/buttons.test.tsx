/*
 * Checks when the buttons let a press through. The first table counts the presses that arrive
 * under different ways of disabling. The second puts four kinds of button on a small page and
 * presses a choice and the button in one go, to see that the button acts on the new choice.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ComponentType } from 'react';
import { ChoiceRow, DialogButtons } from '../choices';
import { Button } from './Button';
import { IconButton } from './IconButton';
import { VeloraButton } from './VeloraButton';

// The last entry of each row is how many calls one press must cause.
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

/**
 * The common props through which the second table drives every button; the two adapters below
 * translate them.
 */
type Press = ComponentType<{ text: string; onPress: () => void; isDisable: boolean }>;
const OfDialog: Press = ({ isDisable, ...button }) => <DialogButtons buttons={[{ ...button, disabled: isDisable }]} />;
const OfIcon: Press = ({ text, isDisable, onPress }) => <IconButton icon="magnify" label={text} disabled={isDisable} onPress={onPress} />;

test.each<[string, Press]>([
  ['general', VeloraButton],
  ['full-width', Button],
  ["dialog's", OfDialog],
  ["sign's", OfIcon],
])('the %s button hands on what was entered just before its press, though nothing was drawn between', async (_, Widget) => {
  // Lies outside the page, so it gathers calls across drawings.
  const handedOn: string[] = [];
  function Page() {
    const [answer, setAnswer] = useState('Yes');
    return (
      <>
        {['Yes', 'No', ''].map(text => (
          <ChoiceRow key={text} text={text || 'None'} isChosen={answer === text} onChoose={() => setAnswer(text)} />
        ))}
        <Widget text="ok" isDisable={!answer} onPress={() => handedOn.push(answer)} />
      </>
    );
  }
  await render(<Page />);
  // Both presses share one act and neither is awaited, so the page isn't drawn again between them.
  const press = (choice: string) =>
    act(async () => {
      void fireEvent.press(screen.getByRole('radio', { name: choice }));
      void fireEvent.press(screen.getByRole('button', { name: /ok/i }));
    });
  await press('No');
  // This choice empties the answer, which disables the button. It was still enabled when last
  // drawn, yet the press must add nothing to the list.
  await press('None');
  expect(handedOn).toEqual(['No']);
});
