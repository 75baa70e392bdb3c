import { Image, ImageBackground } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { ResultPage } from '../../ui/results/ResultPage';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import type { Answers } from '../checks/answers';
import type { Result } from './table';

const APPETITES = {
  good: { picture: appImages.GOOD_APPETITE_ATTENTION, title: 'GOOD APPETITE', text: 'Child eats food eagerly' },
  poor: { picture: appImages.POOR_APPETITE_ATTENTION, title: 'POOR APPETITE', text: 'Child eats food with persistent encouragement' },
  refused: { picture: appImages.REFUSED_BOWL, title: 'REFUSED', text: 'Child refuses food even after persistent encouragement' },
};

interface Props {
  result: Result;
  /** Stands in a banner in place of the picture. */
  appetite?: Answers['appetite_test'];
  onPress: () => void;
  isBusy?: boolean;
}

/** Every page that ends a check or a step of a referral. It fills its screen or modal. */
export function ReferralResult({ result: { tone, heading, text, advice, button }, appetite, onPress, isBusy }: Props) {
  const picture =
    tone === 'good' ? (
      <Image source={appImages.SUCCESS_LOGO} contentFit="contain" style={styles.success} />
    ) : (
      <ImageBackground source={appImages.GRADIENT_BACKGROUND} style={styles.banner}>
        <Image source={appImages.ALERT_ATTENTION} contentFit="contain" style={styles.alert} />
      </ImageBackground>
    );

  return (
    <ResultPage
      picture={appetite ? <AppetiteBanner {...APPETITES[appetite]} /> : picture}
      title={heading}
      titleColor={tone === 'good' ? COLOR.GREEN_2 : COLOR.ROMAN_APPROX}
      lines={text ? [text] : []}
      button={{ text: button, onPress, disabled: isBusy }}
    >
      {advice && <ResultList advice={advice} />}
    </ResultPage>
  );
}

const AppetiteBanner = ({ picture, title, text }: (typeof APPETITES)['good']) => (
  <ImageBackground source={appImages.BORDER_GRADIENT_RECTANGLE} style={styles.banner}>
    <View style={styles.appetite}>
      <Image source={picture} contentFit="contain" style={styles.bowl} />
      <VeloraText style={styles.title}>{title}</VeloraText>
      <VeloraText style={styles.subTitle}>{text}</VeloraText>
    </View>
  </ImageBackground>
);

const ResultList = ({ advice }: { advice: string[] }) => (
  <View style={styles.advice}>
    {advice.map(text => (
      <View key={text} style={styles.line}>
        <Image source={appImages.RESULT_LIST} style={styles.bullet} />
        <VeloraText style={styles.text}>{text}</VeloraText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  success: { width: 150, height: 115 },
  banner: { alignSelf: 'stretch', alignItems: 'center', padding: 28, borderRadius: 16, overflow: 'hidden' },
  alert: { width: 110, height: 110 },
  appetite: { ...LOOK.card, alignItems: 'center', gap: 6, padding: 18 },
  bowl: { width: 60, height: 50 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f20, textAlign: 'center' },
  subTitle: { ...LOOK.note, textAlign: 'center' },
  advice: { ...LOOK.card, alignSelf: 'stretch', gap: 14, paddingVertical: 16, paddingEnd: 14 },
  line: { flexDirection: 'row', gap: 10, marginStart: -12 },
  bullet: { width: 25, height: 25 },
  text: { ...LOOK.label, flex: 1, fontSize: FONT_SIZE.f13 },
});
