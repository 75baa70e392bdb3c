import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { object } from 'yup';
import { createFormSchema, faultsOf } from '../../core/forms/schema';
import type { ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { useContextState } from '../../core/store/contextStore';
import { CheckNumberRemoveSpecial } from '../../core/text/filters';
import { TestSpecialCharacters } from '../../core/text/validators';
import { Button } from '../../ui/buttons';
import { VeloraSelectNew } from '../../ui/choices';
import { PhoneInput, VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useSubmit, useTimedMessage } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { awcUserForm } from './awcUserForm';
import { askForCentreUsers } from './centreUsers';

/** Someone who works at or around the centre, with whatever else the back end keeps of them. */
export interface AwcUserRecord {
  id?: number;
  name?: string;
  mobile_number?: string | number;
  user_type_id?: string | number;
  [field: string]: unknown;
}

// The status, the form's fourth field, is never shown and goes back as it came.
const [{ heading, form_fields: fields }] = awcUserForm;
const [nameField, mobileField, typeField] = fields;
const shownNames = [nameField, mobileField, typeField].map(({ name }) => name);
const schema = object(createFormSchema(fields));

const entriesOf = (record: AwcUserRecord = {}): Record<string, unknown> => ({
  ...Object.fromEntries(shownNames.map(name => [name, ''])),
  ...Object.fromEntries(
    Object.entries(record).map(([name, value]) => [name, typeof value === 'number' ? String(value) : value]),
  ),
});

/** Makes a user of the centre, or changes the one that it is given. */
export function AWCUser({ navigation, route }: ScreenProps<'AWC_User'>) {
  const isConnected = useContextState(state => state.isConnected);
  const ownId = useContextState(state => state.userData?.id);
  const [stored] = useState(() => entriesOf(route.params.beneficiary));
  const [entries, setEntries] = useState(stored);
  /** The fields that were left once; the others keep their faults to themselves. */
  const [left, setLeft] = useState<string[]>([]);
  const tell = useTimedMessage();

  const isNew = !stored.id;
  const faults = faultsOf(schema, entries);
  const isChanged = shownNames.some(name => entries[name] !== stored[name]);

  const { submit, isSending } = useSubmit(async () => {
    if (!isChanged) return false;
    setLeft(shownNames);
    if (Object.keys(faults).length > 0) return false;

    dataOf(await postSealed(isNew ? Api.CREATE_AWC_USER : Api.UPDATE_AWC_USER, entries));
    void askForCentreUsers({ refresh: true });
    await tell(isNew ? 'Record Created Successfully' : 'Record Updated Successfully', {
      after: () => navigation.navigate('BeneficiaryList', { screenName: 'AWC_User' }),
    });
  });

  const change = (name: string, value: string) => setEntries(held => ({ ...held, [name]: value }));
  const leave = (name: string) => setLeft(names => [...names, name]);
  const faultOf = (name: string) => left.includes(name) && faults[name];

  return (
    <Screen>
      <Header title={heading!} hasBackButton />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <VeloraInput
          label={nameField.label!}
          value={String(entries.name)}
          onChangeText={text => TestSpecialCharacters(text) && change('name', text.trimStart())}
          onBlur={() => leave('name')}
          errorMessage={faultOf('name')}
        />
        <PhoneInput
          label={mobileField.label!}
          maxLength={10}
          value={String(entries.mobile_number)}
          onChangeText={text => change('mobile_number', CheckNumberRemoveSpecial(text))}
          onBlur={() => leave('mobile_number')}
          errorMessage={faultOf('mobile_number')}
        />
        <VeloraSelectNew
          label={typeField.label!}
          placeholder="Select"
          items={typeField.form_field_options!}
          selectedValue={String(entries.user_type_id)}
          setSelectedValue={type => change('user_type_id', String(type))}
          disabled={!isNew && String(stored.id) === String(ownId)}
          errorMessage={faultOf('user_type_id')}
        />
        {isConnected ? (
          <Button text="SUBMIT" isDisable={isSending || !isChanged} onPress={() => void submit()} />
        ) : (
          <CustomText role="alert" style={styles.offline}>
            Cannot add User In Offline Mode
          </CustomText>
        )}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  form: { gap: 20, padding: 20 },
  offline: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.RED, textAlign: 'center' },
});
