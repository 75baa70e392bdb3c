import { Pressable, StyleSheet, View } from 'react-native';
import { useNavigation } from '../../core/navigation';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';

/** What is agreed to by signing in, with the texts themselves one press away. */
export function PrivacyPolicyView() {
  const navigation = useNavigation();
  const link = (title: string, isTnC: boolean) => (
    <Pressable
      role="link"
      onPress={() => navigation.navigate('Support', { title, url: '', isTnC, isHTML: true, hasBackButton: true, showHeader: true })}
      style={styles.link}
    >
      <VeloraText style={styles.linkText}>{title}</VeloraText>
    </Pressable>
  );
  return (
    <View style={styles.box}>
      <VeloraText style={styles.text}>By Login, I agree to the</VeloraText>
      <View style={styles.links}>
        {link('Terms Of Service', true)}
        <VeloraText style={styles.text}>and</VeloraText>
        {link('Privacy Policy', false)}
      </View>
    </View>
  );
}

const text = { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12 };

const styles = StyleSheet.create({
  box: { alignItems: 'center', marginTop: 'auto', paddingTop: 16 },
  links: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  text: { ...text, color: COLOR.STEEL_GREY },
  link: { minHeight: TOUCH_SIZE, justifyContent: 'center', paddingHorizontal: 6 },
  linkText: { ...text, color: COLOR.BLUE_LIGHT },
});
