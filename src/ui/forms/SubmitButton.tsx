import { Keyboard, StyleSheet } from 'react-native';
import { VeloraButton } from '../buttons';
import { useReveal } from './FormScroll';
import type { FormState } from './formStore';
import { useFormState, type Form } from './useForm';
import { leavesOf } from './values';

interface Props {
  form: Form;
  text?: string;
  /** In place of "something differs from the start". While a submit runs the button is disabled in any case. */
  enabled?: boolean | ((state: FormState) => boolean);
}

export function SubmitButton({ form, text = 'SUBMIT', enabled }: Props) {
  const isEnabled = useFormState(form, state => (typeof enabled === 'function' ? enabled(state) : (enabled ?? state.isChanged)));
  const reveal = useReveal();
  const press = async () => {
    Keyboard.dismiss();
    await form.submit();
    // The fault may stand far above the button, which would then look dead.
    const atFault = leavesOf(form.setup.fields).find(form.getState().errorOf);
    const view = atFault && form.views.current.get(atFault.name ?? '');
    if (view) reveal(view);
  };
  return <VeloraButton text={text} isDisable={form.isBusy || !isEnabled} onPress={() => void press()} customStyle={styles.button} />;
}

const styles = StyleSheet.create({ button: { marginHorizontal: 0, marginTop: 10 } });
