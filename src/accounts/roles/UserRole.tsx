import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { contextState } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { useLoad, useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { Spinner } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { Color, COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { workingRolesOf } from '../session';
import { beginWork, signOut, startWork } from '../signIn';
import { ChargeCard } from './ChargeCard';
import { loadCharges, type Charge } from './charges';

/** Who holds several roles says here in which one to work. */
export function UserRole() {
  const { data: charges, isBusy, reload } = useLoad(fetchCharges, { on: 'change', onReconnect: true, quiet: true, onFault: showError });
  const [chosen, setChosen] = useState<Charge>();
  const role = chosen?.text;

  const { submit: proceed } = useSubmit(() => beginWork(role!), { savesNothing: true });

  return (
    <Screen backgroundColor={COLOR.VERYLIGHTPINK} barColor={COLOR.VERYLIGHTPINK} barStyle="dark">
      <View style={styles.top}>
        <Image source={appImages.USER_ROLE_ICON} contentFit="contain" style={styles.picture} />
        <VeloraText role="heading" style={styles.heading}>
          Select your role
        </VeloraText>
        <VeloraText style={styles.text}>
          The registered mobile number provides access to the following roles; please select one to proceed.
        </VeloraText>
      </View>
      <View style={styles.panel}>
        <ScrollView role="radiogroup" contentContainerStyle={styles.list}>
          {isBusy && <Spinner />}
          {!isBusy && !charges?.length && (
            <>
              <VeloraText style={styles.text}>Your roles could not be loaded.</VeloraText>
              <VeloraButton text="Try again" onPress={reload} />
            </>
          )}
          {charges?.map((charge, index) => (
            <ChargeCard key={index} charge={charge} isChosen={charge === chosen} onPress={() => setChosen(charge)} />
          ))}
        </ScrollView>
        <VeloraButton
          text="Proceed"
          isDisable={!role}
          onPress={() => void proceed()}
          customStyle={[styles.proceed, { backgroundColor: Color.lightAssentsAccent1Primary }]}
        />
        <Pressable role="button" onPress={() => void signOut()} style={styles.logout}>
          <VeloraText style={styles.logoutText}>Logout</VeloraText>
        </Pressable>
      </View>
    </Screen>
  );
}

/** Whoever has only one starts to work in it. */
async function fetchCharges(): Promise<Charge[]> {
  const roles = workingRolesOf(contextState().userRole);
  if (roles.length > 1) return loadCharges(roles);
  await startWork(roles);
  return [];
}

const styles = StyleSheet.create({
  top: { alignItems: 'center', gap: 8, paddingHorizontal: 24, paddingTop: 24, paddingBottom: 20 },
  picture: { width: 200, height: 150 },
  heading: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f20, color: COLOR.CLOUD_BURST, textAlign: 'center' },
  text: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.STEEL_GREY, textAlign: 'center' },
  panel: {
    flex: 1,
    paddingHorizontal: 24,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: COLOR.WHITE,
  },
  list: { gap: 16, paddingVertical: 24 },
  proceed: { marginHorizontal: 0, marginTop: 8 },
  logout: { minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', marginVertical: 4 },
  logoutText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLUE_LIGHT },
});
