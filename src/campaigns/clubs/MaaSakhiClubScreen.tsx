import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { useIsSavingIn } from '../../core/request';
import { countOf } from '../../core/text/numbers';
import { showError } from '../../core/toast';
import { EmptyListAnimation } from '../../ui/animations';
import { AppBar } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList } from '../../ui/lists';
import { FullScreenLoader, LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { nextClubNumber, type ClubEntry } from './club';
import { loadClubs, meetingsOf } from './requests';

/** The centre's mothers' clubs, each with its meetings. */
export function MaaSakhiClubScreen({ navigation }: ScreenProps<'MaaSakhiClub'>) {
  const { data, isBusy, isCurrent } = useLoad(loadClubs, { needsCurrent: () => true, onFault: showError });
  const clubs = data ?? [];
  useBackButton();

  const addClub = () => navigation.navigate('AddMaaSakhiClubScreen', { clubCount: clubs.length, club_number: nextClubNumber(clubs) });

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <AppBar title="Maa Sakhi Club" />
      <FullScreenLoader visible={isBusy} />
      {data && !isBusy && (
        <>
          <ScrollView contentContainerStyle={styles.list}>
            {clubs.map(entry => (
              <ClubCard key={entry.sakhi_club.club_number} entry={entry} />
            ))}
            {clubs.length === 0 && <EmptyList picture={<EmptyListAnimation />} text="No Maa Sakhi Club Added" fills />}
          </ScrollView>
          {/* Without today's list, a new club would take the number of one that exists. */}
          <Pressable role="button" disabled={!isCurrent} onPress={addClub} style={styles.addClub}>
            <View style={[styles.plus, !isCurrent && styles.greyed]}>
              <Icon name="plus" size={30} color={COLOR.WHITE} />
            </View>
            <VeloraText style={LOOK.label}>Add Maa Sakhi Club</VeloraText>
          </Pressable>
        </>
      )}
    </Screen>
  );
}

function ClubCard({ entry }: { entry: ClubEntry }) {
  const { navigate } = useNavigation();
  const { t } = useI18n();
  const { sakhi_club, sakhi_activity } = entry;
  // Its photo takes minutes on a slow line, and as long as the list lacks it she might add it once more.
  const isSaving = useIsSavingIn(meetingsOf(sakhi_club.club_number));

  return (
    <View style={styles.card}>
      <Line onPress={() => navigate('RegisterMaaSakhiClubScreen', { clubData: entry })}>
        <View style={styles.grow}>
          <CustomText style={LOOK.heading}>{sakhi_club.sakhi_club_name}</CustomText>
          <CustomText style={LOOK.note}>{`${t('Founding Members')} ${countOf(sakhi_club.founding_members)}`}</CustomText>
        </View>
      </Line>
      {sakhi_activity?.map((activity, index) => (
        <Line key={activity.id} onPress={() => navigate('RegisterMaaSakhiClubScreen', { activity, clubData: sakhi_club })}>
          <CustomText style={[LOOK.label, styles.grow]}>{`${t('Meeting')} ${index + 1}`}</CustomText>
          <CustomText style={LOOK.note}>{shownDay(activity.activity_date)}</CustomText>
        </Line>
      ))}
      <Pressable
        role="button"
        disabled={isSaving}
        onPress={() => navigate('AddMeetingScreen', { clubId: sakhi_club.club_number, sakhi_club })}
        style={styles.addMeeting}
      >
        {isSaving ? <LoaderData /> : <CustomText style={styles.link}>{` + ${t('Add Meeting')}`}</CustomText>}
      </Pressable>
    </View>
  );
}

const Line = ({ onPress, children }: { onPress: () => void; children: ReactNode }) => (
  <Pressable role="button" onPress={onPress} style={styles.line}>
    {children}
    <Icon name="chevron-right" color={COLOR.STEEL} />
  </Pressable>
);

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: 12, padding: 16 },
  card: { ...LOOK.card, paddingHorizontal: 14 },
  line: { ...LOOK.row, gap: 8, paddingVertical: 12 },
  grow: { flex: 1, gap: 2 },
  addMeeting: { minHeight: TOUCH_SIZE + 4, alignItems: 'center', justifyContent: 'center' },
  link: { ...LOOK.label, color: COLOR.LIGHT_BLUE },
  addClub: { alignSelf: 'center', alignItems: 'center', gap: 6, padding: 12 },
  plus: { ...LOOK.disc(56), backgroundColor: COLOR.PRIMARY },
  greyed: { backgroundColor: COLOR.SILVER_APPROX },
});
