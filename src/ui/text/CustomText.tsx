import { Children } from 'react';
import { Platform, StyleSheet, Text } from 'react-native';
import { useI18n } from '../../core/i18n';
import { LANGUAGES } from '../../core/languages';
import { RightToLeftLang } from '../../core/text/validators';
import { inReadingOrder } from './readingOrder';

export type CustomTextProps = React.ComponentProps<typeof Text>;

const isDevanagari = (text: unknown) => typeof text === 'string' && /[\u0900-\u097f]/.test(text);
/** A value beside a label makes a text of several pieces. */
const hasDevanagari = (children: React.ReactNode) => (Array.isArray(children) ? children.some(isDevanagari) : isDevanagari(children));
const DEVANAGARI = LANGUAGES.filter(({ title }) => isDevanagari(title)).map(({ code }) => code);

/** Every text of the app. It keeps its designed size whatever the phone's font-size setting. */
export function CustomText(props: CustomTextProps) {
  return textIn(useI18n().lang, props);
}

/** No component of its own: a screen has hundreds of texts, and each layer around them is paid for at every opening. */
export function textIn(lang: string, { style, children, ...props }: CustomTextProps) {
  const isRightToLeft = RightToLeftLang.includes(lang);
  // The phone aligns a text by the direction of its surroundings; the browser by the text's own script, which would
  // tear a name in Latin letters away from its icon.
  const alignsRight = isRightToLeft && Platform.OS === 'web';
  // Montserrat lacks Devanagari, and what the phone puts in its place is thin where a heading or a button is bold. Names
  // may be in it whatever the app's language.
  const face = DEVANAGARI.includes(lang) || hasDevanagari(children) ? StyleSheet.flatten(style)?.fontFamily : undefined;
  const companion = face?.startsWith('Montserrat') && { fontFamily: face.replace('Montserrat', 'Poppins') };
  return (
    <Text allowFontScaling={false} {...props} style={[alignsRight && { textAlign: 'right' }, style, companion]}>
      {isRightToLeft ? Children.map(children, piece => (typeof piece === 'string' ? inReadingOrder(piece) : piece)) : children}
    </Text>
  );
}
