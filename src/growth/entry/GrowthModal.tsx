import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { DialogButtons } from '../../ui/choices';
import { FactCells } from '../../ui/facts';
import { Overlay } from '../../ui/fields/Overlay';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

interface Props {
  values: { name: string; height: string; weight: string };
  onClose: (submits: boolean) => void;
}

/** A last look at a measurement before it is sent. It is open for as long as it is drawn. */
export function GrowthModal({ values: { name, height, weight }, onClose }: Props) {
  const { t } = useI18n();
  return (
    <Overlay>
      <View style={styles.card}>
        <ScrollView contentContainerStyle={styles.content} alwaysBounceVertical={false}>
          <Icon name="help-circle-outline" size={72} color={COLOR.ROMAN_APPROX} />
          <VeloraText role="heading" style={LOOK.heading}>
            Confirmation
          </VeloraText>
          <VeloraText style={[LOOK.text, styles.middle]}>Please check the information thoroughly before submitting</VeloraText>
          <CustomText style={[LOOK.heading, styles.middle]}>{name}</CustomText>
          <FactCells facts={[['Height (cm)', height], ['Weight (Kg)', weight]]} />
          <DialogButtons
            buttons={[
              { text: t('SUBMIT'), isFilled: true, onPress: () => onClose(true) },
              { text: t('CANCEL'), onPress: () => onClose(false) },
            ]}
          />
          <VeloraText style={[LOOK.note, styles.middle]}>
            {"By clicking the 'Submit' button, I confirm that the height and weight measurements entered are correct."}
          </VeloraText>
        </ScrollView>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, width: '100%', maxWidth: 480, maxHeight: '100%' },
  content: { alignItems: 'center', gap: 12, padding: 20 },
  middle: { textAlign: 'center' },
});
