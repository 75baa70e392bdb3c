import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { LeftToRight } from '../direction';
import { Icon } from '../Icon';
import { LOOK } from '../look';
import { COLOR, TOUCH_SIZE } from '../tokens';
import { EntryPress } from './EntryPress';

interface Step {
  /** What a screen reader says. */
  label: string;
  disabled: boolean;
  /** Looks disabled, and takes presses all the same. */
  isFaded?: boolean;
  onPress: () => void;
}

/** A count between its minus and its plus. */
export const Stepper = ({ less, more, children }: { less: Step; more: Step; children: ReactNode }) => (
  <LeftToRight style={styles.box}>
    <Sign icon="minus" {...less} />
    {children}
    <Sign icon="plus" {...more} />
  </LeftToRight>
);

const Sign = ({ icon, label, disabled, isFaded, onPress }: Step & { icon: 'minus' | 'plus' }) => (
  <EntryPress
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={onPress}
    style={[styles.sign, (disabled || isFaded) && styles.faded]}
  >
    <Icon name={icon} size={20} color={COLOR.PRIMARY} />
  </EntryPress>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    borderRadius: 10,
    overflow: 'hidden',
  },
  sign: { ...LOOK.disc(TOUCH_SIZE), borderRadius: 0, backgroundColor: COLOR.VERYLIGHTPINK },
  faded: { opacity: 0.35 },
});
