/*
 * Draws the cards of the assigned list: a short one for an officer and a fuller one for a centre,
 * with its opening, photo, learning and growth lines. A pressed line stores its entry in
 * `chosenCentre` and opens a screen that reads the centre from there. The photo goes another way:
 * its button hands the entry straight to the screen as parameters. Whether a centre has a worker
 * decides which of its lines can be pressed.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { appNavigation, openChosen } from '../../core/navigation';
import { Icon } from '../../ui/Icon';
import { inLanguage } from '../../ui/dates';
import { CustomText, VeloraText } from '../../ui/text';
import { Color, COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Card, Divider, formatTime, fullName, GREEN, Grow, Line, NameAndMobile, NAVY, RED, TYPE, withCode } from '../kit';
import { chosenCentre, hasWorker, type AssignedEntry } from './entry';

/**
 * Only screens that take their subject from the chosen entry belong here.
 */
type Onto = 'SSTabScreen' | 'EcceLearningListSS' | 'GrouthMonitring';

/** A line that makes the entry the chosen one and opens a screen about it; without `opens` only a line. */
function EntryLine({ entry, opens, children }: { entry: AssignedEntry; opens: Onto | false; children: ReactNode }) {
  // A plain view without the button role or the arrow, so nothing promises a press. The style is
  // the same as below, which keeps the height of the line.
  if (!opens) return <View style={styles.line}>{children}</View>;
  return (
    <Pressable role="button" onPress={() => openChosen(opens, () => chosenCentre.set(entry))} style={styles.line}>
      {children}
      <Icon name="chevron-right" color={NAVY} />
    </Pressable>
  );
}

export const OfficerCard = ({ entry }: { entry: AssignedEntry }) => (
  <Card>
    <CustomText style={TYPE.title}>{entry.zone_name}</CustomText>
    <EntryLine entry={entry} opens="SSTabScreen">
      <NameAndMobile name={fullName(entry)} mobile={entry.mobile_number} />
    </EntryLine>
  </Card>
);

/**
 * Whether the centre is open is told here by its opening time alone: with one it reads "Open" and
 * the time follows, without one "Close".
 */
export function CentreCard({ entry }: { entry: AssignedEntry }) {
  const { t, lang } = useI18n();
  const month = inLanguage(useToday(), lang).format('MMM YYYY');
  const isStaffed = hasWorker(entry);
  // The list sets this to 1 or 0 as it joins in the learning states. An entry that comes without
  // it reads "Not Completed".
  const hasLearned = entry.completevideo === 1;
  // The month is nested in the heading's text, so the two flow and wrap as one line.
  const ofMonth = (heading: string) => (
    <CustomText style={TYPE.label}>
      {t(heading)}
      <CustomText style={TYPE.note}>{` | ${month}`}</CustomText>
    </CustomText>
  );

  // In a vacant centre `isStaffed && …` gives false, which turns the first and the growth line
  // into plain ones. The learning line opens either way.
  return (
    <Card style={styles.card}>
      <EntryLine entry={entry} opens={isStaffed && 'SSTabScreen'}>
        <Grow>
          <CustomText style={TYPE.title}>{withCode(entry.zone_name, entry.awc_code)}</CustomText>
          {isStaffed ? <CustomText style={TYPE.text}>{fullName(entry)}</CustomText> : <State text="Vacant" color={RED} />}
        </Grow>
      </EntryLine>
      <Divider />
      <View style={styles.line}>
        <Grow>
          <State text={entry.awc_open_time ? 'Open' : 'Close'} color={entry.awc_open_time ? GREEN : RED} />
          {!!entry.awc_open_time && <CustomText style={TYPE.note}>{formatTime(entry.awc_open_time)}</CustomText>}
        </Grow>
        <PhotoStatus entry={entry} />
      </View>
      <Divider />
      <EntryLine entry={entry} opens="EcceLearningListSS">
        <Grow>
          {ofMonth('ECCE Learning')}
          <State text={hasLearned ? 'Completed' : 'Not Completed'} color={hasLearned ? GREEN : '#ED2121'} />
        </Grow>
      </EntryLine>
      <Divider />
      <EntryLine entry={entry} opens={isStaffed && 'GrouthMonitring'}>
        <Grow>{ofMonth('Growth Monitoring')}</Grow>
      </EntryLine>
    </Card>
  );
}

const State = ({ text, color }: { text: string; color: string }) => <VeloraText style={[styles.state, { color }]}>{text}</VeloraText>;

/**
 * Shared by a photo still to be verified with status 0 and an approved one; only the text tells
 * them apart.
 */
const GREEN_LABEL = { color: GREEN, backgroundColor: '#C0FBC6' };

/** A status that comes as text is none of these. */
const PHOTO_STATES = new Map<unknown, { text: string; look: object }>([
  [0, { text: 'Verify', look: GREEN_LABEL }],
  [1, { text: 'Approved', look: GREEN_LABEL }],
  [2, { text: 'Rejected', look: { color: RED, backgroundColor: '#FFCBCC' } }],
  ['needs_verification', { text: 'Verify', look: { color: COLOR.WHITE, backgroundColor: NAVY } }],
]);

function PhotoStatus({ entry }: { entry: AssignedEntry }) {
  // A map keeps the number 0 and the text '0' apart, where the keys of a plain object would make
  // them one. So 0 finds "Verify" and '0' finds nothing.
  const state = PHOTO_STATES.get(entry.verified_status);
  // Comes before the status is looked at: with an empty path, even a status of 1 reads "Photo not
  // captured". Only the empty text counts here; a path that is null or undefined goes on to the
  // status.
  if (entry.image_path === '') return <State text="Photo not captured" color={Color.colorGray_300} />;
  if (!state) return <State text="Unknown status" color={Color.colorGray_300} />;

  // Made once, as the same label stands either alone or inside the button.
  const label = <VeloraText style={[styles.label, state.look]}>{state.text}</VeloraText>;
  // The choice goes by the text, so both states that read "Verify" get the button, while
  // "Approved" and "Rejected" can't be pressed.
  return (
    <Line>
      <State text="Photo Captured" color={GREEN} />
      {state.text === 'Verify' ? (
        <Pressable role="button" onPress={() => appNavigation.navigate('verifyPhoto', entry)} style={styles.verify}>
          {label}
        </Pressable>
      ) : (
        label
      )}
    </Line>
  );
}

/**
 * `line` serves pressable and plain lines alike, so its height must suit a finger. `verify` gives
 * the small label a touch area of full height without making the label itself larger.
 */
const styles = StyleSheet.create({
  card: { gap: 6, paddingVertical: 8 },
  line: { minHeight: TOUCH_SIZE + 4, flexDirection: 'row', alignItems: 'center', gap: 8 },
  state: { ...TYPE.label, fontSize: 12 },
  label: { ...TYPE.title, paddingHorizontal: 12, paddingVertical: 6, borderRadius: 6, fontSize: 12 },
  verify: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
});
