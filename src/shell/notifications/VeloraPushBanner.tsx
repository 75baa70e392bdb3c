/*
 * Draws the message held in shownBanner as a modal over the app, in one of four layouts. The kind
 * comes from bannerKindOf; a message without a drawable kind leaves the modal hidden. The layouts
 * share small parts for texts, picture and buttons, and each part takes the whole message and
 * picks what it needs. Buttons clear shownBanner first and then open a web link or hand the target
 * to openOrKeep, so the banner is on its way out before anything else comes.
 */
import { useEffect, useState, type ReactNode } from 'react';
import {
  Image,
  Linking,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type ImageStyle,
  type ViewStyle,
} from 'react-native';
import { useI18n } from '../../core/i18n';
import { isWebLink } from '../../platform/htmlPage';
import type { PushMessage } from '../../platform/push';
import { VeloraButton } from '../../ui/buttons';
import { CustomModal } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { bannerKindOf, pictureHeight, type BannerKind } from './banner';
import { closeBanner, shownBanner } from './messages';
import { openOrKeep } from './target';

/** Time for the banner to leave before the next screen comes. */
const GO_DELAY_MS: Record<BannerKind, number> = { modal: 50, topBanner: 50, card: 150, image: 0 };

/** A message shown inside the app, over everything, until a button closes it. */
export function VeloraPushBanner() {
  // The value is null while there is nothing to show. Both this and an unknown kind leave the kind
  // undefined, which hides the modal.
  const message = shownBanner.useValue();
  const kind = message ? bannerKindOf(message) : undefined;
  return (
    <CustomModal visible={kind !== undefined} transparent animationType="slide" backdrop={COLOR.DIMMED} onRequestClose={closeBanner}>
      {message && kind && LAYOUTS[kind](message)}
    </CustomModal>
  );
}

/**
 * These are called as plain functions, not drawn as components, so they must not use hooks
 * themselves: the hooks would count as the banner's own and change with the kind. State belongs in
 * the parts that they draw, such as Picture. The type demands a layout for each kind.
 */
const LAYOUTS: Record<BannerKind, (message: PushMessage) => ReactNode> = {
  // The disc in the corner closes this one, so Actions leaves out its plain Close button here.
  modal: message => (
    <View style={styles.middle}>
      <View style={[styles.box, styles.modal]}>
        <CloseButton />
        <Content style={styles.modalContent}>
          <Title {...message} />
          <Picture key={pictureOf(message)} {...message} style={styles.modalPicture} />
          <Body {...message} />
        </Content>
        <Actions {...message} kind="modal" />
      </View>
    </View>
  ),
  // Shows no texts and no actions, even if the message brings them: the disc and the phone's back
  // button are the ways out.
  image: message => (
    <View style={styles.middle}>
      <View style={styles.wide}>
        <CloseButton />
        <Picture key={pictureOf(message)} {...message} style={styles.fullWidth} />
      </View>
    </View>
  ),
  // The buttons stand outside the scrolling content, so a long text can't push them off the
  // screen.
  card: message => (
    <View style={styles.middle}>
      <View style={[styles.box, styles.wide]}>
        <Content>
          <Picture key={pictureOf(message)} {...message} fills style={styles.fullWidth} />
          <View style={styles.panel}>
            <Title {...message} />
            <Body {...message} />
          </View>
        </Content>
        <View style={styles.foot}>
          <Actions {...message} kind="card" />
        </View>
      </View>
    </View>
  ),
  // The thumbnail has a fixed size, so it uses Image directly and needs no measuring. Without a
  // picture its column is left out and the texts take the whole width.
  topBanner: message => (
    <View style={[styles.box, styles.row]}>
      {pictureOf(message) !== '' && (
        <View style={styles.rowPicture}>
          <Image source={{ uri: pictureOf(message) }} resizeMode="contain" style={styles.thumbnail} />
        </View>
      )}
      <View style={styles.rowTexts}>
        <Content style={styles.rowContent}>
          <Title {...message} />
          <Body {...message} />
        </Content>
        <Actions {...message} kind="topBanner" />
      </View>
    </View>
  ),
};

/** A text of any length. */
const WHOLE = 0;

/** What is too long for the phone scrolls, and leaves the buttons in reach. */
const Content = ({ style, children }: { style?: ViewStyle; children: ReactNode }) => (
  <ScrollView style={styles.content} contentContainerStyle={style}>
    {children}
  </ScrollView>
);

/**
 * An empty imageUrl counts as missing: '' with data.image 'a.png' gives 'a.png'. With neither, the
 * result is '', which callers take as no picture.
 */
const pictureOf = ({ imageUrl, data }: PushMessage): string => imageUrl || data.image || '';

/**
 * Returns null for an empty title, so that no blank line and no extra gap is left in the layout.
 */
const Title = ({ title }: PushMessage) =>
  title ? (
    <VeloraText role="heading" numberOfLines={WHOLE} style={styles.title}>
      {title}
    </VeloraText>
  ) : null;

const Body = ({ body }: PushMessage) =>
  body ? (
    <VeloraText numberOfLines={WHOLE} style={styles.body}>
      {body}
    </VeloraText>
  ) : null;

