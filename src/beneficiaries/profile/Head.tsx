import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isChild } from '../../core/constants/beneficiaryLists';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Header } from '../../ui/headers';
import { useIsOnline } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { MenuButton } from '../menu/MenuButton';
import { Popup } from '../menu/Popup';
import { Pencil } from './parts';
import { ChildPhoto } from './photos/ChildPhoto';
import { RoundPhoto } from './photos/RoundPhoto';
import { isFromHealthList, ownFace, type Profile } from './profile';

const PHOTO_SIZE = 84;

interface Props {
  profile: Profile;
  face: string | undefined;
  onEdit: (field: 'Name Of Child') => void;
}

/** Her name, her picture and her menu. */
export function Head({ profile, face, onEdit }: Props) {
  const { record, screen, fromScreen } = profile;
  const [isMenuOpen, setMenuOpen] = useState(false);
  // A child with an Aadhaar number of its own bears the name that is written there.
  const mayRename = useIsOnline() && isChild(record) && record.aadhar_flag !== 'S' && !isFromHealthList(profile);
  const icon = <CategoryIcon type={screen} gender={record.gender} size={52} color={COLOR.ROMAN_APPROX} />;

  const title = (
    <View style={styles.title}>
      <CustomText role="heading" numberOfLines={2} style={styles.name}>
        {record.name}
      </CustomText>
      {mayRename && <Pencil field="Name Of Child" color={COLOR.WHITE} onPress={() => onEdit('Name Of Child')} />}
    </View>
  );

  return (
    <View style={styles.band}>
      <Image source={appImages.BeneProfileBackgroundImg} contentFit="cover" style={styles.picture} />
      <Header title={record.name ?? ''} customTitle={title} hasBackButton isBeneficiaryProfile />
      {record.transaction_status !== 'pending' && (
        <View style={styles.menu}>
          <MenuButton color={COLOR.WHITE} onPress={() => setMenuOpen(true)} />
        </View>
      )}
      <View style={styles.photo}>
        {screen === 'Childrend_3y_6y' ? (
          <ChildPhoto record={record} size={PHOTO_SIZE}>
            {icon}
          </ChildPhoto>
        ) : (
          <RoundPhoto address={ownFace(record, face)} label="Profile photo" size={PHOTO_SIZE}>
            {icon}
          </RoundPhoto>
        )}
      </View>
      {isMenuOpen && <Popup item={record} screenName={screen} fromScreen={fromScreen} isOnProfile onClose={() => setMenuOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { paddingBottom: 14, backgroundColor: COLOR.ROMAN_APPROX },
  picture: { ...StyleSheet.absoluteFill, opacity: 0.14 },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  name: { ...LOOK.heading, flexShrink: 1, color: COLOR.WHITE, textAlign: 'center' },
  menu: { position: 'absolute', top: 6, end: 6 },
  photo: { ...LOOK.disc(PHOTO_SIZE + 6), alignSelf: 'center', backgroundColor: COLOR.WHITE },
});
