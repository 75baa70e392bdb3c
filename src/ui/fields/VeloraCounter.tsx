import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { LeftToRight } from '../direction';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { FieldFrame } from './FieldFrame';

interface Props {
  labelText?: string;
  /** A whole number, also as its text; absent, "" and 0 are empty. */
  value?: number | string | null;
  /** Only greys the minus sign; a step down from 1 empties the counter. */
  min?: number;
  max?: number;
  onChange?: (value: number | '') => void;
  errorMessage?: string | false | null;
}

export function VeloraCounter({ labelText, value, min, max, onChange, errorMessage }: Props) {
  const { t } = useI18n();
  const count = parseInt(String(value), 10) || 0;
  const label = t(labelText ?? '');

  return (
    <FieldFrame label={labelText || undefined} errorMessage={errorMessage}>
      <LeftToRight style={styles.line}>
        <Step
          sign="-"
          label={`${t('Decrease')} ${label}`}
          disabled={count === 0}
          isSignGrey={count === min}
          onPress={() => onChange?.(count - 1 || '')}
        />
        <View style={styles.box}>
          <CustomText accessibilityLabel={`${label} ${count || ''}`} style={styles.value}>
            {count || ''}
          </CustomText>
        </View>
        <Step
          sign="+"
          label={`${t('Increase')} ${label}`}
          disabled={count === max}
          isSignGrey={count === max}
          onPress={() => onChange?.(count + 1)}
        />
      </LeftToRight>
    </FieldFrame>
  );
}

interface StepProps {
  sign: string;
  label: string;
  disabled: boolean;
  isSignGrey: boolean;
  onPress: () => void;
}

const colour = (isGrey: boolean) => (isGrey ? COLOR.REGENT_GRAY : COLOR.ROMAN_APPROX);

const Step = ({ sign, label, disabled, isSignGrey, onPress }: StepProps) => (
  <Pressable
    role="button"
    accessibilityLabel={label.trim()}
    disabled={disabled}
    onPress={onPress}
    style={styles.target}
  >
    <View style={[styles.circle, { borderColor: colour(disabled) }]}>
      <CustomText style={[styles.sign, { color: colour(isSignGrey) }]}>{sign}</CustomText>
    </View>
  </Pressable>
);

const CIRCLE = 24;
const BESIDE_CIRCLE = (TOUCH_SIZE - CIRCLE) / 2;

const styles = StyleSheet.create({
  // The targets reach beyond their circles; the circles stand where they would without that.
  line: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', marginHorizontal: -BESIDE_CIRCLE },
  target: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: CIRCLE / 2,
  },
  sign: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f16, lineHeight: 20 },
  box: {
    width: 100,
    height: 50,
    marginHorizontal: 20 - BESIDE_CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    borderRadius: 5,
    backgroundColor: COLOR.WHITE,
  },
  value: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
});
