import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOOK } from '../ui/look';
import { CustomText } from '../ui/text';
import { COLOR } from '../ui/tokens';

type Half = [caption: string, value: string];

/** Two figures side by side. Texts come translated. */
export const GivenCard = ({ start, end, between }: { start: Half; end: Half; between?: ReactNode }) => (
  <View style={styles.card}>
    <Figure half={start} />
    {between ?? <View style={styles.rule} />}
    <Figure half={end} />
  </View>
);

const Figure = ({ half: [caption, value] }: { half: Half }) => (
  <View accessible style={styles.half}>
    <CustomText style={[LOOK.note, styles.centred]}>{caption}</CustomText>
    <CustomText style={[LOOK.heading, styles.centred]}>{value}</CustomText>
  </View>
);

const styles = StyleSheet.create({
  card: { ...LOOK.card, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 8, padding: 14 },
  half: { flex: 1, gap: 4 },
  centred: { textAlign: 'center' },
  rule: { width: 1, alignSelf: 'stretch', backgroundColor: COLOR.MERCURY_SOLID },
});