interface PictureProps extends PushMessage {
  style: ImageStyle;
  /** Cropped to fill its place instead of fitted into it. */
  fills?: boolean;
}

/**
 * Draws at the minimum height from its style until the picture's real size is known, then at the
 * height that pictureHeight works out. The layouts use the address as the key, so a new picture
 * starts with fresh state and never wears the size of the one before.
 */
function Picture({ style, fills = false, ...message }: PictureProps) {
  const uri = pictureOf(message);
  const screen = useWindowDimensions();
  const [size, setSize] = useState<{ width: number; height: number }>();
  // A size that can't be read changes nothing: the picture keeps the height from its style.
  useEffect(() => {
    if (uri)
      Image.getSize(
        uri,
        (width, height) => setSize({ width, height }),
        () => undefined,
      );
  }, [uri]);
  // This must stay below the hooks, which have to run in the same order on each render.
  if (!uri) return null;
  // The measured height comes last and so wins over the style. A picture of 1000 by 500 on a
  // screen of 400 by 800 is scaled by 0.4 and gets a height of 200.
  return (
    <Image source={{ uri }} resizeMode={fills ? 'cover' : 'contain'} style={[style, size && { height: pictureHeight(size, screen) }]} />
  );
}

function CloseButton() {
  const { t } = useI18n();
  return (
    <Pressable role="button" aria-label={t('Close')} onPress={closeBanner} style={styles.close}>
      <View style={styles.closeDisc}>
        <Icon name="close" size={18} color={COLOR.WHITE} />
      </View>
    </Pressable>
  );
}

/** A link beats a screen: a message offers one of them. */
function Actions({ data, kind }: PushMessage & { kind: BannerKind }) {
  const { inAppMessageAction = '', screen, id } = data;
  // Either the address or false. The default of '' above gives isWebLink a string even when the
  // message names no action.
  const link = isWebLink(inAppMessageAction) && inAppMessageAction;

  const visitLink = () => {
    closeBanner();
    Linking.openURL(inAppMessageAction).catch(() => undefined);
  };
  // The data is still at hand after the banner is cleared, because it comes from this render. The
  // delay depends on the kind: 150 ms for a card, 50 for a modal. A missing id becomes NaN, which
  // fails the comparison, and so does '-1'; '0' passes. When nobody is signed in, openOrKeep
  // stores the target instead of opening it.
  const goToScreen = () => {
    closeBanner();
    openOrKeep(data, { delayMs: GO_DELAY_MS[kind], passesId: Number(id) > -1 }).catch(() => undefined);
  };

  // A card with a link and no screen gets Close and Click; with a screen and no link it gets Go
  // alone; with both it gets Click alone; with neither, Close alone.
  return (
    <View style={[styles.actions, kind === 'modal' && styles.centred]}>
      {kind !== 'modal' && !screen && (
        <Pressable role="button" onPress={closeBanner} style={styles.plainButton}>
          <VeloraText style={styles.plainText}>Close</VeloraText>
        </Pressable>
      )}
      {link && <VeloraButton text="Click" onPress={visitLink} customStyle={styles.button} />}
      {!link && !!screen && <VeloraButton text="Go" onPress={goToScreen} customStyle={styles.button} />}
    </View>
  );
}

/**
 * The box may shrink and the content doesn't grow: a short message keeps the box small, and a long
 * one scrolls inside it. The modal's top padding of 48 leaves room for the close button, which is
 * positioned absolutely. The button's zIndex keeps it above a picture that is drawn after it.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 30 },
  box: { flexShrink: 1, overflow: 'hidden', borderRadius: 16, backgroundColor: COLOR.WHITE },
  content: { alignSelf: 'stretch', flexGrow: 0 },
  wide: { width: '100%', maxWidth: 480 },
  modal: { width: '100%', maxWidth: 320, alignItems: 'center', gap: 12, padding: 20, paddingTop: 48 },
  modalContent: { alignItems: 'center', gap: 12 },
  modalPicture: { width: '100%', minHeight: 80 },
  fullWidth: { width: '100%', minHeight: 80 },
  panel: { gap: 6, padding: 16, paddingBottom: 0 },
  foot: { paddingHorizontal: 16, paddingBottom: 16 },
  row: { flexDirection: 'row', gap: 12, marginHorizontal: 12, marginTop: 12, padding: 12 },
  rowPicture: { width: '30%', alignItems: 'center', justifyContent: 'center' },
  thumbnail: { width: 100, height: 100, maxWidth: '100%' },
  rowTexts: { flex: 1, gap: 4 },
  rowContent: { gap: 4 },
  title: LOOK.heading,
  body: LOOK.text,
  close: { position: 'absolute', end: 0, top: 0, zIndex: 1, padding: 8 },
  closeDisc: {
    ...LOOK.disc(32),
    backgroundColor: COLOR.CHARCOAL_BLACK,
  },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8, marginTop: 6 },
  centred: { alignSelf: 'stretch', justifyContent: 'center' },
  plainButton: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  plainText: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.ROMAN_APPROX },
  button: { minWidth: 96, marginHorizontal: 0, paddingHorizontal: 12 },
});
