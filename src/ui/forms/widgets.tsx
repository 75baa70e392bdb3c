import { Fragment, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FieldType } from '../../core/forms/definition';
import { useI18n } from '../../core/i18n';
import { FormCheckbox, VeloraRadio, VeloraRadioNew, VeloraSelect, VeloraSwitch, VeloraToggle } from '../choices';
import { VeloraEditDatePicker, VeloraEditDatePickerNew } from '../dates';
import { FieldFrame, PhoneInput, PinInput, VeloraCounter, VeloraInput, type PinValue } from '../fields';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR } from '../tokens';
import type { FieldView } from './setup';

const TWINS = {
  classic: { Radio: VeloraRadio, Day: VeloraEditDatePicker },
  guided: { Radio: VeloraRadioNew, Day: VeloraEditDatePickerNew },
};

// A form of the server's may ask for the star in its label's text.
const frameOf = ({ label, star, error }: FieldView) => ({ label, mandate: star || label?.endsWith('*'), errorMessage: error });

const typingOf = (view: FieldView) => ({
  ...frameOf(view),
  value: view.text,
  editable: !view.isLocked,
  onChangeText: (text: string) => view.change(text),
  onBlur: view.touch,
});

function TextField(view: FieldView) {
  const { type } = view.field;
  const { maxLength, keyboardType, placeholder, tooltip, keyType, icon } = view.props;
  return (
    <VeloraInput
      {...typingOf(view)}
      {...{ maxLength, placeholder, tooltip, keyType, icon }}
      {...(type === 'textarea' && { multiline: true, numberOfLines: 8, viewHight: false })}
      keyboardType={keyboardType ?? (type === 'numeric' || type === 'float' ? 'numeric' : 'default')}
      help_text={view.help}
    />
  );
}

function PhoneField(view: FieldView) {
  const { t } = useI18n();
  return <PhoneInput {...typingOf(view)} maxLength={10} placeholder={view.props.placeholder && t(view.props.placeholder)} />;
}

function DayField(view: FieldView) {
  const { Day } = TWINS[view.look];
  return (
    <Day
      {...frameOf(view)}
      date={view.text}
      editable={!view.isLocked}
      minDate={view.earliest}
      maxDate={view.latest}
      changeDate={view.change}
    />
  );
}

function RadioField(view: FieldView) {
  const { Radio } = TWINS[view.look];
  return (
    <Radio
      {...frameOf(view)}
      options={view.options}
      value={view.text}
      render_type={view.props.render_type}
      tooltip={view.props.tooltip}
      disabled={view.isLocked}
      setSelected={view.change}
    />
  );
}

function SelectField(view: FieldView) {
  return (
    <VeloraSelect
      {...frameOf(view)}
      items={view.options}
      placeholder={view.props.placeholder || 'Select'}
      selectedValue={view.text}
      disabled={view.isLocked}
      setSelectedValue={view.change}
    />
  );
}

function CheckboxField(view: FieldView) {
  const isRow = view.props.render_type === 'horizontal';
  const ticked = view.text.split(',');
  return (
    <FieldFrame {...frameOf(view)} label={view.label || undefined}>
      <View style={isRow && styles.row}>
        {view.options.map(({ option, field_name }) => (
          <Fragment key={field_name}>
            <View>
              <FormCheckbox
                label={option}
                field_name={field_name ?? ''}
                value={ticked.includes(String(field_name))}
                position={String(view.field.field_position)}
                disabled={view.isLocked}
                setFieldValue={(name, value) => view.change(value, name)}
                onSelectCustomerHandler={(name, value, set) => set(name, value)}
              />
            </View>
            {!isRow && <View style={styles.rule} />}
          </Fragment>
        ))}
      </View>
    </FieldFrame>
  );
}

/** With children, switches of which one can be on; without, a switch that keeps 1 or 0. */
function SwitchField(view: FieldView) {
  const { field, options, text, props } = view;
  if (field.form_field_children?.length) {
    return (
      <VeloraToggle
        {...frameOf(view)}
        options={options.map(({ value, option, sub_title }) => ({ name: `${value}`, label: option, help_text: sub_title }))}
        value={text}
        render_type={props.render_type}
        isConfirmAlert={Boolean(props.question)}
        alertTitle={props.question}
        setSelected={name => view.isLocked || view.change(name === text ? '' : name)}
      />
    );
  }
  return (
    <VeloraSwitch
      {...frameOf(view)}
      name={field.name}
      options={options}
      value={text}
      render_type={props.render_type}
      tooltip={Boolean(field.tooltip_message)}
      tooltipMessage={field.tooltip_message}
      showConfirmation={Boolean(field.confirmation_message)}
      confirmMessage={field.confirmation_message}
      disabled={view.isLocked}
      setSelected={view.change}
    />
  );
}

const CounterField = ({ label, text, error, isLocked, change }: FieldView) => (
  <VeloraCounter labelText={label} value={text} min={1} max={9} errorMessage={error} onChange={isLocked ? undefined : change} />
);

function PinField({ label, text, error, change }: FieldView) {
  // The form keeps the digits alone; which box is still empty is known only here.
  const [boxes, setBoxes] = useState<PinValue>([]);
  const write = (written: PinValue) => {
    setBoxes(written);
    change(written.join(''));
  };
  const value = boxes.join('') === text ? boxes : [...text];
  return <PinInput label={label} value={value} setPinInput={write} errorMessage={error} blurDisable />;
}

const Heading = ({ field }: FieldView) => (
  <CustomText role="heading" style={LOOK.heading}>
    {field.subformHeading}
  </CustomText>
);

/** By the type of the field. Any other type draws nothing, unless its form brings a widget. */
export const WIDGETS: Partial<Record<FieldType, ComponentType<FieldView>>> = {
  text: TextField,
  textarea: TextField,
  numeric: TextField,
  float: TextField,
  phone: PhoneField,
  date: DayField,
  radio: RadioField,
  radio_height_unit: RadioField,
  select: SelectField,
  checkbox: CheckboxField,
  toggle_group: SwitchField,
  counter: CounterField,
  mpin: PinField,
  subform: Heading,
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: COLOR.SILVER_APPROX },
});
