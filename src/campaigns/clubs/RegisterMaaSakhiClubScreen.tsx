import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { IconButton, TextLink } from '../../ui/buttons';
import { CardDialog } from '../../ui/choices';
import { AppBar, CustomModal } from '../../ui/frames';
import { LOOK } from '../../ui/look';
import { Redirect } from '../../ui/Redirect';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Heading } from '../shared/CampaignForm';
import { addressOf, useStoredPhoto } from '../shared/photo';
import { toClubList } from '../shared/wayBack';
import { CLUB_SECTIONS, clubDetails, type ClubEntry, type ClubRecord } from './club';
import { MEETING_SECTIONS, meetingDetails, type MeetingRecord } from './meeting';
import type { Detail, Section } from './rows';

const CLUB_TITLE = 'Register Maa Sakhi Club';

/** A club or one of its meetings, to read. On the record's own day a pencil leads to its form. */
export function RegisterMaaSakhiClubScreen({ route }: ScreenProps<'RegisterMaaSakhiClubScreen'>) {
  const { clubData, activity } = route.params ?? {};
  if (typeof clubData !== 'object') return <Redirect to={toClubList} />;
  if ('sakhi_club' in clubData) return <ClubDetail entry={clubData} />;
  return activity ? <MeetingDetail meeting={activity} club={clubData} /> : <Redirect to={toClubList} />;
}

function ClubDetail({ entry }: { entry: ClubEntry }) {
  const { navigate } = useNavigation();
  const club = entry.sakhi_club;
  return (
    <Details
      title={CLUB_TITLE}
      day={club.date_of_formation}
      sections={CLUB_SECTIONS.map(({ title, rows }) => ({ title, rows: rows.flatMap(row => clubDetails(row, club)) }))}
      onEdit={() => navigate('AddMaaSakhiClubScreen', { editData: entry })}
    />
  );
}

function MeetingDetail({ meeting, club }: { meeting: MeetingRecord; club: ClubRecord }) {
  const { navigate } = useNavigation();
  const { base64 } = useStoredPhoto(meeting.group_photo_path);
  const edit = () =>
    navigate('AddMeetingScreen', { clubId: meeting.club_number, editData: meeting, sakhi_club: club, groupPhotoBase64: base64 });
  return (
    <Details
      title={meeting.activity_name ? 'Meeting' : CLUB_TITLE}
      day={meeting.activity_date}
      sections={MEETING_SECTIONS.map(({ title, rows }) => ({ title, rows: rows.flatMap(row => meetingDetails(row, meeting)) }))}
      photo={addressOf(base64)}
      onEdit={edit}
    />
  );
}

interface DetailsProps {
  title: string;
  day?: string | null;
  sections: Section<Detail>[];
  photo?: string;
  onEdit: () => void;
}

function Details({ title, day, sections, photo, onEdit }: DetailsProps) {
  const isOfToday = day === useToday().format(DATE_FORMATS.YYYY_MM_DD);
  const [info, setInfo] = useState<string>();
  const [showsPhoto, setShowsPhoto] = useState(false);
  const closeInfo = () => setInfo(undefined);
  useBackButton();

  const line = ({ label, value, info: text, opensPhoto }: Detail) => (
    <View key={label} style={styles.line}>
      <VeloraText style={styles.label}>{label}</VeloraText>
      <View style={styles.answer}>
        {opensPhoto ? (
          <TextLink role="button" text={value} onPress={() => setShowsPhoto(true)} />
        ) : (
          <VeloraText style={styles.value}>{value}</VeloraText>
        )}
        {text !== undefined && (
          <IconButton
            icon="information-outline"
            label={label}
            color={COLOR.LIGHT_BLUE}
            onPress={() => setInfo(text)}
            style={!value && styles.alone}
          />
        )}
      </View>
    </View>
  );

  return (
    <Screen>
      <View>
        <AppBar title={title} />
        {isOfToday && <IconButton icon="pencil" label="Edit" color={COLOR.PRIMARY} onPress={onEdit} style={styles.corner} />}
      </View>
      <ScrollView contentContainerStyle={styles.sections}>
        {sections.map(section => (
          <View key={section.title ?? ''}>
            {section.title && <Heading text={section.title} />}
            {section.rows.map(line)}
          </View>
        ))}
      </ScrollView>
      {info !== undefined && <CardDialog message={info} buttons={[{ text: 'Close', onPress: closeInfo }]} onClose={closeInfo} />}
      {showsPhoto && <PhotoViewer uri={photo} onClose={() => setShowsPhoto(false)} />}
    </Screen>
  );
}

function PhotoViewer({ uri, onClose }: { uri?: string; onClose: () => void }) {
  const { t } = useI18n();
  return (
    <CustomModal transparent animationType="fade" backdrop="#000000E6" onRequestClose={onClose}>
      <View style={styles.viewer}>
        <View style={styles.frame}>
          {uri && <Image source={{ uri }} cachePolicy="none" contentFit="contain" accessibilityLabel={t('Photo')} style={styles.photo} />}
        </View>
        <Pressable role="button" aria-label={t('Close')} onPress={onClose} style={styles.corner}>
          <CustomText style={styles.close}>✕</CustomText>
        </Pressable>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  corner: { ...LOOK.disc(TOUCH_SIZE), position: 'absolute', top: 4, end: 10 },
  sections: { gap: 20, padding: 16, paddingTop: 4 },
  line: { ...LOOK.row, minHeight: 48, gap: 12, paddingVertical: 2 },
  label: { ...LOOK.text, flex: 1, paddingVertical: 8, color: COLOR.STEEL_GREY },
  answer: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  alone: { marginStart: -12 },
  value: { ...LOOK.label, flexShrink: 1, paddingVertical: 8 },
  viewer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: { width: 300, height: 300, borderRadius: 12, overflow: 'hidden' },
  photo: { flex: 1 },
  close: { fontSize: FONT_SIZE.f24, color: COLOR.WHITE },
});
