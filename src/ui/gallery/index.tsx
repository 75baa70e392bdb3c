import { useState, type ComponentType } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { setLanguage, setTranslations, useI18n } from '../../core/i18n';
import '../fonts';
import { Screen } from '../Screen';
import { CustomText } from '../text';
import { ToastHost } from '../toast';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import texts from './texts.json';

/** Every export of a file `<group>.samples.tsx` below src/ui is one sample, shown under its name. */
type Samples = Record<string, ComponentType>;

const files = require.context('..', true, /\.samples\.tsx$/);
const groups: Record<string, Samples> = Object.fromEntries(
  files
    .keys()
    .map((file): [string, Samples] => [file.replace(/^.*\/|\.samples\.tsx$/g, ''), files(file) as Samples])
    .sort(([a], [b]) => a.localeCompare(b)),
);

const LANGUAGES = ['en', 'hi', 'ur'] as const;

function choose(lang: (typeof LANGUAGES)[number]): void {
  setLanguage(lang);
  setTranslations(lang, lang === 'en' ? {} : Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, text[lang]])));
}

const Chip = ({ text, chosen, onPress }: { text: string; chosen: boolean; onPress: () => void }) => (
  <Pressable role="button" aria-selected={chosen} onPress={onPress} style={[styles.chip, chosen && styles.chosen]}>
    <CustomText style={[styles.chipText, chosen && { color: COLOR.WHITE }]}>{text}</CustomText>
  </Pressable>
);

/** All shared widgets in their states, for development: started instead of the app by EXPO_PUBLIC_GALLERY=1, or at /?gallery. */
export default function Gallery() {
  const { lang } = useI18n();
  const [group, setGroup] = useState(Object.keys(groups)[0]);

  return (
    <SafeAreaProvider>
      <Screen backgroundColor={COLOR.WILD_SAND}>
        <View style={styles.bar}>
          {LANGUAGES.map(code => (
            <Chip key={code} text={code} chosen={code === (lang || 'en')} onPress={() => choose(code)} />
          ))}
          {Object.keys(groups).map(name => (
            <Chip key={name} text={name} chosen={name === group} onPress={() => setGroup(name)} />
          ))}
        </View>
        <ScrollView key={group} contentContainerStyle={styles.samples}>
          {Object.entries(groups[group]).map(([name, Sample]) => (
            <View key={name}>
              <CustomText style={styles.name}>{name}</CustomText>
              <Sample />
            </View>
          ))}
        </ScrollView>
        <ToastHost />
      </Screen>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, padding: 8, backgroundColor: COLOR.WHITE },
  chip: {
    minWidth: TOUCH_SIZE,
    minHeight: 32,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
  },
  chosen: { backgroundColor: COLOR.CLOUD_BURST },
  chipText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12 },
  samples: { paddingVertical: 12, gap: 20 },
  name: { marginHorizontal: 12, marginBottom: 6, fontSize: FONT_SIZE.f10, color: COLOR.STEEL },
});
