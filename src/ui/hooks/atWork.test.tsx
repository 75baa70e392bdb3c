import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from 'react-native';
import { ChoiceRow } from '../choices';
import { SearchField } from '../search';
import { CustomTextInput } from '../text';
import { AtWork, OwnEntries, useSubmit } from '.';

const saves: (() => void)[] = [];
const save = () => new Promise<void>((_, reject) => saves.push(() => reject(new Error('No'))));

function Entries({ name, holdsNothing = false }: { name: string; holdsNothing?: boolean }) {
  const [text, setText] = useState('');
  const [isChosen, setChosen] = useState(false);
  const { submit } = useSubmit(save, { savesNothing: true, holdsNothing, onFault: () => undefined });
  return (
    <>
      <CustomTextInput accessibilityLabel={`${name} text`} value={text} onChangeText={setText} />
      <ChoiceRow text={name} isChosen={isChosen} onChoose={() => setChosen(!isChosen)} />
      <Button title={`SEND ${name}`} onPress={() => void submit()} />
    </>
  );
}

const held = (name: string) => [
  screen.getByLabelText(`${name} text`).props.value,
  screen.getByRole('radio', { name }).props.accessibilityState.checked,
];
function takesEntries(name: string): boolean {
  const [text, isChosen] = held(name);
  fireEvent.changeText(screen.getByLabelText(`${name} text`), `${text}x`);
  fireEvent.press(screen.getByRole('radio', { name }));
  const changed = held(name);
  expect(changed[0] !== text).toBe(changed[1] !== isChosen);
  return changed[0] !== text;
}
const send = (name: string) => act(async () => void fireEvent.press(screen.getByText(`SEND ${name}`)));

test('entries rest while they are sent; what asks for a code meanwhile takes it, and rests while that is sent', async () => {
  const view = (hasSheet: boolean) => (
    <AtWork>
      <Entries name="FORM" />
      {hasSheet && (
        <OwnEntries>
          <Entries name="CODE" />
        </OwnEntries>
      )}
    </AtWork>
  );
  const { rerender } = render(view(false));
  expect(takesEntries('FORM')).toBe(true);
  await send('FORM');
  rerender(view(true));
  expect([takesEntries('FORM'), takesEntries('CODE')]).toEqual([false, true]);
  await send('CODE');
  expect(takesEntries('CODE')).toBe(false);
  await act(async () => saves[1]());
  expect([takesEntries('FORM'), takesEntries('CODE')]).toEqual([false, true]);
  await act(async () => saves[0]());
  expect([takesEntries('FORM'), takesEntries('CODE')]).toEqual([true, true]);
});

test('a list can be searched while entries on its screen are sent', async () => {
  const search = jest.fn();
  const view = (
    <>
      <Entries name="FORM" />
      <SearchField text="" onChange={search} />
    </>
  );
  render(view, { wrapper: AtWork });
  await send('FORM');
  expect(takesEntries('FORM')).toBe(false);
  fireEvent.changeText(screen.getByLabelText('Search'), 'Munni');
  expect(search).toHaveBeenCalledWith('Munni');
});

test('entries go on while something is sent that holds none of them', async () => {
  render(<Entries name="LIST" holdsNothing />, { wrapper: AtWork });
  await send('LIST');
  expect(takesEntries('LIST')).toBe(true);
});
