import { useFocusEffect } from '@react-navigation/native';
import { ImageBackground } from 'expo-image';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { LogoutSync } from '../../accounts';
import { onAppEvent } from '../../core/events';
import { useI18n } from '../../core/i18n';
import type { RouteName, ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { Api, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { useContextState } from '../../core/store/contextStore';
import { systemAlert } from '../../platform/alert';
import { appVersion } from '../../platform/appInfo';
import { BeneficiarySelect } from '../../registration';
import { listedFamilies } from '../../storage/families/families';
import { useIsOnline, useLoad, useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { showLangSelect } from '../../ui/language';
import { LOOK } from '../../ui/look';
import { FullScreenLoader, LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { WorkerBadge } from '../WorkerBadge';
import { ENTRIES, type MenuEntry } from './entries';
import { logOut } from './logout';
import { openPartnerApp } from './partnerApp';

/** The only state whose centres work with the partner's anthropometry app. */
const PARTNER_STATE = 23;

/** The worker's less frequent work, the language, and the way out. */
export function More({ navigation }: ScreenProps<'NewMore'>) {
  const { t, lang } = useI18n();
  const isOnline = useIsOnline();
  const worker = useContextState(state => state.userData);
  const surveyRoute = useSurveyRoute();
  const [choosesCategory, setChoosesCategory] = useState(false);
  const [leaving, setLeaving] = useState<'asked' | 'underWay' | 'recordsWait' | null>(null);
  const location = useSubmit(
    async () => {
      const known = await knownLocation();
      if (navigation.isFocused()) navigation.navigate('UpdateAWCLocation', known);
    },
    { savesNothing: true, reopens: 'atOnce' },
  );

  useFocusEffect(
    useCallback(() => {
      // The menu stays until she has read why she can't leave.
      if (!isOnline && !leaving) navigation.navigate('Home');
    }, [isOnline, leaving, navigation]),
  );

  const actions: Record<NonNullable<MenuEntry['action']>, () => void> = {
    mpr: () => navigation.navigate('MprDashboard'),
    familySurvey: () => surveyRoute && navigation.navigate(surveyRoute),
    withoutAadhaar: () => setChoosesCategory(true),
    location: () => void location.submit(),
    language: showLangSelect,
    partner: () => void openPartnerApp(),
    logout: () => {
      setLeaving('asked');
      systemAlert('', t('Are you sure you want to logout?'), [
        { text: t('Cancel'), onPress: () => setLeaving(null) },
        {
          text: t('Ok'),
          onPress: () => {
            setLeaving('underWay');
            void logOut().then(outcome => setLeaving(outcome === 'recordsWait' ? outcome : null));
          },
        },
      ]);
    },
  };

  const press = ({ offline = 'silent', action, route, params }: MenuEntry) => {
    if (!isOnline && offline === 'alert') systemAlert(NOT_OFFLINE);
    if (!isOnline && offline !== 'works') return;
    if (action) actions[action]();
    else if (route) navigation.navigate(route, typeof params === 'function' ? params(lang || 'en') : params);
  };

  /** What an entry leads to is still being found out. */
  const isAwaited = ({ action }: MenuEntry) => (action === 'familySurvey' && !surveyRoute) || (action === 'location' && location.isSending);
  const entries = ENTRIES.filter(({ action }) => action !== 'partner' || Number(worker?.state_id) === PARTNER_STATE);
  return (
    <Screen>
      <ImageBackground source={appImages.UN_SPLASH} contentFit="cover" style={styles.band}>
        <WorkerBadge name={worker?.name ?? ''} />
        <View style={styles.fill}>
          <CustomText role="heading" numberOfLines={1} style={styles.name}>
            {worker?.name ?? ''}
          </CustomText>
          <CustomText style={styles.number}>{worker?.mobile_number ?? ''}</CustomText>
          <Pressable
            role="link"
            style={styles.profileLink}
            onPress={() => isOnline && navigation.navigate('AWHProfileScreen', { fromScreen: 'AWWProfile' })}
          >
            <VeloraText style={styles.profile}>View Profile</VeloraText>
          </Pressable>
        </View>
      </ImageBackground>

      <ScrollView>
        {entries.map(entry => (
          <Pressable
            key={entry.label}
            role="button"
            onPress={() => press(entry)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <Icon name={entry.icon} color={COLOR.ROMAN_APPROX} />
            <VeloraText style={styles.label}>{entry.label}</VeloraText>
            {isAwaited(entry) ? <LoaderData /> : <Icon name="chevron-right" color={COLOR.REGENT_GRAY} />}
          </Pressable>
        ))}
        <CustomText style={styles.version}>{`${t('Version')} ${appVersion}`}</CustomText>
      </ScrollView>

      <BeneficiarySelect
        visible={choosesCategory}
        offer="mothersAndGirls"
        onClose={() => setChoosesCategory(false)}
        onChoose={screenName => navigation.navigate('EkycFrsImpInstruction', { screenName, keyName: 'More', configType: 'NON_AADHAAR' })}
      />
      <FullScreenLoader visible={leaving === 'underWay'} transparent />
      {leaving === 'recordsWait' && (
        <LogoutSync
          onClose={() => setLeaving(null)}
          onShowRecords={() => {
            setLeaving(null);
            navigation.navigate('DataSync');
          }}
        />
      )}
    </Screen>
  );
}

/** A centre with families goes on with its list; undefined while the phone looks. */
function useSurveyRoute(): RouteName | undefined {
  const { data: families, isBusy, setData } = useLoad(() => listedFamilies(1));
  // Right after a sign-in the centre's families may still be on their way. A failed read leaves the last one.
  const readAgain = useEffectEvent(
    () =>
      void listedFamilies(1).then(
        found => setData(() => found),
        () => undefined,
      ),
  );
  useEffect(() => onAppEvent('getFamilyHeadDataEvent', () => readAgain()), []);
  if (isBusy) return undefined;
  return families?.length ? 'FamilyListing' : 'FamilySurveyWelcome';
}

/** Whether the centre's position has been recorded, and when. */
async function knownLocation() {
  const unknown = { getLatLong: false, updated_at: null };
  const session = await readSession().catch(() => null);
  if (!session) return unknown;
  const { error, data } = await postSealed(Api.GET_AWC_LATITUDE_LONGITUDE, { awc_id: session.awc_id });
  return error ? unknown : { getLatLong: true, updated_at: data.data?.updated_at };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  band: {
    minHeight: 116,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 20,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  name: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f16, color: COLOR.WHITE },
  number: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.WHITE },
  // Room for a finger, without moving the lines apart.
  profileLink: { alignSelf: 'flex-start', minHeight: TOUCH_SIZE, justifyContent: 'center', marginVertical: -10 },
  profile: {
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f13,
    color: COLOR.WHITE,
    textDecorationLine: 'underline',
  },
  row: {
    minHeight: 56,
    ...LOOK.row,
    gap: 16,
    paddingHorizontal: 20,
  },
  pressed: { backgroundColor: COLOR.VERYLIGHTPINK },
  label: { flex: 1, paddingVertical: 8, ...LOOK.text },
  version: {
    padding: 20,
    ...LOOK.note,
    textAlign: 'center',
  },
});
