import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { BottomSheet } from '../frames';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

interface UploadOption {
  label: string;
  icon: ReactNode;
  onPress: () => void;
}

interface Props {
  isVisible: boolean;
  onClose: () => void;
  title?: string;
  options: UploadOption[];
}

/** Asks where a picture or file comes from. */
export const UploadOptionsPopup = ({ isVisible, onClose, title = 'Upload from', options }: Props) => (
  <BottomSheet visible={isVisible} onClose={onClose}>
    <VeloraText role="heading" style={styles.title}>
      {title}
    </VeloraText>
    <View style={styles.options}>
      {options.map(({ label, icon, onPress }) => (
        <Pressable
          key={label}
          role="button"
          onPress={() => {
            onPress();
            onClose();
          }}
          style={styles.option}
        >
          {icon}
          <VeloraText style={styles.label}>{label}</VeloraText>
        </Pressable>
      ))}
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  title: {
    marginBottom: 24,
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f16,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
  // Two to a row; a lone last one fills its row.
  options: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, columnGap: 24 },
  option: {
    flexGrow: 1,
    flexBasis: '40%',
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    padding: 10,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: COLOR.SOFT_NEUTRAL_GREY,
  },
  label: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12, color: COLOR.BLACK2 },
});
