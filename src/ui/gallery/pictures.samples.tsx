import { Image } from 'expo-image';
import { View } from 'react-native';
import { appImages } from '../images';
import { CustomText } from '../text';
import { COLOR } from '../tokens';

export const All = () => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 8 }}>
    {Object.entries(appImages).map(([name, image]) => (
      <View key={name} style={{ width: 88 }}>
        <Image source={image} contentFit="contain" style={{ width: 88, height: 64 }} />
        <CustomText numberOfLines={1} style={{ fontSize: 7, color: COLOR.STEEL }}>
          {name}
        </CustomText>
      </View>
    ))}
  </View>
);

export const Tinted = () => (
  <View style={{ flexDirection: 'row', gap: 20, padding: 10, backgroundColor: COLOR.ROMAN_APPROX }}>
    {[COLOR.WHITE, COLOR.BLACK2].map(color => (
      <Image key={color} source={appImages.RIGHT_ARROW} tintColor={color} style={{ width: 8, height: 12 }} />
    ))}
  </View>
);
