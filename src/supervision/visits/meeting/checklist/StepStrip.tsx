import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { LeftToRight, useIsRightToLeft } from '../../../../ui/direction';
import { Icon } from '../../../../ui/Icon';
import { LOOK } from '../../../../ui/look';
import { VeloraText } from '../../../../ui/text';
import { COLOR } from '../../../../ui/tokens';
import { BLUE, BRIGHT_GREEN, TYPE } from '../../../kit';
import { lookOfStep } from './stepLooks';

const STEP_WIDTH = 100;
const [UNFINISHED, GREY_INK, LIGHT_INK] = ['#E3E3E5', '#8B8B8D', 'rgba(252, 249, 248, 1)'];

/** Where the checklist stands. It can't be pressed: only "Next" moves on. */
export function StepStrip({ labels, position }: { labels: string[]; position: number }) {
  const strip = useRef<ScrollView>(null);
  const { width } = useWindowDimensions();
  const isRightToLeft = useIsRightToLeft();
  const [length, setLength] = useState(0);
  const passed = position >= 3 ? STEP_WIDTH * position : 0;
  useEffect(() => {
    strip.current?.scrollTo({ x: isRightToLeft ? length - width - passed : passed, animated: passed > 0 });
  }, [passed, isRightToLeft, length, width]);

  /** Half of the line that leads to a step. */
  const lineTo = (place: number) => (
    <View style={[styles.line, place > 0 && place < labels.length && { backgroundColor: place <= position ? BRIGHT_GREEN : UNFINISHED }]} />
  );
  return (
    // Laid out from the left in every language, since platforms count scroll offsets differently from the right.
    <LeftToRight>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={setLength}
        style={styles.strip}
        contentContainerStyle={[styles.steps, isRightToLeft && styles.reversed]}
      >
        {labels.map((label, place) => (
          <View key={place} style={styles.step}>
            <View style={[styles.marks, isRightToLeft && styles.reversed]}>
              {lineTo(place)}
              <View style={[LOOK.disc(50), { backgroundColor: place === position ? BLUE : place < position ? BRIGHT_GREEN : UNFINISHED }]}>
                <Icon name={lookOfStep(label).icon} size={26} color={place <= position ? LIGHT_INK : GREY_INK} />
              </View>
              {lineTo(place + 1)}
            </View>
            <VeloraText style={[styles.label, { color: place === position ? COLOR.BLACK : GREY_INK }]}>{label}</VeloraText>
          </View>
        ))}
      </ScrollView>
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, backgroundColor: COLOR.WHITE },
  steps: { flexGrow: 1, justifyContent: 'center', paddingVertical: 12 },
  reversed: { flexDirection: 'row-reverse' },
  // A long word widens its step rather than break.
  step: { minWidth: STEP_WIDTH, gap: 6 },
  marks: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, height: 3 },
  label: { ...TYPE.title, paddingHorizontal: 6, fontSize: 13, textAlign: 'center' },
});
