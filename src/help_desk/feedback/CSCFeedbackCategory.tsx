import { useState } from 'react';
import { appNavigation, useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, eachFormAdds, errorOf, errorText, postSave } from '../../core/request';
import { today } from '../../storage/day/days';
import { FormFields, FormPage, SubmitButton, useForm, type FormRules } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useOpenedAt, useTimedMessage } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { Redirect } from '../../ui/Redirect';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { withDoubt } from '../lostAnswer';
import { FEEDBACK_HEADING, WORK_FIELDS, type Operator } from './feedbackForm';

/** The server knows no scale for a rating, so the question stands without an answer. */
const TYPE_RULES: FormRules = { rating: { widget: ({ label }) => <VeloraText style={LOOK.label}>{label}</VeloraText> } };

export function CSCFeedbackCategory({ navigation, route: { params } }: ScreenProps<'CSCFeedbackCategory'>) {
  const { name, mobile, vle_id = '' } = params;
  return name && mobile ? <Work operator={{ name, mobile, vle_id }} /> : <Redirect to={() => navigation.replace('CSCFeedback')} />;
}

const CREATED = 'Record Created Successfully';

/** The feedback's second page: what the operator has helped with. */
function Work({ operator }: { operator: Operator }) {
  useBackButton();
  const tell = useTimedMessage();
  const [date] = useState(today);
  const openedAt = useOpenedAt();
  const form = useForm({
    fields: WORK_FIELDS,
    start: { ...operator, date, id: '' },
    typeRules: TYPE_RULES,
    onSubmit: async values => {
      const reply = await postSave(Api.CSC_FEEDBACK_FORM_SUBMIT, values, undefined, eachFormAdds(openedAt));
      if (reply.error) throw errorOf(reply, withDoubt(reply, errorText(reply)));
    },
    about: operator.name,
    success: CREATED,
    after: () => tell(CREATED, { after: () => appNavigation.goToTab('Home') }),
  });

  return (
    <Screen>
      <Header title={FEEDBACK_HEADING} hasBackButton />
      <FormPage>
        <FormFields form={form} />
        <SubmitButton form={form} enabled />
      </FormPage>
    </Screen>
  );
}
