import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, lastCounts, postSave } from '../../core/request';
import { VeloraButton } from '../../ui/buttons';
import { DatePicker } from '../../ui/dates';
import { FormFields, useForm, useFormState, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { savedText, useSaveRecord } from '../../ui/hooks';
import type { IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Panels } from '../Panels';
import { monitoringChecklistForm } from './definition';
import { bodyOfChecklist, hasNews, SECTIONS } from './rules';

const ICONS: Record<string, IconName> = {
  'Hygiene and Safety': 'hand-wash-outline',
  'Food Safety and Handling': 'pot-steam-outline',
  'Food Safety and Handling-THR': 'sack',
  'Records and Registers': 'notebook-outline',
  'Any other Observation / Remark': 'pot-steam-outline',
};

type Params = ScreenProps<'AWCStatus'>['route']['params'];

export function ManageChecklistScreen({ route: { params } }: ScreenProps<'AWCStatus'>) {
  useBackButton();
  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title={monitoringChecklistForm.heading} hasBackButton />
      <Days key={params.dateOfInfo} {...params} />
    </Screen>
  );
}

/** Another day starts from that day's record alone. */
function Days({ dateOfInfo, items, readOnly = false }: Params) {
  const today = useToday();
  const [day, setDay] = useState(dayjs(dateOfInfo ?? today).format(DATE_FORMATS.YYYY_MM_DD));
  const saved = items?.find(({ data_entered_date }) => data_entered_date === day);
  return (
    <>
      <View style={styles.behindDate} />
      <DatePicker selectedDate={day} chnagedDate={setDay} />
      <Checklist key={day} day={day} isToday={today.isSame(day, 'day')} saved={saved} readOnly={readOnly} />
    </>
  );
}

interface Props {
  day: string;
  isToday: boolean;
  saved?: FormValues;
  readOnly: boolean;
}

/** One form behind all panels, so that closing one loses no answer. */
function Checklist({ day, isToday, saved, readOnly }: Props) {
  const [open, setOpen] = useState(0);
  const [continued, setContinued] = useState(saved ?? {});
  const { t } = useI18n();
  const saveRecord = useSaveRecord();
  const form = useForm({
    fields: SECTIONS,
    start: saved,
    typeRules: { radio: { locked: readOnly } },
    about: t(monitoringChecklistForm.heading),
    onSubmit: answers =>
      saveRecord(postSave(Api.SAVE_MONITORING_CHECKLIST, bodyOfChecklist(day, answers), undefined, lastCounts(`checklist ${day}`)), {
        message: savedText(Boolean(saved)),
        closes: ['AWCDate', 'AWCStatus'],
        returnsTo: 'CheckListScreen',
      }),
  });
  const isNews = useFormState(form, ({ values }) => hasNews({ open, answers: values, continued, saved }));

  const isLast = open === SECTIONS.length - 1;
  const goOn = () => {
    setContinued({ ...form.getState().values });
    setOpen(open + 1);
  };

  return (
    <>
      <Panels sections={SECTIONS} icons={ICONS} open={open} onOpen={setOpen}>
        {SECTIONS[open]?.form_field_children?.map(field => (
          <View key={field.name} style={field.type === 'block' && styles.group}>
            {field.type === 'block' && <VeloraText style={styles.groupLabel}>{field.label}</VeloraText>}
            <FormFields form={form} fields={[field]} />
          </View>
        ))}
        {!readOnly && (
          <VeloraButton
            text={isLast ? 'SUBMIT' : 'CONTINUE'}
            isDisable={!isToday || !isNews || form.isBusy}
            onPress={isLast ? () => void form.submit() : goOn}
            customStyle={styles.button}
          />
        )}
      </Panels>
    </>
  );
}

const styles = StyleSheet.create({
  // The date strip's rounded top lies over what stands above it.
  behindDate: { height: 15, backgroundColor: COLOR.ROMAN_APPROX },
  group: { marginBottom: 18, paddingStart: 12, borderStartWidth: 2, borderColor: COLOR.QUATERNARY },
  groupLabel: { ...LOOK.heading, marginBottom: 12 },
  button: { marginHorizontal: 0 },
});
