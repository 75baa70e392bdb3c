import { StyleSheet, View } from 'react-native';
import type { FormField } from '../../core/forms/definition';
import { ENTERS_NOTHING } from '../../core/navigation';
import { isShown, rulesOfField, stateOf } from './fieldState';
import type { FieldView } from './setup';
import { useFormState, type Form } from './useForm';
import { WIDGETS } from './widgets';

interface Props {
  form: Form;
  /** Some of the form's fields, for a screen that puts something between them. */
  fields?: FormField[];
}

/** What is entered in them the form itself knows, so no press has to tell of it. */
export const FormFields = ({ form, fields = form.setup.fields }: Props) => (
  <View {...ENTERS_NOTHING} style={form.isBusy && styles.resting}>
    {fields.map((field, place) => {
      const Drawn = field.type === 'block' ? Block : Field;
      return <Drawn key={`${place} ${field.name}`} form={form} field={field} />;
    })}
  </View>
);

interface FieldProps {
  form: Form;
  field: FormField;
}

function Block({ form, field }: FieldProps) {
  const shown = useFormState(form, ({ values }) => isShown(field, form.setup, values));
  if (!shown) return null;
  const children = field.form_field_children ?? [];
  if (field.render_type !== 'horizontal') return <FormFields form={form} fields={children} />;
  return (
    <View style={styles.row}>
      {children.map((child, place) => (
        <Field key={place} form={form} field={child} inRow />
      ))}
    </View>
  );
}

function Field({ form, field, inRow }: FieldProps & { inRow?: boolean }) {
  const { setup } = form;
  const { widget, below } = rulesOfField(field, setup);
  const Widget = WIDGETS[field.type];
  const state = useFormState(form, ({ values, errorOf }) =>
    (widget || Widget) && isShown(field, setup, values)
      ? // A form's own view may look at any value.
        { ...stateOf(field, setup, values), error: errorOf(field), values: widget || below ? values : {} }
      : null,
  );
  if (!state) return null;

  const view: FieldView & Pick<typeof state, 'values'> = {
    ...state,
    field,
    look: setup.look ?? 'classic',
    change: (value, name) => form.change(field, value, name),
    touch: () => form.touch(field),
  };
  return (
    <View
      ref={drawn => void form.views.current.set(field.name ?? '', drawn)}
      collapsable={false}
      style={[field.type === 'date' ? styles.dateField : styles.field, inRow && styles.cell]}
    >
      {widget ? widget(view) : Widget && <Widget {...view} />}
      {below?.(view)}
    </View>
  );
}

const styles = StyleSheet.create({
  resting: { pointerEvents: 'none' },
  field: { marginBottom: 18 },
  // It brings room of its own.
  dateField: { marginBottom: 3 },
  row: { flexDirection: 'row', columnGap: 12 },
  cell: { flex: 1 },
});
