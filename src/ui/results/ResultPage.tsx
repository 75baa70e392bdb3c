import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SuccessAnimation } from '../animations';
import { BottomButton, CustomModal } from '../frames';
import { appImages } from '../images';
import { LOOK } from '../look';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

export interface ResultProps {
  /** The tick that plays once, the error's sign, or a drawing of the caller's. */
  picture: 'success' | 'error' | Exclude<ReactNode, string>;
  /** Several texts stand each on a line of its own, and are translated one by one. */
  title: string | readonly string[];
  titleColor?: string;
  lines?: readonly string[];
  /** Whatever else stands below the lines. */
  children?: ReactNode;
  button?: { text: string; onPress: () => void; disabled?: boolean; inCapitals?: boolean };
}

/** How something has ended. It fills its `Screen` or modal; long texts scroll, and the button stays in reach. */
export function ResultPage({ picture, title, titleColor, lines = [], children, button }: ResultProps) {
  return (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        {picture === 'success' ? (
          <SuccessAnimation />
        ) : picture === 'error' ? (
          <Image source={appImages.BENE_KYC_ERROR_INFO} contentFit="contain" style={styles.sign} />
        ) : (
          picture
        )}
        <View role="heading" accessible>
          {[title].flat().map(text => (
            <VeloraText key={text} style={[styles.title, titleColor !== undefined && { color: titleColor }]}>
              {text}
            </VeloraText>
          ))}
        </View>
        {lines.map(text => (
          <VeloraText key={text} style={styles.line}>
            {text}
          </VeloraText>
        ))}
        {children}
      </ScrollView>
      {button && (
        <BottomButton
          holdsNothing
          text={button.text}
          onPress={button.onPress}
          isDisable={button.disabled}
          textCustomStyle={button.inCapitals && styles.capitals}
        />
      )}
    </>
  );
}

/** The same over the whole window, for as long as it is drawn. `onBack` answers the phone's back button. */
export function ResultPopup({ onBack, ground = COLOR.WHITE, ...result }: ResultProps & { onBack?: () => void; ground?: string }) {
  return (
    <CustomModal transparent animationType="fade" backdrop={ground} onRequestClose={onBack}>
      <ResultPage {...result} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  sign: { width: 90, height: 90, marginBottom: 8 },
  title: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f20, color: COLOR.BLACK2, textAlign: 'center' },
  line: { ...LOOK.text, color: COLOR.STEEL_GREY, textAlign: 'center' },
  capitals: { textTransform: 'uppercase' },
});
