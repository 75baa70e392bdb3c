import { StyleSheet } from 'react-native';
import { CustomText } from '../text';
import { FONT_FAMILY, FONT_SIZE } from '../tokens';
import { NoteIcon } from './Note';

const LOOK = {
  width: 280,
  height: 110,
  iconSize: 20,
  background: '#EAF2FF',
  border: '#8EB6FF',
  radius: 12,
  padding: 14,
  hasPointer: false,
};

/** An info icon with a note, shown as given. The note follows the phone's font-size setting. */
export const InfoTooltip = ({ message }: { message: string }) => (
  <NoteIcon look={LOOK}>
    <CustomText allowFontScaling style={styles.text}>
      {message}
    </CustomText>
  </NoteIcon>
);

const styles = StyleSheet.create({
  text: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, lineHeight: 20, color: '#333' },
});
