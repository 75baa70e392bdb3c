/*
 * Shows a bottom sheet with a person's identity and the actions for them, and carries out the one
 * that is pressed. A press first has to pass a check of connection and focus. Then the action
 * either replaces the sheet with a question of its own, held in `step`, or closes the menu and
 * opens another screen. Which entries exist, which are greyed and where they lead is worked out in
 * `entries`.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { useNavigation } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { UpdateBirthRegistrationNo } from '../../identity';
import { isConnectedNow } from '../../platform/network';
import type { ListRecord } from '../../storage/cache/lists';
import { BottomSheet } from '../../ui/frames';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { identityLine, maskedMobileOf } from '../record';
import { destinationOf, isEnabled, listMenuOf } from './entries';
import type { ListAction } from './listMenus';
import type { Subject } from './needs';
import { BeneficiaryDeceased, DeleteBeneficiary, MigrateOutPopup } from './questions';

interface Props extends Subject {
  /** In place of those of the category. */
  entries?: ListAction[];
  /**
   * Only the question about a death uses it, as `goBack`.
   */
  isOnProfile?: boolean;
  /** An entry was chosen. */
  onChoose?: () => void;
  /**
   * Handed on to the question about deletion, the only one that receives it.
   */
  markDeleted?: (id: ListRecord['id']) => void;
  /** The menu and whatever it showed are over. */
  onClose: () => void;
}

/** What a worker can do for one beneficiary. It is open for as long as it is drawn. */
export function Popup({ entries, isOnProfile, onChoose, markDeleted, onClose, ...subject }: Props) {
  const { item, screenName } = subject;
  const navigation = useNavigation();
  // The subject plus what the rules of the entries also need: the current day and the worker's
  // state. Without a session the state is undefined.
  const situation = { ...subject, today: useToday(), stateId: useSession()?.state_id };
  // Undefined means that the menu itself is showing. Nothing sets it back, so a question is never
  // followed by the menu again.
  const [step, setStep] = useState<ListAction['step']>();

  const choose = async (entry: ListAction) => {
    // The check takes time, in which the worker may have moved to another screen; opening a route
    // then would pull them away. If either condition fails, the menu stays as it is and `onChoose`
    // isn't called.
    if (!(await isConnectedNow()) || !navigation.isFocused()) return;
    onChoose?.();
    // Has to come before `onClose`: the question is drawn by this component, so closing the menu
    // here would end it before it appeared.
    if (entry.step) return setStep(entry.step);
    onClose();
    // Still works after `onClose`, because `subject` was captured when the entry was drawn and
    // doesn't depend on the menu staying open.
    const destination = destinationOf(entry, subject);
    if (destination) navigation.open(destination);
  };

  // Each question gets the menu's own `onClose`, so finishing or dismissing it ends the whole
  // popup. These returns stand below the hooks, whose number mustn't change with the step.
  if (step === 'migrateOut') return <MigrateOutPopup item={item} onClose={onClose} />;
  if (step === 'birthNumber') return <UpdateBirthRegistrationNo item={item} onClose={onClose} />;
  if (step === 'delete') return <DeleteBeneficiary item={item} markDeleted={markDeleted} onClose={onClose} />;
  if (step === 'death') return <BeneficiaryDeceased item={item} goBack={isOnProfile} onClose={onClose} />;
  return (
    <BottomSheet visible onClose={onClose} style={styles.sheet}>
      <CustomText role="heading" style={styles.name}>
        {identityLine(item, screenName)}
      </CustomText>
      <CustomText style={styles.mobile}>{maskedMobileOf(item)}</CustomText>
      <ScrollView persistentScrollbar>
        {(entries ?? listMenuOf(screenName)).map(entry => (
          <Entry key={entry.title} entry={entry} disabled={!isEnabled(entry, situation)} onPress={() => void choose(entry)} />
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

/**
 * A disabled entry stays visible with a faded icon and grey title, so the worker sees that the
 * action exists but doesn't apply now.
 */
const Entry = ({ entry, disabled, onPress }: { entry: ListAction; disabled: boolean; onPress: () => void }) => (
  <Pressable role="button" disabled={disabled} onPress={onPress} style={({ pressed }) => [styles.entry, pressed && styles.dim]}>
    <Image source={entry.icon} contentFit="contain" style={[styles.icon, disabled && styles.dim]} />
    <VeloraText style={[styles.title, disabled && styles.greyed]}>{entry.title}</VeloraText>
  </Pressable>
);

/**
 * `dim` serves two cases: the whole entry while it is pressed, and just the icon of a disabled
 * one.
 */
const styles = StyleSheet.create({
  sheet: { maxHeight: '80%', paddingTop: 22, paddingBottom: 10 },
  name: { ...LOOK.label, fontSize: FONT_SIZE.f16 },
  mobile: { ...LOOK.note, marginBottom: 8 },
  // The line stands above: below the last entry it would lie on the window's edge.
  entry: {
    ...LOOK.row,
    borderBottomWidth: 0,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLOR.SILVER_APPROX,
    gap: 14,
    minHeight: 48,
    paddingVertical: 6,
  },
  icon: { width: 20, height: 20 },
  title: { ...LOOK.text, flex: 1, color: COLOR.BLACK },
  greyed: { color: '#999' },
  dim: { opacity: 0.45 },
});
