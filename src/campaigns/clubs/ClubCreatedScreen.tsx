import { StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { SuccessAnimation } from '../../ui/animations';
import { VeloraButton } from '../../ui/buttons';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { FONT_SIZE } from '../../ui/tokens';
import { toClubList } from '../shared/wayBack';

export function ClubCreatedScreen({ route }: ScreenProps<'ClubCreatedScreen'>) {
  useBackButton();
  return (
    <Screen>
      <View style={styles.middle}>
        <SuccessAnimation />
        <VeloraText style={styles.text}>{route.params?.message || 'Maa Sakhi Club Created\nSuccessfully'}</VeloraText>
      </View>
      <VeloraButton text="OKAY" onPress={toClubList} customStyle={styles.button} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 24 },
  text: { ...LOOK.heading, fontSize: FONT_SIZE.f20, textAlign: 'center' },
  button: { marginHorizontal: 16, marginBottom: 12 },
});
