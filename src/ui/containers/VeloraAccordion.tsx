import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useIsRightToLeft } from '../direction';
import { Icon } from '../Icon';
import { appImages } from '../images';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

interface AccordionSection {
  name?: string;
  /** The title where there is no name. */
  label?: string;
  icon?: (isOpen: boolean) => ReactNode;
}

interface Props {
  d: AccordionSection;
  tab: number;
  /** The open section's number, or its text. */
  activeStep: number | string;
  toggleExpand: (tab: number) => void;
  children?: ReactNode;
  rightArrowShow?: boolean;
  /** Marks a section that holds data entered offline. */
  adjacentRightArrowShow?: boolean;
  /** Only the greyed look: the header reports presses all the same. */
  isLocked?: boolean;
}

/** One section of a long form. The form keeps which one is open. */
export function VeloraAccordion({
  d,
  tab,
  activeStep,
  toggleExpand,
  children,
  rightArrowShow = true,
  adjacentRightArrowShow = false,
  isLocked = false,
}: Props) {
  const isOpen = String(activeStep) === String(tab);
  const isRightToLeft = useIsRightToLeft();
  return (
    <View style={styles.section}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => toggleExpand(tab)}
        style={[styles.header, isOpen && styles.joined, isLocked && styles.locked]}
      >
        {d.icon?.(isOpen)}
        <VeloraText style={[styles.title, isOpen && { color: COLOR.ROMAN_APPROX }]}>{d.name || d.label}</VeloraText>
        {adjacentRightArrowShow && <Icon name="cloud-upload-outline" size={20} color={COLOR.ROMAN_APPROX} />}
        {rightArrowShow && (
          <Image
            source={appImages.RIGHT_ARROW}
            style={[styles.arrow, { transform: [{ rotate: isOpen ? '90deg' : isRightToLeft ? '180deg' : '0deg' }] }]}
          />
        )}
      </Pressable>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const raised = { boxShadow: '0 1px 5px rgba(34, 51, 80, 0.18)' };

const styles = StyleSheet.create({
  section: { marginHorizontal: 16, marginVertical: 6 },
  header: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: COLOR.WHITE,
    ...raised,
  },
  locked: { backgroundColor: '#ececec' },
  joined: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  title: { flex: 1, fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f16, color: COLOR.BLACK },
  arrow: { width: 9.4, height: 16 },
  body: {
    padding: 16,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    backgroundColor: COLOR.WHITE,
    ...raised,
  },
});
