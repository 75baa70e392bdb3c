import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { columnWidth } from '../columns';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

export interface Choice {
  text: string;
  /** What a screen reader says. */
  label: string;
  isChosen: boolean;
  isOffered: boolean;
  choose: () => void;
}

interface Props {
  columns: number;
  rowHeight?: number;
  choices: Choice[];
  /** Left free before the first choice. */
  emptyPlaces?: number;
}

/** Room for the six weeks that a month can touch. More rows than fit scroll. */
export const GRID_HEIGHT = 6 * TOUCH_SIZE;

/** Choices of one kind in a grid that opens at the chosen one. */
export function ChoiceGrid({ columns, rowHeight = TOUCH_SIZE, choices, emptyPlaces = 0 }: Props) {
  const scroll = useRef<ScrollView>(null);
  const width = columnWidth(columns);
  const chosenRow = Math.floor(choices.findIndex(choice => choice.isChosen) / columns);

  return (
    <ScrollView
      ref={scroll}
      style={styles.grid}
      onContentSizeChange={() =>
        scroll.current?.scrollTo({ y: (chosenRow + 1) * rowHeight - GRID_HEIGHT / 2, animated: false })
      }
    >
      <View style={styles.rows}>
        {Array.from({ length: emptyPlaces }, (_, place) => (
          <View key={place} style={{ width }} />
        ))}
        {choices.map(({ text, label, isChosen, isOffered, choose }) => (
          <Pressable
            key={label}
            role="button"
            accessibilityLabel={label}
            aria-selected={isChosen}
            disabled={!isOffered}
            onPress={choose}
            style={[styles.place, { width, height: rowHeight }]}
          >
            <View style={[styles.mark, columns < 7 && styles.wideMark, isChosen && isOffered && styles.chosenMark]}>
              <CustomText style={[styles.text, isChosen && styles.chosenText, !isOffered && styles.notOffered]}>
                {text}
              </CustomText>
            </View>
          </Pressable>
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
  chosenMark: { backgroundColor: COLOR.ROMAN_APPROX },
  text: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f16, color: COLOR.BLACK2 },
  chosenText: { color: COLOR.WHITE },
  notOffered: { color: COLOR.SILVER_GREY },
});
