import { StyleSheet, View } from 'react-native';
import { Icon } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { ORANGE, TYPE } from './look';

/** A note with a light bulb, above a list. */
export const Hint = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <Icon name="lightbulb-on-outline" size={22} color={ORANGE} />
    <VeloraText style={styles.text}>{text}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 15,
    marginVertical: 8,
    padding: 10,
    borderRadius: 8,
    backgroundColor: '#FEF0D3',
  },
  text: { ...TYPE.text, flex: 1, color: '#181818' },
});
