/*
 * Asks the device about its storage whenever the screen comes to the front and keeps the answer in
 * state. Only a positive answer draws the sign, and pressing the sign opens a dialog that explains
 * it. Sign and dialog hang on the same answer, so neither appears before it has come.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { is_low_space } from '../../core/device';
import { useI18n } from '../../core/i18n';
import { CardDialog } from '../choices/CardDialog';
import { Icon } from '../Icon';
import { useScreenShown } from '../screenShown';
import { COLOR, TOUCH_SIZE } from '../tokens';

const TITLE = 'Low Storage Space';

/** A sign in the screen's header while the phone is nearly full. Looks again each time the screen is shown. */
export function LowSpaceWarning() {
  const { t } = useI18n();
  const isShown = useScreenShown();
  const [isLow, setIsLow] = useState(false);
  const [isOpen, setIsOpen] = useState(false);

  useEffect(() => {
    // Covering the screen asks nothing and leaves the last answer standing; a later answer of
    // false takes the sign away.
    if (isShown) void is_low_space().then(setIsLow);
  }, [isShown]);

  if (!isLow) return null;
  // Serves both the OK button and the dialog's own way of closing.
  const close = () => setIsOpen(false);
  return (
    <>
      <Pressable role="button" aria-label={t(TITLE)} onPress={() => setIsOpen(true)} style={styles.sign}>
        <Icon name="alert" size={20} color={COLOR.WHITE} />
      </Pressable>
      {isOpen && (
        <CardDialog
          sign="alert"
          signColour={COLOR.OUTRAGEOUS_ORANGE}
          title={t(TITLE)}
          message={t('Your device is running low on storage space. Please free up some space for the app to function correctly.')}
          buttons={[{ text: t('OK'), isFilled: true, onPress: close }]}
          onClose={close}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  sign: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
