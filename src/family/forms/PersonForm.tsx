import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormataStringData } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import { nameFilter } from '../../core/forms/inputFilters';
import { useBackButton } from '../../core/navigation';
import { sessionIds } from '../../core/sessionIds';
import { displayAadhaarMask } from '../../core/text/masks';
import { VeloraInput } from '../../ui/fields';
import {
  FormFields,
  FormPage,
  SubmitButton,
  useForm,
  type FieldView,
  type FormField,
  type FormRules,
  type FormValues,
} from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useTimeout } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { useScreenShown } from '../../ui/screenShown';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { FamilySurveyCandidate } from '../people';
import { sendIfOnline } from '../survey';
import { checkAllFieldsFilled, lockedBy, startOfPerson, type Recording } from './records';

interface Props {
  title: string;
  /** The question about food comes last. */
  fields: FormField[];
  candidate?: FamilySurveyCandidate;
  start?: FormValues;
  rules?: FormRules;
  /** In years. */
  youngest: number;
  /** Stores the person, and gives her family's id. */
  save: (values: FormValues, recording: Recording) => Promise<string>;
  onSaved: (familyId: string) => void;
}

const SUBMITTED = 'Submitted Successfully';
const SUCCESS_MS = 4000;
const STARRED = { star: true };

const knownBirthday = ({ label, text }: FieldView) => (
  <View style={styles.birthday}>
    <VeloraInput label={label} mandate editable={false} value={FormataStringData(text)} />
  </View>
);

function rulesOfPerson(candidate: FamilySurveyCandidate | undefined, youngest: number): FormRules {
  const locked = (name: string) => lockedBy(candidate).includes(name);
  return {
    aadhar_number: {
      locked: locked('aadhar_number'),
      text: locked('aadhar_number') ? displayAadhaarMask(candidate?.aadhar_number) : undefined,
      props: { maxLength: 12 },
      star: true,
    },
    name: { locked: locked('name'), filter: nameFilter, star: true },
    gender: { locked: locked('gender') },
    dob: locked('dob')
      ? { locked: true, widget: knownBirthday }
      : { earliest: { limit: 67, type: 'years' }, latest: { limit: youngest, type: 'years' } },
  };
}

/** The form of a head or a member. It saves once, says so, and then leaves the stack. */
export function PersonForm({ title, fields, candidate, start, rules, youngest, save, onSaved }: Props) {
  const [familyId, setFamilyId] = useState<string>();
  useBackButton();

  const form = useForm({
    fields,
    start: { ...startOfPerson(candidate), ...start },
    rules: { ...rulesOfPerson(candidate, youngest), ...rules },
    typeRules: { radio: STARRED, select: STARRED, date: STARRED },
    trustsLocked: true,
    async onSubmit(values) {
      setFamilyId(await save(values, { awc_id: sessionIds().awc_id, unixSeconds: dayjs().unix() }));
      sendIfOnline();
    },
    about: ({ name }) => asText(name),
    success: SUBMITTED,
  });

  const isShown = useScreenShown();
  useTimeout(() => onSaved(familyId!), SUCCESS_MS, familyId !== undefined && isShown);

  return (
    <Screen>
      <Header title={title} hasBackButton />
      <FormPage>
        <FormFields form={form} fields={fields.slice(0, -1)} />
        <VeloraText style={styles.question}>Whether willing to avail following KBRN services?</VeloraText>
        <FormFields form={form} fields={fields.slice(-1)} />
        {familyId !== undefined && (
          <VeloraText role="alert" style={styles.success}>
            {SUBMITTED}
          </VeloraText>
        )}
        <SubmitButton form={form} text="SUBMIT AND PROCEED" enabled={({ values }) => checkAllFieldsFilled(fields, values)} />
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({
  question: { ...LOOK.heading, marginBottom: 12 },
  birthday: { marginBottom: 16 },
  success: { ...LOOK.label, padding: 12, borderRadius: 8, color: COLOR.GREEN_2, backgroundColor: COLOR.PALE_GREEN, textAlign: 'center' },
});
