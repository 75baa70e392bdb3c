import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../core/navigation';
import { sleep } from '../core/timing';
import { CategoryIcon } from '../ui/CategoryIcon';
import { Header } from '../ui/headers';
import { useSubmit } from '../ui/hooks';
import { Icon } from '../ui/Icon';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';

const TILES = [
  { screenName: 'PregnantWomen', lines: ['Pregnant', 'Women'] },
  { screenName: 'LactatingWoman', lines: ['Lactating', 'Mothers'] },
  { screenName: 'Children_0m_6m', lines: ['Children', '(0 - 6 months)'] },
  { screenName: 'Childrend_6m_3y', lines: ['Children', '(6 mon - 3 years)'] },
];

/** How long the tick shows, and how long the tiles rest after it. */
const BEAT_MS = 200;

/** The scheduler: a choice of category on the way to the lists. */
export function AwwHome({ navigation }: ScreenProps<'AwwHome'>) {
  const [chosen, setChosen] = useState<string>();
  const { submit: choose, isSending: rests } = useSubmit(
    async (screenName: string) => {
      setChosen(screenName);
      await sleep(BEAT_MS);
      setChosen(undefined);
      if (navigation.isFocused()) navigation.navigate('HomeVisitList', { screenName });
      await sleep(BEAT_MS);
    },
    { savesNothing: true, holdsNothing: true, reopens: 'atOnce' },
  );
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header
        title="Home Visit Scheduler"
        hasBackButton
        extraEvent={() => navigation.navigate('Notification')}
        extraEventIcon="bell-outline"
        extraEventLabel="My Notification"
      />
      <ScrollView contentContainerStyle={styles.tiles}>
        {TILES.map(({ screenName, lines }) => {
          const isChosen = screenName === chosen;
          return (
            <Pressable
              key={screenName}
              role="button"
              disabled={rests}
              onPress={() => void choose(screenName)}
              style={[styles.tile, isChosen && styles.chosenTile]}
            >
              <CategoryIcon type={screenName} size={56} color={isChosen ? COLOR.WHITE : COLOR.ACTIVE} />
              {lines.map(line => (
                <VeloraText key={line} style={[styles.line, isChosen && styles.chosenLine]}>
                  {line}
                </VeloraText>
              ))}
              {isChosen && (
                <View style={styles.tick}>
                  <Icon name="check" size={16} color={COLOR.ROMAN_APPROX} />
                </View>
              )}
            </Pressable>
          );
        })}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: 16 },
  tile: { ...LOOK.card, flexBasis: '40%', flexGrow: 1, minHeight: 150, alignItems: 'center', justifyContent: 'center', gap: 4, padding: 8 },
  chosenTile: { backgroundColor: COLOR.PRIMARY },
  line: { ...LOOK.label, textAlign: 'center', textTransform: 'uppercase' },
  chosenLine: { color: COLOR.WHITE },
  tick: { ...LOOK.disc(22), position: 'absolute', top: 8, end: 8, backgroundColor: COLOR.WHITE },
});
