import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { BeingSaved, beginWork, signOut, WORKER } from '../../accounts';
import { mayDropBeneath, openChosen, type ScreenProps } from '../../core/navigation';
import { savesUnderWay } from '../../core/request';
import { tellFault } from '../../core/tellFault';
import { IconButton } from '../../ui/buttons';
import { useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { showLangSelect } from '../../ui/language';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { switchRole, useRole } from '../charge';
import { BareScreen, ConfirmationPopUp, NAVY, ORANGE, TYPE } from '../kit';
import { menuOf, type MenuItem } from './items';
import { SwitchRoleDialog } from './SwitchRoleDialog';

/** The officer's own screens, her charges, the language and the way out. */
export function SSSubMenu({ navigation }: ScreenProps<'SSSubMenu'>) {
  const role = useRole();
  const [showsCharges, setShowsCharges] = useState(false);
  const [pickedRole, setPickedRole] = useState<string>();
  const [asksLogout, setAsksLogout] = useState(false);
  /** The saves for which a logout waits, such as a voice note that is still on its way. */
  const [awaited, setAwaited] = useState<Promise<unknown>>();

  // Her own centre brings a home of its own.
  const { submit: beginAsWorker } = useSubmit(async () => (await mayDropBeneath()) && beginWork(WORKER), {
    savesNothing: true,
    holdsNothing: true,
  });
  const switchTo = (picked: string) =>
    picked === WORKER ? void beginAsWorker() : openChosen('SupportiveSupervissionHome', () => void switchRole(picked).catch(tellFault));

  function logOut() {
    const saves = savesUnderWay();
    if (!saves) return void signOut();
    setAwaited(saves);
    void saves.then(() => setAwaited(now => (now === saves ? undefined : now)));
  }

  function press({ opens }: MenuItem) {
    if (opens === 'logout') return setAsksLogout(true);
    if (opens !== 'language') return navigation.navigate(opens);
    return showLangSelect();
  }

  return (
    <BareScreen backgroundColor={COLOR.WHITE}>
      <View style={styles.header}>
        <Pressable role="button" aria-expanded={showsCharges} onPress={() => setShowsCharges(true)} style={styles.switch}>
          <VeloraText style={styles.switchText}>Switch Role</VeloraText>
          <Icon name="menu-down" color={COLOR.WHITE} />
        </Pressable>
        <IconButton icon="close" label="Close" color={COLOR.WHITE} onPress={navigation.goBack} />
      </View>
      <ScrollView contentContainerStyle={styles.items}>
        {menuOf(role).map(item => (
          <Pressable key={item.opens} role="button" onPress={() => press(item)} style={styles.item}>
            <Icon name={item.icon} color={ORANGE} />
            <VeloraText style={styles.itemText}>{item.text}</VeloraText>
            <Icon name="chevron-right" color={COLOR.STEEL} />
          </Pressable>
        ))}
      </ScrollView>

      {showsCharges && <SwitchRoleDialog onPick={setPickedRole} onClose={() => setShowsCharges(false)} />}
      {pickedRole !== undefined && (
        <ConfirmationPopUp
          question="Are you sure you want to Change your role"
          onYes={() => switchTo(pickedRole)}
          onClose={() => setPickedRole(undefined)}
        />
      )}
      {asksLogout && <ConfirmationPopUp question="Are you sure you want to logout" onYes={logOut} onClose={() => setAsksLogout(false)} />}
      {awaited && <BeingSaved onClose={() => setAwaited(undefined)} />}
    </BareScreen>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', justifyContent: 'space-between', padding: 10, paddingStart: 16, backgroundColor: NAVY },
  switch: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 16,
    paddingEnd: 8,
    borderWidth: 1,
    borderColor: ORANGE,
    borderRadius: 22,
  },
  switchText: { ...TYPE.label, color: COLOR.WHITE },
  items: { paddingHorizontal: 16 },
  item: { ...LOOK.row, minHeight: 56, gap: 14, paddingVertical: 8 },
  itemText: { ...TYPE.label, flex: 1 },
});
