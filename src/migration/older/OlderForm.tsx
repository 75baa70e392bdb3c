import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { FormPage } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useSubmit } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';

interface Props {
  title: string;
  children: ReactNode;
  buttonText?: string;
  /** Rejects with the toast's text. Without it the button is disabled. */
  onSubmit?: () => Promise<unknown>;
}

/** The frame of the earlier transfer screens, which only push messages still open. */
export function OlderForm({ title, children, buttonText = 'SUBMIT', onSubmit }: Props) {
  const { submit, isSending } = useSubmit(() => onSubmit?.(), { savesNothing: true, reopens: 'atOnce' });
  useBackButton();
  return (
    <Screen>
      <Header title={title} hasBackButton />
      <FormPage>
        <View style={styles.fields}>{children}</View>
        <VeloraButton text={buttonText} isDisable={!onSubmit || isSending} onPress={() => void submit()} customStyle={styles.button} />
        {isSending && <LoaderData />}
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({ fields: { gap: 12 }, button: { marginHorizontal: 0, marginVertical: 16 } });
