/*
 * Supplies the layout pieces that the screens of health records share: the scrolling page, the
 * card, its heading, the onward link and the notice. They hold no state and take their content as
 * children or text. In the page a tap on a button works while the keyboard is open, instead of
 * merely closing it.
 */
import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ArrowLink } from '../ui/buttons';
import { appImages } from '../ui/images';
import { LOOK } from '../ui/look';
import { VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';

/** What scrolls below a screen's title bar. */
export const Page = ({ children }: { children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
    {children}
  </ScrollView>
);

/**
 * The gap applies between direct children, so a child that renders nothing leaves no hole.
 */
export const Card = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>;

/**
 * It takes one string, so a heading with a number in it has to be built as a template and not as
 * mixed JSX.
 */
export const Heading = ({ children }: { children: string }) => (
  <VeloraText role="heading" style={LOOK.heading}>
    {children}
  </VeloraText>
);

/** Leads on from the end of its line. */
export const OnwardLink = (link: { text: string; onPress: () => void }) => <ArrowLink role="link" {...link} style={styles.link} />;

/** A light red strip that says what stands in the way. */
export const Notice = ({ text, children }: { text: string; children?: ReactNode }) => (
  <View role="alert" style={styles.notice}>
    <View style={styles.noticeLine}>
      <Image source={appImages.INFORMATION_ABHA} alt="" style={styles.sign} />
      <VeloraText style={styles.noticeText}>{text}</VeloraText>
    </View>
    {children}
  </View>
);

/**
 * The page's flexGrow lets short content fill the screen, which a child with flex needs in order
 * to be centred. The link's automatic start margin pushes it to the end of its line, on the left
 * in a right-to-left layout.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: 16, padding: 16 },
  card: { ...LOOK.card, gap: 8, padding: 16 },
  link: { marginStart: 'auto' },
  notice: { marginTop: 4, paddingHorizontal: 12, borderRadius: 8, backgroundColor: COLOR.QUATERNARY },
  noticeLine: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 10 },
  sign: { width: 22, height: 22 },
  noticeText: { ...LOOK.text, flex: 1 },
});
