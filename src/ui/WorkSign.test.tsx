import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from 'react-native';
import { AtWork, useLoad, useSubmit } from './hooks';
import { LoaderData } from './loaders';
import { WorkSign } from './WorkSign';

const noEnd = () => new Promise<never>(() => undefined);

function Sheet() {
  const { submit } = useSubmit(noEnd, { savesNothing: true });
  return (
    <>
      <Button title="VERIFY" onPress={() => void submit()} />
      <WorkSign />
    </>
  );
}

function Form() {
  const [asksCode, setAsksCode] = useState(false);
  const { submit } = useSubmit(
    async () => {
      await new Promise(checked => setTimeout(checked, 100));
      setAsksCode(true);
      await noEnd();
    },
    { savesNothing: true },
  );
  return asksCode ? <Sheet /> : <Button title="SUBMIT" onPress={() => void submit()} />;
}

async function pressAndWait(title: string) {
  fireEvent.press(screen.getByText(title));
  await act(() => jest.advanceTimersByTimeAsync(100));
  await act(() => jest.advanceTimersByTimeAsync(1000));
}

beforeEach(() => jest.useFakeTimers());

test("a sheet that asks for a code during a form's save hides its button only while the code is verified", async () => {
  render(<Form />, { wrapper: AtWork });
  await pressAndWait('SUBMIT');
  expect(screen.queryByText('Please wait')).toBeNull();
  await pressAndWait('VERIFY');
  expect(screen.getByText('Please wait')).toBeTruthy();
});

const listWith = (needsCurrent?: () => boolean) =>
  function List() {
    const [load] = useState(() => jest.fn<Promise<string[]>, []>(noEnd).mockResolvedValueOnce([]));
    const { reload } = useLoad(load, { needsCurrent });
    return (
      <>
        <Button title="REFRESH" onPress={() => void reload()} />
        <WorkSign />
      </>
    );
  };

const WithPhoto = () => (
  <>
    <LoaderData />
    <Sheet />
  </>
);

test.each([
  ['VERIFY', 'a save, although a photo was loading before', WithPhoto, 1],
  ['REFRESH', 'the newer list that its buttons need', listWith(() => true), 1],
  ['REFRESH', 'nothing where no button needs it', listWith(), 0],
])('after "%s" a screen says that it waits for %s', async (title, _, Content, signs) => {
  render(<Content />, { wrapper: AtWork });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('Please wait')).toBeNull();
  await pressAndWait(title);
  expect(screen.queryAllByText('Please wait')).toHaveLength(signs);
});
