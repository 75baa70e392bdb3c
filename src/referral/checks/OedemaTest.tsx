import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { appNavigation } from '../../core/navigation';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ReferralScreen } from '../ReferralScreen';

const RULES = [
  'Press a thumb on both feet for up to 30 seconds.',
  'A pit that stays on both feet shows oedema.',
  'Only oedema of both feet counts as nutritional oedema.',
  'Always test by pressing, never by looking.',
  'Assess the degree, from 0 to +++, each day.',
];

const GRADES = [
  ['+++= Gross Oedema', '(Generalised, all over body)'],
  ['++= Moderate Oedema', '(Upto thigh & hands)'],
  ['+= Mild Oedema', '(Dorsum of both feet)'],
  ['0= No Oedema'],
];

/** How oedema is found and graded. */
export const OedemaTest = () => (
  <ReferralScreen title="How to conduct the Oedema test" button={{ text: 'GO BACK', onPress: appNavigation.goBack }}>
    <View style={styles.feet}>
      <Image source={appImages.FOOT_MASK_FIRST} contentFit="contain" style={styles.foot} />
      <Image source={appImages.FOOT_MASK_SECOND} contentFit="contain" style={styles.foot} />
    </View>
    <View style={styles.card}>
      {RULES.map(rule => (
        <Bulleted key={rule} color={COLOR.GREEN_2}>
          <VeloraText style={LOOK.text}>{rule}</VeloraText>
        </Bulleted>
      ))}
    </View>
    <View style={styles.card}>
      {GRADES.map(([grade, where]) => (
        <Bulleted key={grade} color={COLOR.SILVER_GREY}>
          <VeloraText style={[LOOK.label, { color: where ? COLOR.ROMAN_APPROX : COLOR.GREEN_2 }]}>{grade}</VeloraText>
          {!!where && <VeloraText style={LOOK.note}>{where}</VeloraText>}
        </Bulleted>
      ))}
    </View>
  </ReferralScreen>
);

const Bulleted = ({ color, children }: { color: string; children: ReactNode }) => (
  <View style={styles.line}>
    <View style={[styles.bullet, { backgroundColor: color }]} />
    <View style={styles.texts}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  feet: { flexDirection: 'row', justifyContent: 'center', gap: 24 },
  foot: { width: 95, height: 95 },
  card: { ...LOOK.card, gap: 12, padding: 14 },
  line: { flexDirection: 'row', gap: 12 },
  bullet: { ...LOOK.disc(8), marginTop: 7 },
  texts: { flex: 1 },
});
