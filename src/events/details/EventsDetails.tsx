import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { errorOf, getOpened, holds, isOutage, nextCorrects, ONE_AT_MOST, postSave } from '../../core/request';
import { useSession } from '../../core/sessionIds';
import { fillPlaces } from '../../core/text/labels';
import {
  FormFields,
  FormPage,
  isYes,
  leavesOf,
  SubmitButton,
  useForm,
  withWireDates,
  type FormField,
  type FormValues,
} from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useLoad, useSaveRecord } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { titleOf } from '../definitions';
import { Awaited } from '../shared/pieces';
import { BLANK, KINDS, type Kind, type Opening, type PastEventRow } from './kinds';
import { rulesOfEvent, TYPE_RULES } from './rules';
import { formEventfield } from './serverForm';

/** The form of an event that a message has announced. */
export function EventsDetails({ route: { params } }: ScreenProps<'EventsDetails'>) {
  useBackButton();
  const { screenName = '', id } = params;
  const kind = KINDS.get(screenName);
  return (
    <Screen>
      <Header title={titleOf(screenName)} hasBackButton />
      {kind && <Event key={`${screenName} ${id}`} screenName={screenName} kind={kind} id={id} />}
    </Screen>
  );
}

interface Props {
  screenName: string;
  kind: Kind;
  id?: number | string;
}

/** A refusal says that there is no record yet, and leaves an empty form. */
async function loadOpening({ kind, id }: Pick<Props, 'kind' | 'id'>, fields: FormField[]): Promise<Opening> {
  const url = kind.loadUrl(String(id ?? ''));
  const reply = url ? await getOpened(url, { lang: 'en' }) : undefined;
  if (reply && isOutage(reply)) throw errorOf(reply);
  return reply && !reply.error && reply.data.data ? kind.open(reply.data.data, dayjs(), fields) : BLANK;
}

function Event(props: Props) {
  const [fields] = useState(() => props.kind.fields(formEventfield.get()[0]?.form_fields));
  const { data, fault, isCurrent } = useLoad(() => loadOpening(props, fields), { on: 'mount' });
  // A form that began with what stood there before the last save would send that back. Once begun it stays.
  const [opening, begin] = useState<Opening>();
  if (!opening && data && isCurrent) begin(data);
  if (!opening) return !fault && <Awaited />;

  return (
    <FormPage>
      {!opening.isFull && <EventForm {...props} fields={fields} opening={opening} />}
      {opening.earlier.length > 0 && (
        <VeloraText style={[LOOK.heading, !opening.isFull && styles.belowForm]}>{props.kind.earlierTitle}</VeloraText>
      )}
      {opening.earlier.map((row, place) => (
        <EarlierEvent key={place} {...row} />
      ))}
    </FormPage>
  );
}

/** Of a stored record only what the form has a field for, as it is sent. */
function enteredIn(fields: FormField[], { start }: Opening): FormValues {
  const names = leavesOf(fields).map(({ name }) => name);
  return Object.fromEntries(Object.entries(withWireDates(fields, start)).filter(([name]) => names.includes(name)));
}

function EventForm({ screenName, kind, id, fields, opening }: Props & { fields: FormField[]; opening: Opening }) {
  const session = useSession();
  const { t } = useI18n();
  const saveRecord = useSaveRecord();
  const message = fillPlaces(t('Record {0} Successfully'), t(opening.isEdit ? 'Updated' : 'Created'));
  const form = useForm({
    fields,
    start: { event_id: id, awc_code: session?.awc_code, ...opening.start },
    rules: rulesOfEvent(fields),
    typeRules: TYPE_RULES,
    about: t(titleOf(screenName)),
    success: message,
    onSubmit(values) {
      const lookUp = async () => {
        const stored = await loadOpening({ kind, id }, fields);
        return stored.isEdit && holds(values, enteredIn(fields, stored)) ? stored : undefined;
      };
      const over = (stored: Opening) => ({ url: kind.saveUrl(stored), payload: kind.bodyOf({ ...stored.start, ...values }, stored) });
      const way = nextCorrects(`${kind.loadUrl(String(id))}`, over, ONE_AT_MOST);
      const save = postSave(kind.saveUrl(opening), kind.bodyOf(values, opening), lookUp, way);
      return saveRecord(save, { message, closes: ['EventsDetails'], returnsTo: 'Events' });
    },
  });

  return (
    <>
      <FormFields form={form} />
      <SubmitButton form={form} enabled={({ values, isChanged }) => isChanged && (!kind.question || isYes(values[kind.question]))} />
    </>
  );
}

const EarlierEvent = ({ event_date, event_theme }: PastEventRow) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      {!!event_theme && <CustomText style={LOOK.note}>{shownDay(event_date)}</CustomText>}
      <VeloraText style={LOOK.label}>{event_theme ?? 'Date'}</VeloraText>
    </View>
    {!event_theme && <CustomText style={LOOK.text}>{shownDay(event_date)}</CustomText>}
  </View>
);

const styles = StyleSheet.create({
  belowForm: { marginTop: 30 },
  row: { ...LOOK.row, paddingVertical: 12 },
  texts: { flex: 1 },
});
