import { useDeferredValue, useState, type ReactNode } from 'react';
import { Dimensions } from 'react-native';
import { isShown } from './fieldState';
import { FormFields } from './FormFields';
import type { Form } from './useForm';
import { WIDGETS } from './widgets';

/** A label, its box and the room below them. Few fields are lower. */
const FIELD_HEIGHT = 90;

/** How many of the form's fields it takes to fill that height. */
function fieldsIn(height: number, { setup, getState }: Form): number {
  const drawn = setup.fields.filter(field => field.type in WIDGETS && isShown(field, setup, getState().values));
  const last = drawn[Math.floor(height / FIELD_HEIGHT) - 1];
  return last ? setup.fields.indexOf(last) + 1 : setup.fields.length;
}

/** The fields of a form that is longer than the window, and what follows them. What lies below it is drawn once the top shows. */
export function LongForm({ form, children }: { form: Form; children: ReactNode }) {
  // Counted once: a field that changed sides would lose the keyboard.
  const [count] = useState(() => fieldsIn(Dimensions.get('window').height, form));
  const isTopShown = useDeferredValue(true, false);
  const { fields } = form.setup;
  return (
    <>
      <FormFields form={form} fields={fields.slice(0, count)} />
      {isTopShown && <FormFields form={form} fields={fields.slice(count)} />}
      {(isTopShown || count === fields.length) && children}
    </>
  );
}
