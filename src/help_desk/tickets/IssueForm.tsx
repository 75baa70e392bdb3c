import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, eachFormAdds, postSave } from '../../core/request';
import { CardDialog } from '../../ui/choices';
import { FormFields, FormPage, SubmitButton, useForm } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useDebounced, useOpenedAt } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { EMPTY_ISSUE, ISSUE_FIELDS, ISSUE_RULES } from './issueDefinition';
import { isAccepted, raisedOf, type Raised } from './replies';

/** Raises a ticket with the help desk. One opening of the screen raises one ticket at most. */
export function IssueForm({ navigation }: ScreenProps<'IssueForm'>) {
  useBackButton();
  const { t } = useI18n();
  const openedAt = useOpenedAt();
  const [raised, setRaised] = useState<Raised>();

  const form = useForm({
    fields: ISSUE_FIELDS,
    start: EMPTY_ISSUE,
    rules: ISSUE_RULES,
    onSubmit: async values => {
      const ticket = { ...values, email: String(values.email).toLowerCase() };
      const outcome = raisedOf(await postSave(Api.SAVE_OS_TICKET, ticket, undefined, { ...eachFormAdds(openedAt), isAccepted }));
      if (outcome.type === 'error') throw new Error(outcome.text);
      return outcome.number;
    },
    about: t('Issue Form'),
    success: number => `${t('Ticket No')} - ${number}`,
    after: number => setRaised({ type: 'ticket', number: String(number) }),
    onFault: text => setRaised({ type: 'error', text }),
  });

  return (
    <Screen>
      <Header title="Issue Form" hasBackButton extraEvent={() => navigation.navigate('SearchTicket')} />
      <FormPage>
        <FormFields form={form} />
        <SubmitButton form={form} />
      </FormPage>
      {raised && <AlertModal raised={raised} onClose={() => setRaised(undefined)} onDone={navigation.goBack} />}
    </Screen>
  );
}

/** Long enough to see the button give way. */
const PRESS_MS = 100;

function AlertModal({ raised, onClose, onDone }: { raised: Raised; onClose: () => void; onDone: () => void }) {
  const { t } = useI18n();
  const close = useDebounced(onClose, PRESS_MS);
  const leave = useDebounced(() => {
    onClose();
    onDone();
  }, PRESS_MS);
  const ok = { text: t('Ok').toUpperCase(), isFilled: true };

  return raised.type === 'error' ? (
    <CardDialog
      animation="slide"
      sign="alert-circle"
      signColour={COLOR.ALERT_RED}
      title={t('Error')}
      message={raised.text}
      buttons={[{ ...ok, onPress: close }]}
    />
  ) : (
    <CardDialog
      animation="slide"
      sign="information"
      signColour={COLOR.SUCCESS_GREEN}
      message={t('Please note down this ticket ID for future reference')}
      buttons={[
        { text: t('Cancel').toUpperCase(), onPress: close },
        { ...ok, onPress: leave },
      ]}
    >
      {!!raised.number && (
        <CustomText selectable style={styles.number}>
          {t('Ticket No')} - {raised.number}
        </CustomText>
      )}
    </CardDialog>
  );
}

const styles = StyleSheet.create({ number: { ...LOOK.heading, fontSize: FONT_SIZE.f20, textAlign: 'center' } });
