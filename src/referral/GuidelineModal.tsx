import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '../ui/buttons';
import { Overlay } from '../ui/fields';
import { LOOK } from '../ui/look';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_SIZE } from '../ui/tokens';

const GUIDELINES = [
  ['< 6m', 'SAM • MAM SUW • MUW', 'Children aged 0–6 months with SAM, SUW, MAM, or MUW, refer them directly to the health centre'],
  ['> 6m', 'SUW', 'Children over 6 months old with SUW status must be evaluated for medical conditions before being referred.'],
  [
    '> 6m',
    'SAM',
    'Children over 6 months old with SAM status must go through an Appetite Test. Referrals will be made based on test results. Children classified as SAM for 3 consecutive months do not need to go through Appetite Test.',
  ],
];

/** Which child takes which road. */
export function GuidelineModal({ onClose }: { onClose: () => void }) {
  return (
    <Overlay onClose={onClose} backdrop="#333333E6">
      <ScrollView style={styles.card} contentContainerStyle={styles.content}>
        <VeloraText role="heading" style={styles.title}>
          Guidelines for Referral status
        </VeloraText>
        {GUIDELINES.map(([age, status, description]) => (
          <View key={status} style={styles.row}>
            <View style={styles.box}>
              <VeloraText style={styles.age}>{age}</VeloraText>
              <VeloraText style={styles.status}>{status}</VeloraText>
            </View>
            <VeloraText style={styles.description}>{description}</VeloraText>
          </View>
        ))}
        <IconButton icon="close" label="Close" color={COLOR.PRIMARY} onPress={onClose} style={styles.close} />
      </ScrollView>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, flexGrow: 0, width: '100%' },
  content: { gap: 14, padding: 16 },
  title: { ...LOOK.heading, marginHorizontal: 28, textAlign: 'center' },
  close: { position: 'absolute', top: 4, end: 4 },
  row: { flexDirection: 'row', gap: 12 },
  box: { width: 100, alignItems: 'center', justifyContent: 'center', padding: 12, borderRadius: 8, backgroundColor: COLOR.BLUE },
  age: { ...LOOK.heading, color: COLOR.WHITE },
  status: { ...LOOK.note, color: COLOR.WHITE, textAlign: 'center' },
  description: { ...LOOK.text, flex: 1, fontSize: FONT_SIZE.f12 },
});
