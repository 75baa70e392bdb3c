import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FailuresOfScreen, useLoad } from './hooks';
import { RowList } from './lists';
import { Screen } from './Screen';

test('a failed load is told until a try succeeds, which asks only for what failed; meanwhile no list is called empty', async () => {
  const failing = () => jest.fn().mockRejectedValueOnce(new Error('Not now.')).mockResolvedValue([]);
  const [rows, counts, quiet] = [failing(), jest.fn().mockResolvedValue([]), failing()];
  function Rows() {
    const { data = [], isBusy } = useLoad<object[]>(rows);
    useLoad(counts);
    useLoad(quiet, { quiet: true });
    return (
      <Screen>
        <RowList rows={data} isBusy={isBusy} row={() => <Text />} empty={<Text>Well Done!</Text>} />
      </Screen>
    );
  }
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <FailuresOfScreen>
        <Rows />
      </FailuresOfScreen>
    </SafeAreaInsetsContext>,
  );
  await screen.findByText('Not now.');
  expect(screen.queryByText('Well Done!')).toBeNull();

  fireEvent.press(screen.getByText('Try again'));
  expect(screen.queryByText('Well Done!')).toBeNull();
  await screen.findByText('Well Done!');
  expect(screen.queryByText('Not now.')).toBeNull();
  expect([rows, counts, quiet].map(({ mock }) => mock.calls.length)).toEqual([2, 1, 1]);
});
