import { Keyboard, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { VeloraButton } from '../buttons';
import type { FormState } from './formStore';
import { useFormState, type Form } from './useForm';

interface Props {
  form: Form;
  text?: string;
  /** In place of "something differs from the start". While a submit runs the button is disabled in any case. */
  enabled?: boolean | ((state: FormState) => boolean);
  style?: StyleProp<ViewStyle>;
}

export function SubmitButton({ form, text = 'SUBMIT', enabled, style }: Props) {
  const isEnabled = useFormState(form, state =>
    typeof enabled === 'function' ? enabled(state) : (enabled ?? state.isChanged),
  );
  const press = () => {
    Keyboard.dismiss();
    void form.submit();
  };
  return (
    <VeloraButton text={text} isDisable={form.isBusy || !isEnabled} onPress={press} customStyle={[styles.button, style]} />
  );
}

const styles = StyleSheet.create({ button: { marginHorizontal: 0, marginTop: 10 } });
