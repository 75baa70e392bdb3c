import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, useFormProgress } from '../../core/navigation';
import { Api, dataOf, lastCounts, postSave } from '../../core/request';
import { sessionIds, useSession } from '../../core/sessionIds';
import { sessionValue } from '../../core/store/sharedValue';
import { askForLocation, currentPosition, type Position } from '../../platform/location';
import { FormFields, SubmitButton, useForm, type FormField, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useLoad, useTimedMessage } from '../../ui/hooks';
import type { IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { NONE_OPEN, Panels } from '../Panels';
import { awcDetailForm } from './definition';
import {
  bodyOfBuilding,
  datesOf,
  differs,
  FIELD_RULES,
  isBuildingComplete,
  lastUnlocked,
  mayPress,
  startOfBuilding,
  TYPE_RULES,
} from './rules';

const { heading, form_fields: SECTIONS } = awcDetailForm;
const LAST = SECTIONS.length - 1;
const SAVED = `${heading} are saved!`;

const ICONS: Record<string, IconName> = {
  'Basic and cost details': 'currency-inr',
  'Building details': 'home-outline',
  'Building facility details': 'water-pump',
  'Building repair details': 'hammer-wrench',
  'Building upgradation details': 'home-plus-outline',
};

/** What the form starts with when it is opened again. */
const lastSaved = sessionValue<FormValues>({});
/** A record on its way, which a form that is opened meanwhile goes on from. */
const underWay = sessionValue<FormValues>({});

const findPosition = async () => ((await askForLocation()) ? currentPosition(15_000) : undefined);

async function saveBuilding(record: FormValues, position?: Position): Promise<void> {
  const { awc_id } = sessionIds();
  underWay.set(record);
  const body = { ...bodyOfBuilding(record, dayjs(), position), awc_id };
  const reply = await postSave(Api.SET_AWC_INFO, body, undefined, lastCounts('building'));
  if (underWay.get() === record) underWay.set({});
  dataOf(reply);
  lastSaved.set(record);
}

/** The centre's building and what it holds, panel by panel. */
export function AWC() {
  useBackButton();
  const saved = lastSaved.useValue();
  const sent = underWay.useValue();
  // Without a position the record is sent all the same.
  const position = useLoad(findPosition, { on: 'mount', quiet: true }).data;
  const [entered, setEntered] = useState<FormValues>({});
  // A save that ended after its screen was left counts too.
  const record = { ...(isBuildingComplete(saved) && saved), ...sent, ...entered };
  const [open, setOpen] = useState(NONE_OPEN);
  const [continued, setContinued] = useState(0);
  const [isPosting, setPosting] = useState(false);
  // The open panel's form knows only its own entries.
  useFormProgress(() => (differs(record, saved) ? 'filled' : undefined));

  const goOn = async (values: FormValues) => {
    const merged = { ...record, ...values };
    setEntered(merged);
    setContinued(Math.max(continued, open + 1));
    if (open < LAST) return setOpen(open + 1);

    setPosting(true);
    await saveBuilding(merged, position).finally(() => setPosting(false));
  };
  const tell = useTimedMessage();
  // Another panel may be open by then.
  const closeLast = () => setOpen(held => (held === LAST ? NONE_OPEN : held));

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title={heading} hasBackButton />
      <Panels sections={SECTIONS} icons={ICONS} open={open} onOpen={setOpen} unlocked={lastUnlocked(continued, saved)}>
        <Panel
          section={SECTIONS[open]}
          isLast={open === LAST}
          {...{ record, saved, isPosting }}
          onSubmit={goOn}
          onSaved={() => tell(SAVED, { ms: 700, after: closeLast })}
        />
      </Panels>
    </Screen>
  );
}

interface PanelProps {
  section: FormField;
  isLast: boolean;
  isPosting: boolean;
  record: FormValues;
  saved: FormValues;
  onSubmit: (values: FormValues) => Promise<void>;
  onSaved: () => void;
}

/** A form of its own, so that closing the panel drops what wasn't continued. */
function Panel({ section, onSubmit, onSaved, ...state }: PanelProps) {
  const { t } = useI18n();
  const session = useSession();
  const fields = section.form_field_children ?? [];
  const form = useForm({
    fields,
    start: startOfBuilding(fields, state.record, session?.awc_code),
    rules: FIELD_RULES,
    typeRules: TYPE_RULES,
    onSubmit,
    ...(state.isLast ? { about: t(heading), after: onSaved } : { savesNothing: true }),
  });

  return (
    <>
      {datesOf(section, state.saved).map(({ label, day }) => (
        <CustomText key={label} style={styles.badge}>{`${t(label)} ${shownDay(day)}`}</CustomText>
      ))}
      <FormFields form={form} />
      <SubmitButton
        form={form}
        text={state.isLast ? 'SUBMIT' : 'CONTINUE'}
        enabled={({ isChanged }) => mayPress({ ...state, isChanged })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  badge: {
    ...LOOK.note,
    alignSelf: 'flex-start',
    marginBottom: 8,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 12,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
});
