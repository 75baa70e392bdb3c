import { choices, field, maxLength, minLength, mobileNumber, REQUIRED, REQUIRED_NO_STOP, select } from '../../core/forms/build';
import type { FormDefinition } from '../../core/forms/definition';

/** The form of a person who works at or around a centre. Her status has no field, and goes back as it came. */
export const awcUserForm = [
  {
    heading: 'AWC User',
    form_fields: [
      field('text', 'name', 'Name', { validations: [REQUIRED, minLength(3), maxLength(50)] }),
      field('phone', 'mobile_number', 'Mobile No.', {
        validations: [REQUIRED_NO_STOP, ...mobileNumber('Mobile number must start with 9 or 8 or 7 or 6')],
      }),
      select('user_type_id', 'User Type', choices(['AWW', '1'], ['AWH', '2'], ['ANM', '3'], ['ASHA', '4']), {
        validations: [REQUIRED_NO_STOP],
      }),
    ],
  },
] satisfies FormDefinition;
