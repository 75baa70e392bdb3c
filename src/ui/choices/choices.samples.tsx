import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  Confirmation,
  FormCheckbox,
  VeloraAlert,
  VeloraCheckBox,
  VeloraCheckBoxDeclaration,
  VeloraMultiSelectDropdown,
  VeloraRadio,
  VeloraRadioNew,
  VeloraRadioPlain,
  VeloraSelect,
  VeloraSwitch,
  VeloraToggle,
  type OptionValue,
} from '.';
import { VeloraText } from '../text';

const YES_NO = [
  { value: 1, option: 'Yes' },
  { value: 0, option: 'No' },
];
const SCHOOLS = [
  { value: '1', option: 'Anganwadi Center' },
  { value: '2', option: 'School' },
];
const RELATIONS = ['Mother', 'Father', 'Guardian who takes care of the child while the parents are at work'].map((option, index) => ({
  option,
  value: String(index + 1),
}));

export function Radios() {
  const [value, setValue] = useState<OptionValue>('1');
  const group = { value, setSelected: setValue };
  return (
    <View style={styles.form}>
      <VeloraRadio label="Child Admitted to School?" mandate tooltip options={SCHOOLS} {...group} />
      <VeloraRadio label="Is the beneficiary willing?" options={YES_NO} render_type="horizontal" toggle {...group} />
      <VeloraRadioNew label="Is the beneficiary willing?" options={YES_NO} {...group} errorMessage="Please select an option" />
      <VeloraRadioNew label="Is the beneficiary willing?" options={YES_NO} value={1} disabled render_type="horizontal" />
      <VeloraRadioPlain label="Days" label2="7" options={SCHOOLS} {...group} render_type="horizontal" />
    </View>
  );
}

export function Checkboxes() {
  const [checked, setChecked] = useState(true);
  const box = { checked, onPress: setChecked, accessibilityLabel: 'Attendance' };
  const option = { setFieldValue: () => setChecked(!checked), onSelectCustomerHandler: () => setChecked(!checked) };
  return (
    <View style={styles.form}>
      <View style={styles.line}>
        <VeloraCheckBox {...box} />
        <VeloraCheckBox checked={false} accessibilityLabel="Attendance" />
        <VeloraCheckBox {...box} disabled />
        <VeloraCheckBox checked={false} disabled accessibilityLabel="Attendance" />
        <VeloraCheckBoxDeclaration {...box} />
        <VeloraCheckBoxDeclaration checked={false} accessibilityLabel="Attendance" />
      </View>
      <FormCheckbox value={checked} label="Guardian who takes care of the child while the parents are at work" {...option} />
      <FormCheckbox value={checked} label="Mother" position="right" {...option} />
      <FormCheckbox value label="Father" disabled />
    </View>
  );
}

export function Dropdowns() {
  const [value, setValue] = useState<OptionValue>('');
  const [items, setItems] = useState<string[]>(['Mother', 'Father']);
  const field = { items: RELATIONS, selectedValue: value, setSelectedValue: setValue, placeholder: 'Select' };
  return (
    <View style={styles.form}>
      <VeloraSelect label="Relationship with the child" mandate {...field} />
      <VeloraSelect label="Relationship with the child" mandate {...field} errorMessage="Please select an option" />
      <VeloraSelect label="Relationship with the child" {...field} selectedValue={1} disabled />
      <VeloraMultiSelectDropdown data={RELATIONS.map(({ option }) => option)} selectedItems={items} setSelectedItems={setItems} />
      <VeloraMultiSelectDropdown data={[]} selectedItems={[]} setSelectedItems={() => {}} />
    </View>
  );
}

export function Switches() {
  const [accepts, setAccepts] = useState<0 | 1>(1);
  const [outcome, setOutcome] = useState('still_birth');
  const field = {
    options: [1],
    tooltip: true,
    tooltipMessage: 'Beneficiary will stop receiving ration',
    showConfirmation: true,
  };
  return (
    <View style={styles.form}>
      <VeloraSwitch
        {...field}
        name="accept_nutrition"
        label="Is the beneficiary willing?"
        confirmMessage="Beneficiary will stop receiving ration"
        value={accepts}
        setSelected={setAccepts}
      />
      <VeloraSwitch {...field} label="Is the beneficiary willing?" value="0" disabled />
      <VeloraToggle
        label="Pregnancy outcome"
        options={[
          { name: 'miscarriage', label: 'Miscarriage', help_text: 'Within 20 weeks' },
          { name: 'still_birth', label: 'Still birth' },
        ]}
        value={outcome}
        setSelected={setOutcome}
        offColor="#D3D3D3"
        isConfirmAlert
        alertTitle="Change the outcome?"
      />
    </View>
  );
}

export function Questions() {
  const [open, setOpen] = useState<'alert' | 'confirmation' | null>(null);
  const close = () => setOpen(null);
  return (
    <View style={styles.form}>
      <Pressable role="button" onPress={() => setOpen('alert')}>
        <VeloraText>Alert</VeloraText>
      </Pressable>
      <Pressable role="button" onPress={() => setOpen('confirmation')}>
        <VeloraText>Question</VeloraText>
      </Pressable>
      <VeloraAlert
        visible={open === 'alert'}
        alertTitle="Lactating mother"
        alertContent="Are you sure you want to migrate this beneficiary record into the lactating mother category?"
        onCancel={close}
        onOk={close}
      />
      {open === 'confirmation' && <Confirmation message="Beneficiary will stop receiving ration" onAnswer={close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16, paddingHorizontal: 16 },
  line: { flexDirection: 'row', flexWrap: 'wrap' },
});
