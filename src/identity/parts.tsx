import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PhotoLoadingAnimation } from '../ui/animations';
import { AppBar } from '../ui/frames';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY } from '../ui/tokens';

/** Lets the page's picture show through, and has room for one button at its end. */
export const TitleRow = ({ title, onBack, children }: { title: string; onBack: () => void; children?: ReactNode }) => (
  <AppBar title={title} backgroundColor="transparent" onBackArrowPress={onBack}>
    {children}
  </AppBar>
);

/** A JPEG as Base64; without one its tile stays empty. */
export interface TilePhoto {
  photo?: string | null;
  isLoading?: boolean;
}

interface TileProps extends TilePhoto {
  caption: string;
  width: number;
  height: number;
}

export function PhotoTile({ photo, isLoading, caption, width, height }: TileProps) {
  const isSmall = width < 100;
  return (
    <View style={[styles.tile, { width, borderRadius: isSmall ? 8 : 12 }]}>
      <View style={[styles.picture, { height }]}>
        {isLoading && <PhotoLoadingAnimation size={width * 0.5} />}
        {!isLoading && !!photo && (
          <Image
            source={{ uri: `data:image/jpeg;base64,${photo}` }}
            accessibilityLabel={caption}
            // A face is not to be left behind in the picture cache.
            cachePolicy="none"
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
      <VeloraText numberOfLines={2} style={[styles.caption, isSmall ? styles.smallCaption : styles.largeCaption]}>
        {caption}
      </VeloraText>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { overflow: 'hidden', backgroundColor: COLOR.LIGHT_GREY },
  picture: { alignItems: 'center', justifyContent: 'center' },
  // Its first line lies over the picture's foot. A second one stands below: it would hide the face.
  caption: {
    backgroundColor: '#223350CC',
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    color: COLOR.WHITE,
    textAlign: 'center',
  },
  smallCaption: { marginTop: -14, fontSize: 8, paddingVertical: 1 },
  largeCaption: { marginTop: -26, fontSize: 12, paddingVertical: 4 },
});
