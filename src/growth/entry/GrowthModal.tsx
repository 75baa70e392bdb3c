import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CardDialog } from '../../ui/choices';
import { FactCells } from '../../ui/facts';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';

interface Props {
  values: { name: string; height: string; weight: string };
  onClose: (submits: boolean) => void;
}

/** A last look at a measurement before it is sent. It is open for as long as it is drawn. */
export function GrowthModal({ values: { name, height, weight }, onClose }: Props) {
  const { t } = useI18n();
  return (
    <CardDialog
      sign="help-circle-outline"
      title={t('Confirmation')}
      message={t('Please check the information thoroughly before submitting')}
      buttons={[
        { text: t('SUBMIT'), isFilled: true, onPress: () => onClose(true) },
        { text: t('CANCEL'), onPress: () => onClose(false) },
      ]}
      footer={
        <VeloraText style={[LOOK.note, styles.middle]}>
          {"By clicking the 'Submit' button, I confirm that the height and weight measurements entered are correct."}
        </VeloraText>
      }
    >
      <CustomText style={[LOOK.heading, styles.middle]}>{name}</CustomText>
      <FactCells
        facts={[
          ['Height (cm)', height],
          ['Weight (Kg)', weight],
        ]}
      />
    </CardDialog>
  );
}

const styles = StyleSheet.create({ middle: { textAlign: 'center' } });
