import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { AppBar, CustomModal } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { PdfView } from '../../ui/media';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { Card } from '../parts';
import { written } from '../person';
import { Frame } from './Frame';

/** One record. Its document is only shown: it is neither saved nor handed to another app. */
export function HealthRecordView({ route: { params } }: ScreenProps<'HealthRecordView'>) {
  const { t } = useI18n();
  const { careContextRef, display, practitioner, organizationName, performed, content } = params;
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  return (
    <Frame title={careContextRef}>
      <Card>
        <CustomText style={LOOK.text}>{`${t('Performed By')}: ${practitioner || organizationName || ''}`}</CustomText>
        <CustomText style={LOOK.text}>{`${t('Date')}: ${written(performed, 'DD-MM-YYYY HH:mm:ss') ?? ''}`}</CustomText>
        <CustomText style={styles.display}>{display}</CustomText>
        <VeloraText style={LOOK.label}>Attachments</VeloraText>
        <Pressable role="link" onPress={() => setOpen(true)} style={styles.attachment}>
          <Icon name="file-pdf-box" color={COLOR.LIGHT_BLUE} />
          <CustomText style={styles.link}>{display}</CustomText>
        </Pressable>
      </Card>
      {isOpen && (
        <CustomModal backdrop={COLOR.WHITE} onRequestClose={close}>
          <AppBar title={display ?? ''} asWritten onBackArrowPress={close} />
          <PdfView source={{ base64: content ?? '' }} onFailure={reason => console.warn('PDF load error:', reason)} />
        </CustomModal>
      )}
    </Frame>
  );
}

const styles = StyleSheet.create({
  display: { ...LOOK.heading, marginVertical: 8 },
  attachment: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: -8 },
  link: { ...LOOK.label, flex: 1, color: COLOR.LIGHT_BLUE },
});
