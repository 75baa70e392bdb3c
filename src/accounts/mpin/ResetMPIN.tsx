import { useRef, useState } from 'react';
import { exactLength, field, REQUIRED } from '../../core/forms/build';
import { useI18n } from '../../core/i18n';
import { mayDropBeneath, useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, eachFormAdds, postSave, postSealed, SOMETHING_WRONG } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { FormFields, FormPage, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useOpenedAt, useSubmit, useTimedMessage } from '../../ui/hooks';
import { RequestLoader } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { LogoutSync } from '../LogoutSync';
import { recordsWait } from '../recordsWait';
import { tellOfChange } from './lostChange';

const mpin = (name: string, label: string) => field('mpin', name, label, { validations: [REQUIRED, exactLength(4, 'numbers')] });
const fields = [mpin('current_mpin', 'Current MPIN'), mpin('new_mpin', 'New MPIN'), mpin('confirm_new_mpin', 'Confirm New MPIN')];

/** By the name of the field. */
type Faults = Partial<Record<string, string>>;

/** Asks for the new MPIN; the faults that the back end finds, or undefined when it is changed. */
async function changeMpin(mpins: FormValues, openedAt: number): Promise<Faults | undefined> {
  // Sent a second time it would be refused: the current MPIN is another one by then.
  const reply = await postSave(Api.APP_MPIN_RESET, mpins, undefined, eachFormAdds(openedAt, 'mpin'));
  if (!reply.error) return undefined;
  const named = Object.entries<{ message: string }>(reply.errors ?? {}).map(([name, { message }]) => [name, message]);
  const faults: Faults = named.length > 0 ? Object.fromEntries(named) : { current_mpin: reply.data.message || SOMETHING_WRONG };
  return faults.current_mpin ? { ...faults, current_mpin: tellOfChange(reply, faults.current_mpin) } : faults;
}

const TITLE = 'RESET MPIN';
const PART = 'mpin';
const CHANGED = 'Reset MPIN Successfully';

/** Changes the MPIN of the worker who is signed in, who then signs in anew with it. */
export function ResetMPIN({ navigation }: ScreenProps<'ResetMPIN'>) {
  const { t } = useI18n();
  const tell = useTimedMessage();
  const [mustWait, setMustWait] = useState(false);
  const openedAt = useOpenedAt();
  /** Those of the last try, each for its field: `onFault` hears only a text. */
  const faults = useRef<Faults>(undefined);

  /** Only the back end's consent signs out, and what a message has opened meanwhile comes first. */
  const signOut = useSubmit(async () => !(await postSealed(Api.LOGOUT, null, { lang: 'en' })).error, {
    savesNothing: true,
    holdsNothing: true,
    after: () => void resetUser(),
  });

  const form = useForm({
    fields,
    async onSubmit(mpins) {
      // A changed MPIN signs out, and that empties the phone.
      if (!(await mayDropBeneath())) return false;
      if (await recordsWait(PART)) {
        setMustWait(true);
        return false;
      }
      faults.current = await changeMpin(mpins, openedAt);
      if (faults.current) throw new Error(Object.values(faults.current).join('\n'));
      return true;
    },
    about: t(TITLE),
    part: PART,
    success: CHANGED,
    after: () => tell(CHANGED, { after: () => void signOut.submit() }),
    onFault: fault => form.refuse(faults.current ?? { current_mpin: fault }),
  });
  useBackButton();

  return (
    <Screen>
      <Header title={TITLE} hasBackButton />
      <FormPage>
        <FormFields form={form} />
        <SubmitButton form={form} text={TITLE} />
      </FormPage>
      <RequestLoader isActive={signOut.isSending} />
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
