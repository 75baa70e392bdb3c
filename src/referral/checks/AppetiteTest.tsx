import { Image } from 'expo-image';
import { useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useI18n } from '../../core/i18n';
import { useSender, type ScreenProps } from '../../core/navigation';
import { EntryPress } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ReferralScreen } from '../ReferralScreen';
import { useFinishedChecks, type Answers } from './answers';
import { GuideLink } from './GuideLink';

const TITLE = 'Appetite Test';

const CARDS = [
  { value: 'good', title: 'Good Appetite', text: 'Child eats food eagerly', picture: appImages.GOOD_APPETITE, tint: '#D3F3D8' },
  {
    value: 'poor',
    title: 'Poor Appetite',
    text: 'Child takes food with persistent encouragement',
    picture: appImages.POOR_APPETITE,
    tint: '#FDE8D5',
  },
  {
    value: 'refused',
    title: 'REFUSED',
    text: 'Child refuses food even after persistent encouragement',
    picture: appImages.REFUSED,
    tint: '#FCD1D1',
  },
] as const;

/** The first check of a severely wasted child over six months. */
export function AppetiteTest({ navigation, route: { params } }: ScreenProps<'AppetiteTest'>) {
  const { t } = useI18n();
  const [appetite, setAppetite] = useState<Answers['appetite_test']>();
  const { theProfileData } = params;
  const { submit, isSent } = useFinishedChecks(theProfileData);
  const passOn = useSender();
  if (!theProfileData) return <NothingToShow title={TITLE} />;

  const proceed = () => {
    const road = { ...params, theProfileData };
    if (appetite !== 'good') return void submit(road, { appetite_test: appetite });
    // The next page sends this answer with its own.
    passOn();
    navigation.navigate('ReferralAdditionalInfo', { ...road, appetiteTest: 'good' });
  };
  return (
    <ReferralScreen title={TITLE} button={{ text: 'PROCEED', disabled: !appetite || isSent, onPress: proceed }}>
      <VeloraText style={LOOK.text}>
        All children under the age group 6 months to 6 years must undergo Appetite Test in order to qualify for referral to Healthcare
        Center.
      </VeloraText>
      <VeloraText style={LOOK.label}>Based on the appetite test, please select one of the following to proceed.</VeloraText>
      <View style={styles.cards}>
        {CARDS.map(({ value, title, text, picture, tint }) => (
          <View key={value} style={styles.card}>
            <Tint color={tint} />
            <Image source={picture} contentFit="contain" style={styles.picture} />
            <View style={styles.texts}>
              <VeloraText style={LOOK.heading}>{title}</VeloraText>
              <VeloraText style={LOOK.note}>{text}</VeloraText>
            </View>
            <EntryPress
              role="radio"
              aria-label={t(title)}
              aria-checked={value === appetite}
              onPress={() => setAppetite(value)}
              style={LOOK.disc(56)}
            >
              <Icon name={value === appetite ? 'radiobox-marked' : 'radiobox-blank'} size={26} color={COLOR.PRIMARY} />
            </EntryPress>
          </View>
        ))}
      </View>
      <GuideLink icon="bowl-mix" text="How to conduct the Appetite Test?" to="Accordian" />
    </ReferralScreen>
  );
}

function Tint({ color }: { color: string }) {
  const id = useId();
  return (
    <Svg width="100%" height="100%" style={StyleSheet.absoluteFill} aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
          <Stop offset="0" stopColor={color} />
          <Stop offset="1" stopColor={COLOR.WHITE} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 14 },
  card: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  picture: { width: 56, height: 56, margin: 14 },
  texts: { flex: 1, gap: 2, paddingVertical: 12 },
});
