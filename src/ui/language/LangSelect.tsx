import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { setLanguage, useI18n } from '../../core/i18n';
import { LANGUAGES } from '../../core/languages';
import { sharedValue } from '../../core/store/sharedValue';
import { Button } from '../buttons';
import { EntryPress } from '../fields/EntryPress';
import { BottomSheet } from '../frames';
import { useTimeout } from '../hooks/useTimeout';
import { Icon } from '../Icon';
import { Spinner } from '../loaders';
import { ProductLogo } from '../ProductLogo';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

const LOADER_MS = 400;

const opened = sharedValue<{ withLoader: boolean } | null>(null);

/** Opens the choice of language over whatever is shown. With the loader, a spinner stands in for the list at first. */
export const showLangSelect = ({ withLoader = false } = {}): void => opened.set({ withLoader });
const close = () => opened.set(null);

/** The app's one choice of language, drawn above its screens. */
export function LangSelect() {
  const shown = opened.useValue();
  return (
    <BottomSheet visible={shown !== null} onClose={close} style={styles.panel}>
      <Choice withLoader={shown?.withLoader ?? false} />
    </BottomSheet>
  );
}

function Choice({ withLoader }: { withLoader: boolean }) {
  const { lang } = useI18n();
  const [selected, setSelected] = useState(lang);
  const [loading, setLoading] = useState(withLoader);
  useTimeout(() => setLoading(false), LOADER_MS);

  const confirm = () => {
    setLanguage(selected);
    close();
  };

  return (
    <>
      <Letters />
      {loading ? (
        <Spinner style={styles.list} />
      ) : (
        <>
          <VeloraText role="heading" style={styles.heading}>
            Select Language
          </VeloraText>
          <ScrollView role="radiogroup" style={styles.list}>
            {LANGUAGES.map(({ code, title }) => (
              <EntryPress
                key={code}
                role="radio"
                aria-checked={code === selected}
                onPress={() => setSelected(code)}
                style={({ pressed }) => [styles.row, pressed && styles.pressed]}
              >
                <CustomText style={[styles.title, code === selected && styles.selected]}>{title}</CustomText>
                {code === selected && <Icon name="check-circle" color={COLOR.ROMAN_APPROX} />}
              </EntryPress>
            ))}
          </ScrollView>
        </>
      )}
      <Button text="CONFIRM" onPress={confirm} />
    </>
  );
}

/** The logo among letters of the country's scripts. */
const Letters = () => (
  <View style={styles.letters} aria-hidden>
    {['अ', 'ਅ', 'অ'].map(letter => (
      <CustomText key={letter} style={styles.letter}>
        {letter}
      </CustomText>
    ))}
    <ProductLogo size={64} />
    {['அ', 'A', 'ب'].map(letter => (
      <CustomText key={letter} style={styles.letter}>
        {letter}
      </CustomText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  panel: { maxHeight: '85%', paddingTop: 20, paddingBottom: 16, gap: 12 },
  letters: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14 },
  letter: { fontSize: FONT_SIZE.f22, color: COLOR.SALMON_RED, opacity: 0.7 },
  heading: {
    fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD,
    fontSize: FONT_SIZE.f18,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
  list: { flexShrink: 1, height: 480 },
  row: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLOR.SILVER_APPROX,
  },
  pressed: { opacity: 0.7 },
  title: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f16, color: COLOR.BLACK2 },
  selected: { color: COLOR.PRIMARY },
});
