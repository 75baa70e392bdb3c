import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from 'react-native';
import { AtWork, useSubmit } from './hooks';
import { WorkSign } from './WorkSign';

function Sheet() {
  const { submit } = useSubmit(() => new Promise(() => undefined));
  return (
    <>
      <Button title="VERIFY" onPress={() => void submit()} />
      <WorkSign />
    </>
  );
}

function Form() {
  const [asksCode, setAsksCode] = useState(false);
  const { submit } = useSubmit(async () => {
    await new Promise(checked => setTimeout(checked, 100));
    setAsksCode(true);
    await new Promise(() => undefined);
  });
  return asksCode ? <Sheet /> : <Button title="SUBMIT" onPress={() => void submit()} />;
}

test("a sheet that asks for a code during a form's save hides its button only while the code is verified", async () => {
  jest.useFakeTimers();
  render(<Form />, { wrapper: AtWork });
  const pressAndWait = async (title: string) => {
    fireEvent.press(screen.getByText(title));
    await act(() => jest.advanceTimersByTimeAsync(100));
    await act(() => jest.advanceTimersByTimeAsync(1000));
  };

  await pressAndWait('SUBMIT');
  expect(screen.queryByText('Please wait')).toBeNull();
  await pressAndWait('VERIFY');
  expect(screen.getByText('Please wait')).toBeTruthy();
});
