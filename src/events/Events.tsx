import { ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { useBackButton, type Destination, type ScreenProps } from '../core/navigation';
import { Header } from '../ui/headers';
import { Icon, type IconName } from '../ui/Icon';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

const eventTiles: { name: string; icon: IconName; leadsTo: Destination }[] = [
  { name: 'VHSND', icon: 'calendar-heart', leadsTo: { route: 'AdditionVHSND' } },
  { name: 'CBE', icon: 'account-group', leadsTo: { route: 'ViewCBE' } },
  {
    name: 'Training Module',
    icon: 'human-male-board',
    leadsTo: { route: 'Training', params: { id: 4, screenName: 'Training Module' } },
  },
];

export function Events({ navigation }: ScreenProps<'Events'>) {
  useBackButton();
  const width = (useWindowDimensions().width - 60) / 2;

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Events" hasBackButton />
      <ScrollView contentContainerStyle={styles.grid}>
        {eventTiles.map(({ name, icon, leadsTo }) => (
          <TouchableOpacity
            key={name}
            accessibilityRole="button"
            activeOpacity={0.75}
            onPress={() => navigation.open(leadsTo)}
            style={[styles.tile, { width, minHeight: (width * 120) / 157 }]}
          >
            <View style={styles.badge}>
              <Icon name={icon} size={30} color={COLOR.ROMAN_APPROX} />
            </View>
            <VeloraText style={styles.name}>{name}</VeloraText>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 20, padding: 20 },
  tile: { ...LOOK.card, alignItems: 'center', justifyContent: 'center', gap: 10, padding: 8 },
  badge: { ...LOOK.disc(54), backgroundColor: COLOR.VERYLIGHTPINK },
  name: {
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f13,
    color: COLOR.BLACK2,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
