import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { columnWidth } from '../columns';
import { EntryPress } from '../fields/EntryPress';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

export interface Choice {
  text: string;
  /** What a screen reader says. */
  label: string;
  isChosen: boolean;
  isOffered: boolean;
  /** Their colours. */
  dots?: string[];
  choose: () => void;
}

interface Props {
  columns: number;
  rowHeight?: number;
  choices: Choice[];
  /** Left free before the first choice. */
  emptyPlaces?: number;
  /** The ground of the chosen one. */
  accent?: string;
  /** As high as its rows. */
  isInline?: boolean;
}

export const numbers = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** Room for the six weeks that a month can touch. More rows than fit scroll. */
export const GRID_HEIGHT = 6 * TOUCH_SIZE;

/** Choices of one kind in a grid that opens at the chosen one. */
export function ChoiceGrid({ columns, rowHeight = TOUCH_SIZE, choices, emptyPlaces = 0, accent = COLOR.PRIMARY, isInline }: Props) {
  const scroll = useRef<ScrollView>(null);
  const width = columnWidth(columns);
  const chosenRow = Math.floor(choices.findIndex(choice => choice.isChosen) / columns);

  return (
    <ScrollView
      ref={scroll}
      scrollEnabled={!isInline}
      style={!isInline && styles.grid}
      onContentSizeChange={() => scroll.current?.scrollTo({ y: (chosenRow + 1) * rowHeight - GRID_HEIGHT / 2, animated: false })}
    >
      <View style={styles.rows}>
        {Array.from({ length: emptyPlaces }, (_, place) => (
          <View key={place} style={{ width }} />
        ))}
        {choices.map(({ text, label, isChosen, isOffered, dots, choose }) => (
          <EntryPress
            key={label}
            role="button"
            accessibilityLabel={label}
            aria-selected={isChosen}
            disabled={!isOffered}
            onPress={choose}
            style={[styles.place, { width, height: rowHeight }]}
          >
            <View style={[styles.mark, columns < 7 && styles.wideMark, isChosen && isOffered && { backgroundColor: accent }]}>
              <CustomText style={[styles.text, isChosen && styles.chosenText, !isOffered && styles.notOffered]}>{text}</CustomText>
              {dots && !isChosen && (
                <View style={styles.dots}>
                  {dots.map(colour => (
                    <View key={colour} style={[styles.dot, { backgroundColor: colour }]} />
                  ))}
                </View>
              )}
            </View>
          </EntryPress>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  grid: { height: GRID_HEIGHT, flexShrink: 1, flexGrow: 0 },
  rows: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { alignItems: 'center', justifyContent: 'center' },
  mark: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center', borderRadius: 19 },
  wideMark: { width: '92%' },
  dots: { position: 'absolute', bottom: 1, flexDirection: 'row', gap: 3 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f16, color: COLOR.BLACK2 },
  chosenText: { color: COLOR.WHITE },
  notOffered: { color: COLOR.SILVER_GREY },
});
