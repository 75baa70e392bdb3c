import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { ALL_BUT_LETTERS_AND_DIGITS, SearchList, useNameSearch, type SearchRule } from '.';
import { CountedTabs } from '../containers';
import { useLoad } from '../hooks';
import { CustomText } from '../text';

const ROWS = [{ name: 'Rani Devi', pin: 4711 }, { name: "Mee'ra", pin: 815 }, { pin: 1 }];
type Row = (typeof ROWS)[number];

test.each<[string | string[], SearchRule<Row>, string, number[]]>([
  ['  RA', {}, 'RA', [4711, 815]],
  ['ni ', {}, 'ni ', [4711]],
  ["5 Mee'ra, 98", {}, 'Meera', [815]],
  [['rani ', '.', 'd'], {}, 'rani d', [4711]],
  ['mee5', { refused: null }, 'mee5', []],
  ['71', { fields: ['name', 'pin'], refused: ALL_BUT_LETTERS_AND_DIGITS }, '71', [4711]],
])('typing %j under %j leaves %j in the field and shows %j', (typed, rule, text, pins) => {
  const { result } = renderHook(() => useNameSearch(ROWS, rule));
  for (const piece of [typed].flat()) act(() => result.current.onChange(result.current.text + piece));
  expect([result.current.text, result.current.shown.map(row => row.pin)]).toEqual([text, pins]);
});

test('a name that was typed before the list has come narrows it, and each later one', () => {
  const { result, rerender } = renderHook((rows?: Row[]) => useNameSearch(rows), { initialProps: undefined });
  act(() => result.current.onChange('mee'));
  const shownOf = (rows: Row[]) => (rerender(rows), result.current.shown.map(row => row.pin));
  expect([shownOf(ROWS), shownOf([...ROWS])]).toEqual([[815], [815]]);
});

test('a tab loads, and empties its search, each time it is chosen and not before', async () => {
  const asked: string[] = [];
  function Scene({ name }: { name: string }) {
    const { data } = useLoad(async () => (asked.push(name), []));
    return <SearchList rows={data} search={{ clearsOnFocus: true }} row={() => <></>} empty={<CustomText>No {name}</CustomText>} />;
  }
  const Tabs = () => (
    <CountedTabs first="DONE" tabs={['DUE', 'DONE', 'MISSED'].map(name => ({ name, count: 0, scene: <Scene name={name} /> }))} />
  );
  const Stack = createNativeStackNavigator();
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Tabs" component={Tabs} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const turnTo = async (name: string) => {
    await act(async () => fireEvent.press(screen.getByText(name)));
    await screen.findByText(`No ${name}`);
  };

  await screen.findByText('No DONE');
  fireEvent.changeText(screen.getByLabelText('Search'), 'ra');
  await turnTo('DUE');
  await turnTo('DONE');
  expect(asked).toEqual(['DONE', 'DUE', 'DONE']);
  expect(screen.getByLabelText('Search')).toHaveDisplayValue('');
});
