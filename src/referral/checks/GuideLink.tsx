import { Pressable, StyleSheet } from 'react-native';
import { appNavigation } from '../../core/navigation';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

export const GuideLink = ({ icon, text, to }: { icon: IconName; text: string; to: 'Accordian' | 'OedemaTest' }) => (
  <Pressable role="button" onPress={() => appNavigation.navigate(to)} style={styles.link}>
    <Icon name={icon} size={28} color={COLOR.LIGHT_BLUE} />
    <VeloraText style={styles.text}>{text}</VeloraText>
    <Icon name="chevron-right" color={COLOR.LIGHT_BLUE} />
  </Pressable>
);

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 12, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  text: { ...LOOK.label, flex: 1 },
});
