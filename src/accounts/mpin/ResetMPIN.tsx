import { useState } from 'react';
import { exactLength, field, REQUIRED } from '../../core/forms/build';
import type { ScreenProps } from '../../core/navigation';
import { Api, postSealed, SOMETHING_WRONG } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { showTimedMessage } from '../../core/timedMessage';
import { FormFields, FormPage, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { Screen } from '../../ui/Screen';
import { LogoutSync } from '../LogoutSync';
import { recordsWait } from '../recordsWait';
import { tellOfChange } from './lostChange';

const mpin = (name: string, label: string) => field('mpin', name, label, { validations: [REQUIRED, exactLength(4, 'numbers')] });
const fields = [mpin('current_mpin', 'Current MPIN'), mpin('new_mpin', 'New MPIN'), mpin('confirm_new_mpin', 'Confirm New MPIN')];

/** By the name of the field. */
type Faults = Partial<Record<string, string>>;

/** Asks for the new MPIN; the faults that the back end finds, or undefined when it is changed. */
async function changeMpin(mpins: FormValues): Promise<Faults | undefined> {
  const reply = await postSealed(Api.APP_MPIN_RESET, mpins);
  if (!reply.error) return undefined;
  const named = Object.entries<{ message: string }>(reply.errors ?? {}).map(([name, { message }]) => [name, message]);
  const faults: Faults = named.length > 0 ? Object.fromEntries(named) : { current_mpin: reply.data.message || SOMETHING_WRONG };
  return faults.current_mpin ? { ...faults, current_mpin: tellOfChange(reply, faults.current_mpin) } : faults;
}

/** Only the back end's consent signs out. */
async function leaveWithNewMpin(): Promise<void> {
  await showTimedMessage('Reset MPIN Successfully');
  const { error } = await postSealed(Api.LOGOUT, null, { lang: 'en' });
  if (!error) await resetUser();
}

/** Changes the MPIN of the worker who is signed in, who then signs in anew with it. */
export function ResetMPIN({ navigation }: ScreenProps<'ResetMPIN'>) {
  const [mustWait, setMustWait] = useState(false);

  const form = useForm({
    fields,
    async onSubmit(mpins, { refuse }) {
      // A changed MPIN signs out, and that empties the phone.
      if (await recordsWait()) {
        setMustWait(true);
        return false;
      }
      const refusal = await changeMpin(mpins);
      if (!refusal) return leaveWithNewMpin();
      refuse(refusal);
      return false;
    },
  });

  return (
    <Screen>
      <Header title="RESET MPIN" hasBackButton />
      <FormPage>
        <FormFields form={form} />
        <SubmitButton form={form} text="RESET MPIN" />
      </FormPage>
      {mustWait && (
        <LogoutSync
          onClose={() => setMustWait(false)}
          onShowRecords={() => {
            setMustWait(false);
            navigation.navigate('DataSync');
          }}
        />
      )}
    </Screen>
  );
}
