import { field, maxLength, REQUIRED } from '../../core/forms/build';
import { lettersFilter } from '../../core/forms/inputFilters';
import { VeloraInput } from '../../ui/fields';
import type { FieldView, FormField, FormRules } from '../../ui/forms';
import { mobileField, nameField } from '../contactFields';

export const ISSUE_FIELDS: FormField[] = [
  nameField('Name'),
  field('email', 'email', 'Email ID', {
    validations: [REQUIRED, { type: 'email', params: ['The email must be a valid email address.'] }],
  }),
  mobileField('mobile_number', 'Mobile Number'),
  field('text', 'subject', 'Subject (50 characters)', { validations: [REQUIRED, maxLength(50)] }),
  field('textarea', 'message', 'Explain your issue in brief (250 characters)', { validations: [REQUIRED, maxLength(250)] }),
];

/** The help desk expects the last three with every ticket, though nothing can be attached. */
export const EMPTY_ISSUE = { name: '', email: '', mobile_number: '', subject: '', message: '', files: '', form: 1, topic_id: '2' };

/** It shows what was typed, whatever the form keeps of that. Leaving it shows no message: only SUBMIT does. */
const VeloraEmail = ({ label, help, error, change }: FieldView) => (
  <VeloraInput label={label} help_text={help} errorMessage={error} autoCapitalize="none" onChangeText={text => change(text)} />
);

const withoutLeadingBlanks = (text: string) => text.trimStart();

export const ISSUE_RULES: FormRules = {
  name: { filter: lettersFilter },
  email: { filter: text => text.trim(), widget: view => <VeloraEmail {...view} /> },
  subject: { filter: withoutLeadingBlanks },
  message: { filter: withoutLeadingBlanks },
};
