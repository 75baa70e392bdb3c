import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../core/navigation';
import { Header } from './headers';
import { LOOK } from './look';
import { Screen } from './Screen';
import { VeloraText } from './text';

/** Stands in for a screen that was opened without what it is about, as a push message can do. */
export function NothingToShow({ title }: { title: string }) {
  useBackButton();
  return (
    <Screen>
      <Header title={title} hasBackButton />
      <View style={styles.middle}>
        <VeloraText style={LOOK.text}>No data available</VeloraText>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 } });
