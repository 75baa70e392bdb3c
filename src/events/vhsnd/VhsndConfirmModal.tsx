import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CardDialog } from '../../ui/choices';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY } from '../../ui/tokens';
import { ActualDate } from './cards';
import { ACTIVITIES, PARTICIPANTS, type Section } from './catalogue';
import { totalOfSection } from './entry';
import { useVhsnd } from './slice';

/** Sums the entry up before it is saved. Open while it is drawn; only its buttons close it. */
export function VhsndConfirmModal({ onClose }: { onClose: (isConfirmed: boolean) => void }) {
  const { t } = useI18n();
  return (
    <CardDialog
      picture={appImages.BENE_KYC_ERROR_INFO}
      title={t('Confirmation')}
      message={t('Please check the information thoroughly before submitting')}
      accent={COLOR.LIGHT_BLUE}
      buttons={[
        { text: t('SUBMIT'), isFilled: true, onPress: () => onClose(true) },
        { text: t('CANCEL'), onPress: () => onClose(false) },
      ]}
    >
      <View style={styles.summary}>
        <ActualDate label="Actual Date" />
        <Totals heading="Participants" sections={PARTICIPANTS} />
        <Totals heading="VHSND Activities" sections={ACTIVITIES} />
      </View>
    </CardDialog>
  );
}

function Totals({ heading, sections }: { heading: string; sections: Section[] }) {
  const entry = useVhsnd(whole => whole);
  return (
    <View style={styles.totals}>
      <VeloraText style={styles.heading}>{heading}</VeloraText>
      {sections.map(section => (
        <View key={section.name} style={styles.item}>
          <VeloraText style={styles.label}>{section.summary}</VeloraText>
          <CustomText style={styles.total}>{totalOfSection(entry, section)}</CustomText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { gap: 12, padding: 12, borderWidth: 1, borderRadius: 8, borderColor: COLOR.LIGHT_GREY },
  totals: { gap: 2 },
  heading: { ...LOOK.note, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, textTransform: 'uppercase' },
  item: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { ...LOOK.note, flex: 1, color: COLOR.BLACK2 },
  total: { ...LOOK.label, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
});
