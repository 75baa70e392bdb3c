import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { rememberIntroduction } from '../../core/introduction';
import { VeloraButton } from '../../ui/buttons';
import { CustomModal } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { screenPictures } from '../../ui/images';
import { showLangSelect } from '../../ui/language';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';

/** They come before the choice of a language, so their texts are in English. */
const PAGES = [
  {
    title: 'Know your Daily Visits',
    text: 'before leaving your home. The app will show details of all upcoming visits.',
    picture: screenPictures.onboardVisits,
  },
  {
    title: 'Everything in One Place',
    text: 'Find all information about mother and their children',
    picture: screenPictures.onboardFamily,
  },
  {
    title: 'Keeps Track',
    text: 'of THR, Hot Cooked Meal and Breakfast given to the beneficiaries.',
    picture: screenPictures.onboardTracking,
  },
];

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** Introduces the app on its first run, then asks for the language. */
export function Onboard({ visible, onClose }: Props) {
  const { t } = useI18n();
  const [index, setIndex] = useState(0);
  const { title, text, picture } = PAGES[index];

  const close = () => {
    void rememberIntroduction();
    setTimeout(() => {
      onClose();
      showLangSelect({ withLoader: true });
    }, 200);
  };

  return (
    <CustomModal visible={visible} animationType="fade" backdrop={COLOR.WHITE} onRequestClose={close}>
      <View style={styles.page}>
        <Image source={picture} contentFit="contain" style={styles.picture} />
        <View role="tablist" style={styles.dots}>
          {PAGES.map((page, at) => (
            <Pressable
              key={page.title}
              role="tab"
              aria-label={page.title}
              aria-selected={at === index}
              onPress={() => setIndex(at)}
              style={styles.dotPlace}
            >
              <View style={[styles.dot, at === index && styles.shown]} />
            </Pressable>
          ))}
        </View>
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        <CustomText style={styles.text}>{text}</CustomText>
        <View style={styles.foot}>
          {index < PAGES.length - 1 ? (
            <Pressable
              role="button"
              aria-label={t('Next')}
              onPress={() => setIndex(index + 1)}
              style={({ pressed }) => [styles.next, pressed && styles.pressed]}
            >
              <Icon name="arrow-right" size={28} color={COLOR.WHITE} />
            </Pressable>
          ) : (
            <VeloraButton text="Done" onPress={close} customStyle={styles.done} />
          )}
        </View>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  picture: { width: '100%', maxWidth: 400, aspectRatio: 1.25 },
  dots: { flexDirection: 'row', marginTop: 24 },
  dotPlace: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: '#E0E0E0' },
  shown: { backgroundColor: COLOR.PRIMARY },
  title: {
    marginTop: 16,
    fontFamily: FONT_FAMILY.MONTSERRATBOLD,
    fontSize: FONT_SIZE.f24,
    color: COLOR.CLOUD_BURST,
    textAlign: 'center',
  },
  text: {
    minHeight: 72,
    marginTop: 12,
    fontFamily: FONT_FAMILY.POPPINSREGULAR,
    fontSize: FONT_SIZE.f16,
    color: COLOR.STEEL_GREY,
    textAlign: 'center',
  },
  foot: { width: '100%', maxWidth: 460, height: 64, alignItems: 'center', justifyContent: 'center', marginTop: 32 },
  next: {
    ...LOOK.disc(60),
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  pressed: { opacity: 0.7 },
  done: { minWidth: 200 },
});
