import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { appNavigation } from '../../core/navigation';
import { twoDigits } from '../../core/text/numbers';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { ReferralScreen } from '../ReferralScreen';

const SECTIONS: Record<string, [text: string, picture?: number][]> = {
  Preparation: [
    ['Choose a quiet place, and allow up to an hour for the child to eat.', appImages.ACCORDIAN1],
    ['Explain the test to the mother or caregiver.', appImages.ACCORDIAN2],
    ['The caregiver washes her hands.', appImages.ACCORDIAN3],
  ],
  'During the test': [
    ['The mother offers the feed with the child on her lap. The child must not have eaten for 2 hours.', appImages.ACCORDIAN4],
    ['The test may last up to an hour.', appImages.ACCORDIAN5],
    [
      'Give the test feed by body weight: under 5 kg 15 grams, 5 to 9.9 kg 30 grams, 10 kg or more 45 grams. A teaspoon holds about 5 grams.',
      appImages.ACCORDIAN6,
    ],
    ['Never force the child to eat.'],
    ['Keep safe drinking water at hand.'],
  ],
  'Post test': [
    ['Measure how much the child has eaten.', appImages.ACCORDIAN7],
    ['The child passes when it has eaten at least three-fourths of the feed.', appImages.ACCORDIAN8],
    ['Watch the child for 30 minutes for adverse events.', appImages.ACCORDIAN9],
  ],
};
const ALL_STEPS = Object.values(SECTIONS).flat();

/** How the appetite test is done. */
export function Accordian() {
  const [opened, setOpened] = useState<string>();
  return (
    <ReferralScreen title="How to conduct the Appetite Test?" button={{ text: 'GO BACK', onPress: appNavigation.goBack }}>
      {Object.entries(SECTIONS).map(([title, steps]) => {
        const isOpen = title === opened;
        return (
          <View key={title} style={styles.section}>
            <Pressable role="button" aria-expanded={isOpen} onPress={() => setOpened(isOpen ? undefined : title)} style={styles.line}>
              <VeloraText style={styles.title}>{title}</VeloraText>
              <Image source={isOpen ? appImages.ACCORDIAN_MINUS : appImages.ACCORDIAN_PLUS} style={styles.sign} />
            </Pressable>
            {isOpen &&
              steps.map(step => (
                <View key={step[0]} style={styles.line}>
                  <View style={styles.badge}>
                    <CustomText style={styles.number}>{twoDigits(ALL_STEPS.indexOf(step) + 1)}</CustomText>
                  </View>
                  <VeloraText style={styles.text}>{step[0]}</VeloraText>
                  {step[1] && <Image source={step[1]} contentFit="contain" style={styles.picture} />}
                </View>
              ))}
          </View>
        );
      })}
    </ReferralScreen>
  );
}

const styles = StyleSheet.create({
  section: { ...LOOK.card, paddingHorizontal: 14 },
  line: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  title: { ...LOOK.heading, flex: 1 },
  sign: { width: 24, height: 24 },
  badge: { ...LOOK.disc(30), backgroundColor: COLOR.GREEN_2 },
  number: { ...LOOK.label, fontSize: FONT_SIZE.f12, color: COLOR.WHITE },
  text: { ...LOOK.text, flex: 1, fontSize: FONT_SIZE.f13 },
  picture: { width: 70, height: 70 },
});
