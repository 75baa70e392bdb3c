import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { translate } from '../../core/i18n';
import { faultText } from '../../core/request';
import { contextState } from '../../core/store/contextStore';
import { VeloraButton } from '../../ui/buttons';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { Spinner } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { showToast } from '../../ui/toast';
import { Color, COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { workingRolesOf } from '../session';
import { beginWork, signOut, startWork } from '../signIn';
import { ChargeCard } from './ChargeCard';
import { loadCharges, type Charge } from './charges';

/** Who holds several roles says here in which one to work. */
export function UserRole() {
  /** Undefined while they are being loaded. */
  const [charges, setCharges] = useState<Charge[]>();
  const [chosen, setChosen] = useState<Charge>();
  const role = chosen?.text;

  useEffect(() => void fetchCharges().then(setCharges), []);
  const tryAgain = () => {
    setCharges(undefined);
    void fetchCharges().then(setCharges);
  };

  const { submit: proceed, isSending } = useSubmit(() => beginWork(role!), { savesNothing: true });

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
          {!charges && <Spinner />}
          {charges?.length === 0 && (
            <>
              <VeloraText style={styles.text}>Your roles could not be loaded.</VeloraText>
              <VeloraButton text="Try again" onPress={tryAgain} />
            </>
          )}
          {charges?.map((charge, index) => (
            <ChargeCard key={index} charge={charge} isChosen={charge === chosen} onPress={() => isSending || setChosen(charge)} />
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

/** The user's charges; none when they couldn't be loaded. */
async function fetchCharges(): Promise<Charge[]> {
  const roles = workingRolesOf(contextState().userRole);
  if (roles.length === 1) {
    await startWork(roles);
    return [];
  }
  return loadCharges(roles).catch(error => {
    showToast({ type: 'error', title: translate('Error'), text: translate(faultText(error)) });
    return [];
  });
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
