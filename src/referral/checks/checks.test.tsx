import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { postSealed } from '../../core/request';
import { AtWork } from '../../ui/hooks';
import type { Answers } from './answers';
import { AppetiteTest } from './AppetiteTest';
import { ReferralAdditionalInfo } from './ReferralAdditionalInfo';

jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({ whileListsChange: (_: unknown, save: () => unknown) => save() }));

const radio = (name: string) => screen.getByRole('radio', { name });

test.each<[Answers, ComponentType<any>, string, string[]]>([
  [{ appetite_test: 'refused' }, AppetiteTest, 'PROCEED', ['Poor Appetite', 'REFUSED', 'Good Appetite']],
  [{ medical_condition: 'Yes' }, ReferralAdditionalInfo, 'SUBMIT', ['No', 'Yes', 'Not Known']],
])('%j is sent as it was chosen just before the press, and rests meanwhile', async (sent, Check, button, [before, last, later]) => {
  jest
    .mocked(postSealed)
    .mockReset()
    .mockReturnValue(new Promise(() => undefined));
  const params = { theProfileData: { id: button } };
  await render(<Check route={{ params }} />, { wrapper: AtWork });
  await fireEvent.press(radio(before));
  await act(async () => {
    void fireEvent.press(radio(last));
    void fireEvent.press(screen.getByText(button));
  });
  await fireEvent.press(radio(later));
  expect(radio(last)).toBeChecked();
  expect(jest.mocked(postSealed).mock.calls.map(([, body]) => body)).toEqual([expect.objectContaining(sent)]);
});
