import { Image } from 'expo-image';
import { Pressable, StyleSheet, View } from 'react-native';
import { useMirroring } from '../ui/direction';
import { appImages } from '../ui/images';
import { LOOK } from '../ui/look';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_SIZE } from '../ui/tokens';

interface CardProps {
  headingText: string;
  text: string;
  picture: number;
  /** The go button. */
  go: number;
  isRecommended?: boolean;
  onPress?: () => void;
}

export const RegisterBeneficiaryCard = ({ headingText, text, picture, go, isRecommended, onPress }: CardProps) => (
  <Pressable role="button" onPress={onPress} style={styles.card}>
    <View style={styles.tile}>
      <Image source={picture} contentFit="contain" style={styles.picture} />
    </View>
    <View style={styles.texts}>
      {isRecommended && <VeloraText style={styles.recommended}>RECOMMENDED</VeloraText>}
      <VeloraText style={LOOK.label}>{headingText}</VeloraText>
      <VeloraText style={LOOK.note}>{text}</VeloraText>
    </View>
    <GoPicture source={go} />
  </Pressable>
);

const GoPicture = ({ source }: { source: number }) => <Image source={source} contentFit="contain" style={[styles.go, useMirroring()]} />;

interface Props {
  /** Without a network the first card looks disabled; it acts all the same. */
  wasOnline: boolean;
  onKnown: () => void;
  onNew: () => void;
}

/** The two ways to a person's profile. */
export const OptionCards = ({ wasOnline, onKnown, onNew }: Props) => (
  <View style={styles.cards}>
    <RegisterBeneficiaryCard
      headingText="Add profile using VL"
      text="Choose this option to get profile information from Velora Zovorad"
      picture={appImages.ADD_PROFILE}
      go={wasOnline ? appImages.NEXT : appImages.DISABLE_SELECT}
      isRecommended
      onPress={onKnown}
    />
    <RegisterBeneficiaryCard
      headingText="Create New Profile"
      text="You can create a new profile from scratch if the profile does not exists in Velora Zovorad"
      picture={appImages.CREATE_PROFILE}
      go={appImages.NEXT}
      onPress={onNew}
    />
  </View>
);

const styles = StyleSheet.create({
  cards: { gap: 12 },
  card: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  tile: { ...LOOK.disc(53), borderRadius: 12, backgroundColor: COLOR.QUATERNARY },
  picture: { width: 38, height: 36 },
  texts: { flex: 1, gap: 2 },
  recommended: {
    ...LOOK.label,
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    borderRadius: 4,
    fontSize: FONT_SIZE.f10,
    color: COLOR.GREEN_2,
    backgroundColor: COLOR.PALE_GREEN,
  },
  go: { width: 40, height: 40 },
});
