import { exactLength, field, REQUIRED } from '../../core/forms/build';
import type { FormDefinition } from '../../core/forms/definition';

const mpin = (name: string, label: string) => field('mpin', name, label, { validations: [REQUIRED, exactLength(4, 'numbers')] });

export const resetMpinForm = [
  {
    heading: 'RESET MPIN',
    form_fields: [mpin('current_mpin', 'Current MPIN'), mpin('new_mpin', 'New MPIN'), mpin('confirm_new_mpin', 'Confirm New MPIN')],
  },
] satisfies FormDefinition;
