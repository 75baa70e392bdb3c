import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { Input, Step } from './steps';

/** Finished steps with their value and day, open ones with their input, joined by a dotted line. */
export const VerticalStepper = ({ steps, inputOf }: { steps: Step[]; inputOf: (input: Input) => ReactNode }) => (
  <View role="list">
    {steps.map(({ label, value, date, input }, place) => (
      <View key={place} role="listitem" style={styles.step}>
        <View style={styles.rail}>
          <Icon name={date ? 'check-circle' : 'circle-outline'} color={date ? COLOR.GREEN_2 : COLOR.ROMAN_APPROX} />
          {place < steps.length - 1 && <View style={styles.connector} />}
        </View>
        {date ? (
          <View style={styles.done}>
            <VeloraText style={LOOK.note}>{label}</VeloraText>
            <VeloraText style={LOOK.heading}>{value ?? ''}</VeloraText>
            <CustomText style={LOOK.note}>{shownDay(date)}</CustomText>
          </View>
        ) : (
          <View style={styles.open}>
            <VeloraText style={LOOK.heading}>{label}</VeloraText>
            {input && inputOf(input)}
          </View>
        )}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 10 },
  rail: { alignItems: 'center' },
  connector: { flex: 1, marginVertical: 3, borderWidth: 1, borderRadius: 1, borderStyle: 'dotted', borderColor: COLOR.SILVER_GREY },
  done: { flex: 1, gap: 2, paddingTop: 3, paddingBottom: 20 },
  open: { ...LOOK.card, flex: 1, gap: 12, marginBottom: 16, padding: 12 },
});
