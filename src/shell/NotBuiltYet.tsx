import { StyleSheet, View } from 'react-native';
import { signOut } from '../accounts';
import { VeloraButton } from '../ui/buttons';
import { Screen } from '../ui/Screen';
import { CustomText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

/** Stands in for a route whose screen isn't there yet. */
export const NotBuiltYet = ({ route }: { route: { name: string } }) => (
  <Screen>
    <View style={styles.middle}>
      <CustomText role="heading" style={styles.name}>
        {route.name}
      </CustomText>
      <CustomText style={styles.text}>This screen is still being built.</CustomText>
      {/* It is the only screen of its branch: without a way out nobody could sign in again. */}
      {route.name === 'SupportiveSupervisionRouter' && <VeloraButton text="Logout" onPress={() => void signOut()} />}
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 8 },
  name: { maxWidth: '100%', fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.BLACK2 },
  text: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.STEEL_GREY },
});
