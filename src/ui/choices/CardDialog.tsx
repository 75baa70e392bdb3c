import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Overlay } from '../fields/Overlay';
import { useNextDrawing } from '../hooks/useNextDrawing';
import { Icon, type IconName } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

export interface DialogButton {
  text: string;
  onPress: () => void;
  /** Drawn in the primary colour; the others are outlined in it. */
  isFilled?: boolean;
  disabled?: boolean;
}

interface Props {
  /** At the card's head stands a sign, a picture or a drawing of the caller's. */
  sign?: IconName;
  signColour?: string;
  picture?: number;
  icon?: ReactNode;
  title?: string;
  message?: string;
  /** Stands below the message. */
  children?: ReactNode;
  buttons: DialogButton[];
  /** Stands below the buttons. */
  footer?: ReactNode;
  animation?: 'fade' | 'slide';
  /** Lets the back button and a press beside the card close it; without it only the buttons do. */
  onClose?: () => void;
  ignoresBack?: boolean;
  /** The buttons' colour. */
  accent?: string;
  messageColour?: string;
}

/** A question on a card over the dimmed screen. Texts come translated. */
export function CardDialog({ sign, signColour, picture, icon, title, message, messageColour = COLOR.BLACK2, ...rest }: Props) {
  const { children, buttons, footer, accent = COLOR.PRIMARY, ...overlay } = rest;
  return (
    <Overlay {...overlay}>
      <View style={styles.card}>
        {sign && <Icon name={sign} size={64} color={signColour ?? accent} />}
        {picture !== undefined && <Image source={picture} contentFit="contain" style={styles.picture} />}
        {icon}
        {/* A long question in a large script scrolls; the buttons stay in reach. */}
        <ScrollView style={styles.texts} contentContainerStyle={styles.textsContent} alwaysBounceVertical={false}>
          {!!title && <CustomText style={styles.title}>{title}</CustomText>}
          {!!message && <CustomText style={[styles.message, { color: messageColour }]}>{message}</CustomText>}
          {children}
        </ScrollView>
        <DialogButtons buttons={buttons} accent={accent} />
        {footer}
      </View>
    </Overlay>
  );
}

export const DialogButtons = ({ buttons, accent = COLOR.PRIMARY }: Pick<Props, 'buttons' | 'accent'>) => (
  <View style={styles.buttons}>
    {buttons.map(button => (
      <CardButton key={button.text} {...button} accent={accent} />
    ))}
  </View>
);

function CardButton({ text, onPress, isFilled, disabled, accent }: DialogButton & { accent: string }) {
  const press = useNextDrawing(() => disabled || onPress());
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={press}
      style={({ pressed }) => [
        styles.button,
        { borderColor: accent, backgroundColor: isFilled ? accent : COLOR.WHITE },
        disabled && (isFilled ? styles.waiting : styles.faint),
        pressed && styles.pressed,
      ]}
    >
      <CustomText style={[styles.buttonText, { color: isFilled ? COLOR.WHITE : accent }]}>{text}</CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    // The screen's width less 40, and no wider than a card reads well.
    width: '100%',
    maxWidth: 480,
    maxHeight: '90%',
    padding: 20,
    gap: 16,
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
  },
  picture: { width: 90, height: 90 },
  texts: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
  textsContent: { gap: 8 },
  title: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.BLACK2, textAlign: 'center' },
  message: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, textAlign: 'center' },
  buttons: { flexDirection: 'row', alignSelf: 'stretch', gap: 12 },
  button: {
    flex: 1,
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 5,
  },
  waiting: { borderColor: COLOR.SILVER_APPROX, backgroundColor: COLOR.SILVER_APPROX },
  faint: { opacity: 0.4 },
  pressed: { opacity: 0.75 },
  buttonText: {
    fontFamily: FONT_FAMILY.MONTSERRATBOLD,
    fontSize: FONT_SIZE.f14,
    textAlign: 'center',
  },
});
