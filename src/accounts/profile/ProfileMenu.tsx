import { Image } from 'expo-image';
import { Pressable, StyleSheet } from 'react-native';
import { maskPhone } from '../../core/text/masks';
import { isConnectedNow } from '../../platform/network';
import { BottomSheet } from '../../ui/frames';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { mobileOf, type Profile } from './records';

interface Props {
  visible: boolean;
  profile: Profile;
  onClose: () => void;
  onUpdate: () => void;
}

/** What can be done with a profile. */
export function ProfileMenu({ visible, profile, onClose, onUpdate }: Props) {
  const update = async () => {
    if (!(await isConnectedNow())) return;
    onClose();
    onUpdate();
  };

  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <CustomText style={styles.name}>{profile.name}</CustomText>
      <CustomText style={styles.number}>{maskPhone(mobileOf(profile))}</CustomText>
      <Pressable role="button" onPress={() => void update()} style={styles.entry}>
        <Image source={appImages.UPDATE_PROFILE} contentFit="contain" style={styles.icon} />
        <VeloraText style={styles.text}>Update Profile</VeloraText>
      </Pressable>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  name: LOOK.heading,
  number: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.STEEL_GREY },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, marginTop: 16 },
  icon: { width: 32, height: 32 },
  text: { flex: 1, ...LOOK.label },
});
