import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LIST_SCREENS_OPTION, SCREEN_OF_TYPE, typeOfScreen } from '../../core/constants/beneficiaryLists';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { systemAlert } from '../../platform/alert';
import { VeloraSeparatorButton } from '../../ui/buttons';
import { Header } from '../../ui/headers';
import { useIsOnline } from '../../ui/hooks';
import { EmptyList, RowList } from '../../ui/lists';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { cardsOf, type Card, type Section } from './sections';
import { useCategoryVisits } from './useCategoryVisits';
import { VisitCard } from './VisitCard';
import { VisitPopup } from './VisitPopup';

const SECTIONS: { name: Section; text: string }[] = [
  { name: 'today', text: 'DUE TODAY' },
  { name: 'upcoming', text: 'UPCOMING' },
  { name: 'late', text: 'LATE' },
];

/** The visits of one category, where the day of a due or late one can be recorded. */
export function CategoryHomeVisitList({ route }: ScreenProps<'CategoryHomeVisitList'>) {
  const { screenName, resetItem } = route.params;
  const type = typeOfScreen(screenName) ?? 'pregnant_woman';
  useBackButton();
  return (
    <Screen>
      <Header title={LIST_SCREENS_OPTION[SCREEN_OF_TYPE[type]].screenTitle} hasBackButton />
      {/* Another category starts afresh, so that no visit is saved under the wrong type. */}
      <Sections key={type} type={type} emptiesOnFocus={resetItem} />
    </Screen>
  );
}

function Sections({ type, emptiesOnFocus }: { type: string; emptiesOnFocus?: boolean }) {
  const isOnline = useIsOnline();
  const { lists, isBusy, record } = useCategoryVisits(type);
  const [section, setSection] = useState<Section>('today');
  const [chosen, setChosen] = useState<Card>();

  const press = (card: Card) => (isOnline ? setChosen(card) : systemAlert(NOT_OFFLINE));

  return (
    <>
      <View role="tablist" style={styles.bar}>
        {SECTIONS.map(({ name, text }) => (
          <VeloraSeparatorButton
            key={name}
            role="tab"
            aria-selected={name === section}
            text={text}
            count={lists && (lists[name]?.due_total_count ?? 0)}
            onPress={() => setSection(name)}
            customStyle={[styles.segment, name === section && styles.current]}
          />
        ))}
      </View>
      <RowList
        rows={emptiesOnFocus && isBusy ? [] : cardsOf(lists, section)}
        keyOf={card => card.key}
        isBusy={isBusy}
        empty={<EmptyList text="Records not available" />}
        row={card => <VisitCard card={card} type={type} onPress={card.responds ? () => press(card) : undefined} />}
      />
      {chosen && <VisitPopup card={chosen} save={record} onClose={() => setChosen(undefined)} />}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    marginHorizontal: '4.5%',
    marginVertical: 12,
    overflow: 'hidden',
    borderWidth: 1,
    borderEndWidth: 0,
    borderColor: COLOR.ROMAN_APPROX,
  },
  segment: { flex: 1 },
  current: { backgroundColor: '#F6C9C6' },
});
