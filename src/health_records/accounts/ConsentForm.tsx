import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { VeloraButton } from '../../ui/buttons';
import { ConsentBox } from '../../ui/choices';
import { VeloraInput } from '../../ui/fields';
import { BottomBar } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { useSubmit, type SubmitOptions } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Page } from '../parts';
import { genderOf, written } from '../person';

type Props<Outcome> = SubmitOptions<Outcome> & {
  title: string;
  line?: string;
  /** The fields. */
  children: ReactNode;
  /** Stands beside the tick as it is given, and scrolls where it is long. */
  consent: string;
  button: string;
  /** Keeps the button grey while the screen has a request of its own under way. */
  isBusy?: boolean;
  /** Runs at every press, ticked or not, and shows its own faults. */
  isValid?: () => boolean;
  /** Runs once at a time. A rejection becomes the error toast. */
  onConsent: () => Promise<Outcome> | Outcome;
};

/** Nothing is sent from its button until the worker has ticked the beneficiary's consent. */
export function ConsentForm<Outcome>({
  title,
  line,
  children,
  consent,
  button,
  isBusy,
  isValid = () => true,
  onConsent,
  ...ending
}: Props<Outcome>) {
  const [tick, setTick] = useState<'empty' | 'missed' | 'ticked'>('empty');
  const { submit, isSending } = useSubmit(onConsent, { ...ending, reopens: 'atOnce' });
  useBackButton();

  const press = () => {
    if (tick !== 'ticked') setTick('missed');
    if (isValid() && tick === 'ticked') void submit();
  };

  return (
    <Screen>
      <Header title={title} hasBackButton />
      <Page>
        {line && <VeloraText style={LOOK.text}>{line}</VeloraText>}
        <View style={styles.entries}>{children}</View>
        <ConsentBox text={consent} isTicked={tick === 'ticked'} onChange={isOn => setTick(isOn ? 'ticked' : 'empty')} />
      </Page>
      <BottomBar>
        {tick === 'missed' && (
          <VeloraText role="alert" style={styles.missed}>
            Please Tick the check box to confirm beneficiary consent taken
          </VeloraText>
        )}
        <VeloraButton text={button} isDisable={isBusy || isSending} onPress={press} customStyle={styles.button} />
      </BottomBar>
    </Screen>
  );
}

export const Fixed = ({ label, mandate, value }: { label: string; mandate?: boolean; value: string | null | undefined }) => (
  <VeloraInput label={label} mandate={mandate} value={value ?? ''} editable={false} />
);

/** What the national system compares; it is corrected in her profile, not here. */
export const Demographics = ({ item }: { item: ListRecord }) => (
  <>
    <Fixed label="Name *" mandate value={item.name} />
    <Fixed label="Date of Birth *" mandate value={written(item.dob)} />
    <Fixed label="Gender *" mandate value={genderOf(item)} />
  </>
);

const styles = StyleSheet.create({
  entries: { gap: 16 },
  missed: { ...LOOK.note, color: COLOR.ALERT_RED },
  button: { marginHorizontal: 0 },
});
