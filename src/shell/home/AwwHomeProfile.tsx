/*
 * Lays out the worker's home: a header with name and centre, cards for the work areas, the action
 * tiles, links to figures and reports and, when online, resources and videos. `useHomeLinks`
 * supplies the online state and two ways to open a screen, which the page uses itself and also
 * hands to `ActionCenter`. Notifications, home visits and the monthly report go through
 * `openOnline`; beneficiaries, daily tracking and the dashboard don't. The name comes from the
 * shared context state, the centre from the session.
 */
import { useFocusEffect } from '@react-navigation/native';
import { ImageBackground } from 'expo-image';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { appConfig } from '../../core/config';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { useContextState } from '../../core/store/contextStore';
import { IconButton } from '../../ui/buttons';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { PosterPlayer } from '../../ui/media';
import { OfflineLearnMore } from '../../ui/messages';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { WorkerBadge } from '../WorkerBadge';
import { ActionCenter } from './ActionCenter';
import { HomeCard } from './HomeCard';
import { HomeLink } from './HomeLink';
import { useHomeLinks } from './useHomeLinks';

/**
 * One object shared by the three cards and by all renders, so it must not be changed in place.
 */
const FROM_HOME = { comeFromAwwHome: true };

/** What a centre worker sees first: the day's work areas, and shortcuts to the rest. */
export function AwwHomeProfile() {
  const { lang } = useI18n();
  const navigation = useNavigation();
  // Kept whole as well as taken apart, because `ActionCenter` takes the same links as its props.
  const links = useHomeLinks();
  const { isOnline, open, openOnline } = links;
  // Without `userData` or a name this is an empty string, so the badge and the heading get text in
  // any case.
  const name: string = useContextState(state => state.userData?.name) ?? '';
  // The code decides whether the header names the centre: a name without a code stays hidden,
  // while a code without a name still shows in its brackets.
  const centre = useCentre();

  // `deep` and `raised` must switch together. Online the header has 56 below its content and the
  // cards move up by 36, which leaves 20, the same as the header's padding at the top.
  return (
    <Screen backgroundColor={COLOR.WILD_SAND} clearFoot={false}>
      <ScrollView contentContainerStyle={styles.page}>
        <ImageBackground source={appImages.AwwBackground} contentFit="cover" style={[styles.header, isOnline && styles.deep]}>
          <View style={styles.worker}>
            <WorkerBadge name={name} />
            <View style={styles.fill}>
              <VeloraText style={styles.greeting}>Namaskar</VeloraText>
              <CustomText role="heading" numberOfLines={1} style={styles.name}>
                {name}
              </CustomText>
              {/* The space keeps the line's height until the session is read. */}
              <CustomText style={styles.centre}>{centre.awc_code ? `${centre.awc_name ?? ''} (${centre.awc_code})` : ' '}</CustomText>
            </View>
            <IconButton
              icon="bell-outline"
              label="Notifications"
              color={COLOR.WHITE}
              onPress={() => openOnline(() => open('Notification'))}
            />
          </View>
        </ImageBackground>
        <OfflineLearnMore />

        <View style={[styles.cards, isOnline && styles.raised]}>
          <HomeCard
            title="Beneficiaries"
            text="List of all beneficiaries in your AWC"
            picture={appImages.BAWW_PROFILE_NEW}
            // The tab itself: its route would open a copy inside this one.
            onPress={() => navigation.goToTab('BeneficiaryHome', FROM_HOME)}
          />
          <HomeCard
            title="Daily Tracking"
            text="Perform your daily activity"
            picture={appImages.DailyAwwProfile_New}
            onPress={() => open('DailyActivity', FROM_HOME)}
          />
          <HomeCard
            title="Home Visits"
            text="Plan your home visits today"
            picture={appImages.DhomeVisit_New}
            onPress={() => openOnline(() => open('HomeVisitList', FROM_HOME))}
          />
        </View>

        <View style={styles.section}>
          <VeloraText role="heading" style={styles.heading}>
            Action Center
          </VeloraText>
          <VeloraText style={styles.subHeading}>Find Most Used Actions Quickly</VeloraText>
          <ActionCenter {...links} />
        </View>

        <HomeLink icon="chart-line" text="Track your performance for the month" link="Dashboard" onPress={() => open('PostAwwHome')} />
        <HomeLink
          icon="file-chart-outline"
          text="Monthly Progress Report"
          link="MPR"
          onPress={() => openOnline(() => open('MprDashboard'))}
        />
        {isOnline && (
          <>
            <HomeLink
              icon="play-circle-outline"
              text="Resources you might need"
              link="View All"
              onPress={() =>
                open('Support', {
                  title: 'Resources',
                  url: Api.APP_RESOURCES_URL.replace('{lang}', `?lang=${lang || 'en'}`),
                  hasBackButton: true,
                  showHeader: true,
                })
              }
            />
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.videos}>
              {appConfig.LEARNING_VIDEOS.map((videoId, place) => (
                <PosterPlayer key={place} videoId={videoId} width={330} height={200} />
              ))}
            </ScrollView>
          </>
        )}
      </ScrollView>
    </Screen>
  );
}

/** The centre's name and code, read from the session each time the home comes to the front. */
function useCentre() {
  const [centre, setCentre] = useState<{ awc_name?: string; awc_code?: string }>({});
  // The callback must stay the same between renders. A new one each time would read the session
  // again after each `setCentre` that renders, and could go on without end.
  useFocusEffect(
    useCallback(() => {
      // No session empties the centre, while a failed read leaves the one shown before. The
      // promise isn't returned, as `useFocusEffect` expects a cleanup function or nothing.
      readSession().then(
        session => setCentre(session ?? {}),
        () => undefined,
      );
    }, []),
  );
  return centre;
}

/**
 * `deep` changes the bottom alone: `paddingBottom` wins over the header's `paddingVertical`, whose
 * 20 stays in force at the top.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { paddingBottom: 24 },
  header: { paddingHorizontal: 20, paddingVertical: 20, backgroundColor: COLOR.ROMAN_APPROX },
  worker: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  greeting: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.WHITE },
  name: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.WHITE },
  centre: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.WHITE },
  cards: { paddingHorizontal: 16, gap: 12 },
  // The first card reaches into the band, unless the offline notice lies between them.
  deep: { paddingBottom: 56 },
  raised: { marginTop: -36 },
  videos: { gap: 12, paddingTop: 12, paddingHorizontal: 16 },
  section: { marginTop: 24, paddingHorizontal: 8 },
  heading: {
    paddingHorizontal: 12,
    ...LOOK.heading,
  },
  subHeading: {
    paddingHorizontal: 12,
    marginBottom: 12,
    ...LOOK.note,
  },
});
