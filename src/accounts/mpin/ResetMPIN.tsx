import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { object } from 'yup';
import { createFormSchema, faultsOf } from '../../core/forms/schema';
import type { ScreenProps } from '../../core/navigation';
import { Api, postSealed } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { showTimedMessage } from '../../core/timedMessage';
import { VeloraButton } from '../../ui/buttons';
import { PinInput, type PinValue } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { Screen } from '../../ui/Screen';
import { LogoutSync } from '../LogoutSync';
import { recordsWait } from '../recordsWait';
import { resetMpinForm } from './resetMpinForm';

const [{ heading, form_fields: fields }] = resetMpinForm;
const schema = object(createFormSchema(fields));

/** By the name of the field. */
type Faults = Partial<Record<string, string>>;

/** Asks for the new MPIN; the faults that the back end finds, or undefined when it is changed. */
async function changeMpin(mpins: Record<string, string>): Promise<Faults | undefined> {
  const { error, data, errors } = await postSealed(Api.APP_MPIN_RESET, mpins);
  if (!error) return undefined;
  const named = Object.entries<{ message: string }>(errors ?? {}).map(([name, { message }]) => [name, message]);
  return named.length > 0 ? Object.fromEntries(named) : { current_mpin: data.message || 'Something went wrong' };
}

/** Signs out on this phone only: the session at the identity provider goes on. */
async function leaveWithNewMpin(): Promise<void> {
  await showTimedMessage('Reset MPIN Successfully');
  const { error } = await postSealed(Api.LOGOUT, null, { lang: 'en' });
  if (!error) await resetUser();
}

/** Changes the MPIN of the worker who is signed in, who then signs in anew with it. */
export function ResetMPIN({ navigation }: ScreenProps<'ResetMPIN'>) {
  const [typed, setTyped] = useState<Record<string, PinValue>>({});
  const [wasPressed, setPressed] = useState(false);
  const [refused, setRefused] = useState<Faults>();
  const [isSubmitting, setSubmitting] = useState(false);
  const [mustWait, setMustWait] = useState(false);

  const mpins = Object.fromEntries(fields.map(({ name }) => [name, (typed[name] ?? []).join('')]));
  const isEmpty = Object.values(mpins).every(mpin => mpin === '');
  const faults = faultsOf(schema, mpins);
  const shown = refused ?? (wasPressed ? faults : {});

  const change = (name: string, value: PinValue) => {
    setTyped({ ...typed, [name]: value });
    setRefused(undefined);
  };

  const submit = async () => {
    setPressed(true);
    if (Object.keys(faults).length > 0) return;
    setSubmitting(true);
    // A changed MPIN signs out, and that empties the phone.
    if (await recordsWait()) {
      setMustWait(true);
      setSubmitting(false);
      return;
    }
    const refusal = await changeMpin(mpins);
    setRefused(refusal);
    if (refusal) setSubmitting(false);
    else await leaveWithNewMpin();
  };

  return (
    <Screen>
      <Header title={heading!} hasBackButton />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        {fields.map(({ name, label }) => (
          <PinInput
            key={name}
            label={label!}
            value={typed[name] ?? []}
            setPinInput={value => change(name, value)}
            errorMessage={shown[name]}
            blurDisable
          />
        ))}
        <VeloraButton
          text="RESET MPIN"
          isDisable={isEmpty || isSubmitting}
          onPress={() => void submit()}
          customStyle={styles.button}
        />
      </ScrollView>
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

const styles = StyleSheet.create({
  form: { gap: 24, padding: 24 },
  button: { marginHorizontal: 0, marginTop: 8 },
});
