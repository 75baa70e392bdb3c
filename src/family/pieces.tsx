import { Image, ImageBackground } from 'expo-image';
import { Fragment, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { getyearMonths } from '../core/dates';
import { useI18n } from '../core/i18n';
import { appNavigation, useBackButton } from '../core/navigation';
import { displayAadhaarMask } from '../core/text/masks';
import type { FamilyMemberRecord } from '../storage/families/families';
import { IconButton } from '../ui/buttons';
import { AppBar } from '../ui/frames';
import { appImages } from '../ui/images';
import { EmptyList } from '../ui/lists';
import { Spinner } from '../ui/loaders';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { CustomText } from '../ui/text';
import { COLOR, TOUCH_SIZE } from '../ui/tokens';
import { useToday } from '../ui/useToday';
import { genderText } from './people';

/** A plain screen of the survey. */
export function SurveyScreen({ title, onBack, children }: { title: string; onBack?: () => void; children: ReactNode }) {
  useBackButton(onBack);
  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <AppBar title={title} onBackArrowPress={onBack} />
      {children}
    </Screen>
  );
}

/** Stands in for a screen whose family is still being read, or isn't on the phone. */
export const NoFamily = ({ title, isLoading }: { title: string; isLoading: boolean }) => (
  <SurveyScreen title={title}>{isLoading ? <Spinner fills /> : <EmptyList text="No data Found" fills />}</SurveyScreen>
);

/** The picture at the top of the survey's two first screens. `beside` follows the back arrow. */
export function SurveyHeader({ beside, children }: { beside?: ReactNode; children: ReactNode }) {
  useBackButton();
  return (
    <ImageBackground source={appImages.SURVEY_GROUP} style={styles.header}>
      <View style={styles.headerLine}>
        <IconButton icon="arrow-left" label="Back" color={COLOR.WHITE} onPress={appNavigation.goBack} />
        {beside}
      </View>
      {children}
    </ImageBackground>
  );
}

/** A person's name over her masked number, gender and age. */
export function PersonLines({ person }: { person: FamilyMemberRecord }) {
  const { t } = useI18n();
  const facts = [displayAadhaarMask(person.aadhar_number), t(genderText(person.gender)), getyearMonths(person.dob, useToday())];
  return (
    <View style={styles.grow}>
      <CustomText style={LOOK.label}>{person.name}</CustomText>
      {/* As one text, a word in Urdu would tear the age's number from its unit. */}
      <View style={styles.facts}>
        {facts.filter(Boolean).map((fact, place) => (
          <Fragment key={place}>
            {place > 0 && <CustomText style={LOOK.note}>|</CustomText>}
            <CustomText style={LOOK.note}>{fact}</CustomText>
          </Fragment>
        ))}
      </View>
    </View>
  );
}

interface PictureButtonProps {
  picture: number;
  label: string;
  size: number;
  disabled?: boolean;
  onPress: () => void;
}

export const PictureButton = ({ picture, label, size, disabled, onPress }: PictureButtonProps) => (
  <Pressable role="button" aria-label={label} disabled={disabled} onPress={onPress} style={LOOK.disc(Math.max(size, TOUCH_SIZE))}>
    <Image source={picture} contentFit="contain" style={{ width: size, height: size }} />
  </Pressable>
);

export const Marker = ({ isChosen }: { isChosen: boolean }) => (
  <Image source={isChosen ? appImages.ITEM_SELECT : appImages.ELLIPSE} style={styles.marker} />
);

const styles = StyleSheet.create({
  header: { borderBottomLeftRadius: 24, borderBottomRightRadius: 24, overflow: 'hidden', backgroundColor: COLOR.ROMAN_APPROX },
  headerLine: { flexDirection: 'row', alignItems: 'center', padding: 6 },
  grow: { flex: 1 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  marker: { width: 22, height: 22 },
});
