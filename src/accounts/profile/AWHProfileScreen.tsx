import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfig } from '../../core/config';
import type { ScreenProps } from '../../core/navigation';
import { AppBar } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { appImages } from '../../ui/images';
import { FullScreenLoader } from '../../ui/loaders';
import { EkycPage, type EkycOutcome } from '../../ui/media';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { ProfileMenu } from './ProfileMenu';
import { ProfileView } from './ProfileView';
import { useProfile } from './useProfile';

const STAFF_EKYC = { returnPage: `${appConfig.API_URL_V2}aww-ekyc-auth-redirectstatus`, signsOutFirst: true };

/** Shows the worker ("AWWProfile") or the helper of the centre, and takes either through an eKYC. */
export function AWHProfileScreen({ navigation, route }: ScreenProps<'AWHProfileScreen'>) {
  const fromScreen = route.params.fromScreen;
  const who = fromScreen === 'AWWProfile' ? 'worker' : 'helper';
  const { profile, ekyc, isLoading } = useProfile(who);
  const [isInEkyc, setInEkyc] = useState(false);
  const [isMenuOpen, setMenuOpen] = useState(false);

  const endEkyc = (outcome: EkycOutcome) => {
    setInEkyc(false);
    if (outcome.end === 'cancelled') return;
    const status = outcome.end === 'failed' ? outcome.reason : 'success';
    navigation.navigate('AWHSuccessScreen', { error: outcome.end === 'failed', status, fromScreen });
  };

  if (profile === null) {
    return (
      <Screen barColor={COLOR.WHITE} barStyle="dark">
        <AppBar title="" />
        <View style={styles.message}>
          <Image source={appImages.AWH_PROFILE} contentFit="contain" style={styles.picture} />
          <VeloraText style={styles.text}>{"AWH Profile doesn't exist"}</VeloraText>
        </View>
      </Screen>
    );
  }
  if (isInEkyc && ekyc) {
    return (
      <Screen barColor={COLOR.WHITE} barStyle="dark">
        <EkycPage url={ekyc.ekyc_url} rule={STAFF_EKYC} onEnd={endEkyc} />
      </Screen>
    );
  }
  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header
        title={who === 'worker' ? 'My Profile' : 'AWH Profile'}
        hasBackButton
        extraEvent={profile && (() => setMenuOpen(true))}
        extraEventIcon="dots-vertical"
        extraEventLabel="Menu"
      />
      {isLoading && <FullScreenLoader />}
      {profile && <ProfileView profile={profile} ekyc={ekyc} onStartEkyc={() => setInEkyc(true)} />}
      {profile && (
        <ProfileMenu
          visible={isMenuOpen}
          profile={profile}
          onClose={() => setMenuOpen(false)}
          onUpdate={() => navigation.navigate(who === 'worker' ? 'UpdateProfile' : 'UpdateAWHProfile')}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  picture: { width: 250, height: 250 },
  text: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f16, color: COLOR.BLACK2, textAlign: 'center' },
});
