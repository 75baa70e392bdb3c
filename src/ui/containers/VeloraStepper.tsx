import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { translate } from '../../core/i18n';
import { appImages } from '../images';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY } from '../tokens';

interface Props {
  /** `tab` counts from 0. */
  tabData: { tab: number }[];
  /** The steps that are done. */
  activeStep: number[];
  /** The current step, counted from 1. */
  selected?: number;
}

/** How far a form in several steps has come. */
export const VeloraStepper = ({ tabData, activeStep, selected }: Props) => (
  <View style={[styles.row, tabData.length === 1 && styles.single]}>
    {tabData.length > 1 && <View style={styles.line} />}
    {tabData.map(({ tab }) => {
      const isDone = activeStep.includes(tab);
      const isCurrent = tab + 1 === selected;
      const backgroundColor = isDone ? 'rgb(66, 178, 128)' : isCurrent ? COLOR.ROMAN_APPROX : COLOR.REGENT_GRAY;
      return (
        <View key={tab} aria-current={isCurrent ? 'step' : undefined} style={[styles.circle, { backgroundColor }]}>
          {isDone ? (
            <Image source={appImages.TICK} accessibilityLabel={`${tab + 1} ${translate('Completed')}`} style={styles.tick} />
          ) : (
            <CustomText style={styles.number}>{tab + 1}</CustomText>
          )}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  single: { justifyContent: 'flex-start' },
  line: { position: 'absolute', start: 25, end: 25, top: 25, height: 1, backgroundColor: COLOR.REGENT_GRAY },
  circle: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  tick: { width: 10, height: 7 },
  number: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: 12, lineHeight: 18, color: COLOR.WHITE },
});
