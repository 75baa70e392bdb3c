import { Image } from 'expo-image';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../core/navigation';
import { IconButton } from '../ui/buttons';
import { useMirroring } from '../ui/direction';
import { Icon } from '../ui/Icon';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

const TILES = [
  { title: 'Daily Participation Details', route: 'DailyParticipationDetails', icon: 'account-group', colour: '#D85C54' },
  { title: 'Maa Sakhi Club', route: 'MaaSakhiClub', icon: 'mother-heart', colour: '#B5487E' },
  { title: 'Age Appropriate Yoga/Sports', route: 'AgeAppropriateYogaSports', icon: 'yoga', colour: '#28854C' },
  { title: 'Nal Jal Mitras', route: 'NalJalMitras', icon: 'water-pump', colour: '#2F7FC1' },
  { title: 'Sharing Indigenous Practices', route: 'SharingIndigenousPractices', icon: 'pot-mix', colour: '#B8690F' },
  { title: 'Community Rally', route: 'CommunityRally', icon: 'bullhorn', colour: '#7B4FB5' },
] as const;

/** The way into the campaign's six activities. */
export function FiftyYearsOfAnganwadi({ navigation }: ScreenProps<'FiftyYearsOfAnganwadi'>) {
  useBackButton();
  const mirroring = useMirroring();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <View style={styles.band}>
        <Image source={require('../assets/images/FiftyYear/Ang50Bg.svg')} style={[StyleSheet.absoluteFill, mirroring]} />
        <IconButton icon="arrow-left" label="Back" color={COLOR.WHITE} onPress={navigation.goBack} />
        <VeloraText role="heading" style={styles.title}>
          50 Years Of Anganwadi
        </VeloraText>
        <Image source={require('../assets/images/FiftyYear/FiftyYearIcon.svg')} style={styles.emblem} />
      </View>
      <ScrollView contentContainerStyle={styles.tiles}>
        {TILES.map(({ title, route, icon, colour }) => (
          <Pressable key={route} role="button" onPress={() => navigation.navigate(route)} style={styles.tile}>
            <View style={[LOOK.disc(52), { backgroundColor: `${colour}1F` }]}>
              <Icon name={icon} size={30} color={colour} />
            </View>
            <VeloraText style={styles.tileTitle}>{title}</VeloraText>
            <View style={styles.action}>
              <VeloraText style={styles.actionText}>Add/Update</VeloraText>
              <Icon name="arrow-right" size={18} color={COLOR.LIGHT_BLUE} />
            </View>
          </Pressable>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  band: {
    minHeight: 112,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingStart: 6,
    paddingEnd: 16,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  title: { flex: 1, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f20, color: COLOR.WHITE },
  emblem: { width: 76, height: 76 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 },
  tile: { ...LOOK.card, flexBasis: '40%', flexGrow: 1, gap: 10, padding: 14 },
  tileTitle: { ...LOOK.label, flexGrow: 1 },
  action: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  actionText: { ...LOOK.label, flexShrink: 1, fontSize: FONT_SIZE.f13, color: COLOR.LIGHT_BLUE },
});
