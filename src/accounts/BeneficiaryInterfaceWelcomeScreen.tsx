import { useFocusEffect } from '@react-navigation/native';
import { hideAsync } from 'expo-splash-screen';
import { useCallback, useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { needsIntroduction } from '../core/introduction';
import type { ScreenProps } from '../core/navigation';
import { Api } from '../core/request';
import { Icon, type IconName } from '../ui/Icon';
import { useIsOnline } from '../ui/hooks';
import { showLangSelect } from '../ui/language';
import { LOOK } from '../ui/look';
import { ProductLogo } from '../ui/ProductLogo';
import { Screen } from '../ui/Screen';
import { CustomText, VeloraText } from '../ui/text';
import { COLOR, TOUCH_SIZE } from '../ui/tokens';

/** What anybody sees who isn't signed in: who are you, and what may be read without an account. */
export function BeneficiaryInterfaceWelcomeScreen({ navigation }: ScreenProps<'BeneficiaryInterfaceWelcomeScreen'>) {
  const { lang } = useI18n();
  const isOnline = useIsOnline();
  const [isFirstRun, setFirstRun] = useState(false);

  useEffect(() => {
    void hideAsync();
  }, []);
  useFocusEffect(
    useCallback(() => {
      void needsIntroduction().then(setFirstRun);
    }, []),
  );

  const signIn = () => navigation.navigate('Login', { onboardData: isFirstRun });
  const openPage = (title: string, url: string) => navigation.navigate('Support', { title, url, hasBackButton: true, showHeader: true });

  return (
    <Screen backgroundColor={COLOR.VERYLIGHTPINK} barColor={COLOR.VERYLIGHTPINK} barStyle="dark">
      <ScrollView contentContainerStyle={styles.page}>
        <LanguageButton />
        <ProductLogo size={120} />
        <VeloraText role="heading" style={styles.question}>
          To continue, select user type
        </VeloraText>

        <UserTile icon="account-heart" article="I am an" kinds={['Anganwadi Worker']} onPress={signIn} />
        <UserTile icon="clipboard-account" article="I am a" kinds={['Supervisor', 'CDPO', 'DPO']} onPress={signIn} />
        <UserTile
          icon="human-female-boy"
          article="I am a"
          kinds={['Beneficiary']}
          onPress={() => isOnline && openPage('Beneficiary Interface', Api.APP_BENEFICIARY_INTERFACE_URL)}
        />

        <Pressable
          role="button"
          onPress={() => openPage('Resources', Api.APP_RESOURCES_URL.replace('{lang}', `?lang=${lang || 'en'}`))}
          style={({ pressed }) => [styles.tile, styles.resources, pressed && styles.pressed]}
        >
          <Icon name="play-circle-outline" size={32} color={COLOR.WHITE} />
          <View style={styles.texts}>
            <VeloraText style={[styles.kind, styles.onNavy]}>Resources</VeloraText>
            <VeloraText style={[styles.article, styles.onNavy]}>Watch Educational Videos and Download PDFs</VeloraText>
          </View>
          <Icon name="arrow-right" color={COLOR.WHITE} />
        </Pressable>
      </ScrollView>
    </Screen>
  );
}

/** Its text stands for the choice, not for what is chosen: it is "English", translated, in every language. */
const LanguageButton = () => (
  <Pressable role="button" onPress={() => showLangSelect()} style={({ pressed }) => [styles.language, pressed && styles.pressed]}>
    <Icon name="translate" size={20} color={COLOR.ROMAN_APPROX} />
    <VeloraText style={styles.languageText}>English</VeloraText>
    <Icon name="chevron-down" size={20} color={COLOR.PRIMARY} />
  </Pressable>
);

interface TileProps {
  icon: IconName;
  article: string;
  kinds: string[];
  onPress: () => void;
}

function UserTile({ icon, article, kinds, onPress }: TileProps) {
  const { t } = useI18n();
  const kind = kinds.map(t).join(' • ');
  return (
    <Pressable
      role="button"
      aria-label={`${t(article)} ${kind}`}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <View style={styles.disc}>
        <Icon name={icon} size={30} color={COLOR.ROMAN_APPROX} />
      </View>
      <View style={styles.texts}>
        <VeloraText style={styles.article}>{article}</VeloraText>
        <CustomText style={styles.kind}>{kind}</CustomText>
      </View>
      <Icon name="chevron-right" color={COLOR.REGENT_GRAY} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', padding: 24, gap: 16 },
  language: {
    minHeight: TOUCH_SIZE,
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderRadius: TOUCH_SIZE / 2,
    backgroundColor: COLOR.WHITE,
  },
  languageText: LOOK.label,
  question: {
    marginVertical: 12,
    ...LOOK.heading,
    textAlign: 'center',
  },
  tile: {
    width: '100%',
    maxWidth: 460,
    minHeight: 84,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    ...LOOK.card,
  },
  resources: { marginTop: 'auto', backgroundColor: COLOR.CLOUD_BURST },
  pressed: { opacity: 0.7 },
  disc: {
    ...LOOK.disc(52),
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  texts: { flex: 1 },
  article: LOOK.note,
  kind: LOOK.heading,
  onNavy: { color: COLOR.WHITE },
});
