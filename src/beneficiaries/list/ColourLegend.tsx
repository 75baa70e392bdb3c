/*
 * Draws a card above a list that shows a row of coloured dots and, when pressed, opens a popup
 * saying what each colour means. The screen's name picks one of two fixed tables, and a screen
 * that fits neither gets no card at all. The card and the popup read the same table, so the dots
 * and the explained rows can't drift apart. Whether the popup is open is the only state; it lives
 * in the card, and the popup exists only while it is set.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { IconButton } from '../../ui/buttons';
import { Overlay } from '../../ui/fields/Overlay';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { isChildScreen } from '../record';

const QUESTION = 'What do the colours on this page mean?';

/**
 * A legend without a header is drawn as plain rows. With one, each row needs as many cells as the
 * header has titles, or the columns no longer line up.
 */
interface Legend {
  header?: string[];
  /**
   * The first cell is the label beside the dot and the rest become columns. Colour, label and
   * figures also serve as React keys, so no colour or label may occur twice in a legend, nor a
   * figure twice in one row.
   */
  rows: { colour: string; cells: string[]; /** The size of the belly in its drawing. */ belly?: number }[];
}

/**
 * The belly sizes rise with the trimester, so the three drawings differ by more than their colour.
 */
const PREGNANCY: Legend = {
  header: ['Trimester', 'Month', 'Week'],
  rows: [
    { colour: '#2BCA3C', cells: ['1st Trimester', '0-3', '0-13'], belly: 5 },
    { colour: '#FFAA00', cells: ['2nd Trimester', '3-6', '14-27'], belly: 7.5 },
    { colour: '#E31217', cells: ['3rd Trimester', '6-9', '27-42'], belly: 10 },
  ],
};

/**
 * Each row has a single cell, so no columns follow and the label gets the whole width.
 */
const NUTRITION: Legend = {
  rows: [
    { colour: '#E31217', cells: ['Severe Acute Malnutrition (SAM)'] },
    { colour: '#FFAA00', cells: ['Moderate Acute Malnutrition (MAM)'] },
    { colour: '#7E5530', cells: ['Overweight'] },
    { colour: '#527CDC', cells: ['Obese'] },
    { colour: '#2BCA3C', cells: ['Normal'] },
  ],
};

/** The card above a list whose colours need explaining, with the legend that it opens. */
export function ColourLegend({ screenName }: { screenName: string }) {
  // This hook has to stand above the early return below: React needs the same hooks in each
  // render, even if `screenName` changes to one without a legend.
  const [isOpen, setOpen] = useState(false);
  // For a screen that is neither the pregnancy list nor a child's, this is `false`, which the next
  // line turns into drawing nothing.
  const legend = screenName === 'PregnantWomen' ? PREGNANCY : isChildScreen(screenName) && NUTRITION;
  if (!legend) return null;
  return (
    <>
      <Pressable role="button" onPress={() => setOpen(true)} style={styles.card}>
        <View style={styles.dots}>
          {legend.rows.map(({ colour }) => (
            <View key={colour} style={[styles.dot, styles.overlapping, { backgroundColor: colour }]} />
          ))}
        </View>
        <VeloraText numberOfLines={2} style={styles.question}>
          {QUESTION}
        </VeloraText>
        <Icon name="information-outline" size={20} color={COLOR.ROMAN_APPROX} />
      </Pressable>
      {isOpen && <LegendPopup legend={legend} onClose={() => setOpen(false)} />}
    </>
  );
}

/**
 * Splits each row's cells into a label and its figures: '1st Trimester', '0-3', '0-13' gives one
 * label and two columns. A row with a belly puts its label as a caption under the drawing; the
 * others set it beside the dot.
 */
function LegendPopup({ legend: { header, rows }, onClose }: { legend: Legend; onClose: () => void }) {
  // Keeps the stripes alternating from the top line down. The header is grey itself, so with one
  // the rows at places 1, 3 and so on are grey; without one it is those at 0, 2 and 4.
  const isGrey = (place: number) => place % 2 === (header ? 1 : 0);
  return (
    <Overlay onClose={onClose}>
      <View style={styles.popup}>
        <View style={styles.top}>
          <VeloraText role="heading" style={styles.heading}>
            {QUESTION}
          </VeloraText>
          <IconButton icon="close-circle-outline" label="Close" onPress={onClose} />
        </View>
        <ScrollView>
          {header && (
            <View style={[styles.line, styles.grey]}>
              {header.map(title => (
                <VeloraText key={title} style={[LOOK.label, styles.column]}>
                  {title}
                </VeloraText>
              ))}
            </View>
          )}
          {rows.map(({ colour, cells: [label, ...figures], belly }, place) => (
            <View key={label} style={[styles.line, isGrey(place) && styles.grey]}>
              <View style={styles.first}>
                <View style={[styles.dot, { backgroundColor: colour }]} />
                <View style={belly ? styles.pictured : styles.plain}>
                  {belly && <Expecting belly={belly} />}
                  <VeloraText style={belly ? styles.caption : LOOK.text}>{label}</VeloraText>
                </View>
              </View>
              {figures.map(figure => (
                <VeloraText key={figure} style={[LOOK.text, styles.column]}>
                  {figure}
                </VeloraText>
              ))}
            </View>
          ))}
        </ScrollView>
      </View>
    </Overlay>
  );
}

/**
 * The belly is a circle laid over the body, and its centre moves right as it grows, so that it
 * swells mainly forwards. For 5 the centre is at about 25.7 and the right edge at 30.7; for 10
 * they are at 27.3 and 37.3, still inside the 48 units of the view box. It is hidden from screen
 * readers because the label beneath says the same in words.
 */
const Expecting = ({ belly }: { belly: number }) => (
  <Svg width={44} height={44} viewBox="0 0 48 48" fill={COLOR.ROMAN_APPROX} aria-hidden>
    <Circle cx={15.5} cy={7} r={3} />
    <Circle cx={21} cy={9} r={5.5} />
    <Path d="M18 16 C13 21 14 33 12 46 H30 C29 36 28 26 27 21 C26 15 21 14.5 18 16 Z" />
    <Circle cx={24 + belly / 3} cy={31} r={belly} />
  </Svg>
);

/**
 * Two pairs here depend on each other. `overlapping` pulls each dot 5 over the next, the last one
 * too, and the `paddingEnd` of `dots` gives those 5 back, so the question keeps its distance.
 * `first` and `column` both have a flex of 1, which splits header and rows into equal widths and
 * keeps the titles above their figures.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: TOUCH_SIZE,
    marginHorizontal: '4.5%',
    marginTop: 12,
    paddingHorizontal: 12,
    borderRadius: 10,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  dots: { flexDirection: 'row', paddingEnd: 5 },
  dot: LOOK.disc(12),
  overlapping: { marginEnd: -5 },
  question: { ...LOOK.note, flex: 1, color: COLOR.BLACK2 },
  popup: { ...LOOK.card, width: '100%', maxWidth: 480, maxHeight: '90%', padding: 12 },
  top: { flexDirection: 'row', alignItems: 'center', marginBottom: 10, paddingStart: 8 },
  heading: { ...LOOK.heading, flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', padding: 10 },
  grey: { backgroundColor: '#F5F5F5' },
  first: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1, textAlign: 'center' },
  pictured: { flex: 1, alignItems: 'center' },
  plain: { flex: 1, marginStart: 14 },
  caption: { ...LOOK.note, color: COLOR.BLACK2, textAlign: 'center' },
});
