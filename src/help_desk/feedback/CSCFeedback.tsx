import { lettersFilter } from '../../core/forms/inputFilters';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { FormFields, FormPage, SubmitButton, useForm, type FormRules } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { Screen } from '../../ui/Screen';
import { FEEDBACK_HEADING, OPERATOR_FIELDS, type Operator } from './feedbackForm';

const RULES: FormRules = {
  name: { filter: lettersFilter },
  vle_id: { filter: text => text.replace(/[^\w\s]/g, '') },
};

/** The feedback's first page: whom it is about. */
export function CSCFeedback({ navigation }: ScreenProps<'CSCFeedback'>) {
  useBackButton();
  const form = useForm({
    fields: OPERATOR_FIELDS,
    rules: RULES,
    savesNothing: true,
    reopens: 'atOnce',
    onSubmit: values => navigation.navigate('CSCFeedbackCategory', values as unknown as Operator),
  });

  return (
    <Screen>
      <Header title={FEEDBACK_HEADING} hasBackButton />
      <FormPage>
        <FormFields form={form} />
        <SubmitButton form={form} text="CONTINUE" />
      </FormPage>
    </Screen>
  );
}
