import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../core/navigation';
import { Header } from './headers';
import { LOOK } from './look';
import { Screen } from './Screen';
import { VeloraText } from './text';

/** Stands in for a screen that was opened without what it is about, as a push message can do. */
export function NothingToShow({ title, text = 'No data available' }: { title: string; text?: string }) {
  useBackButton();
  return (
    <Screen>
      <Header title={title} hasBackButton />
      <View style={styles.middle}>
        <VeloraText style={LOOK.text}>{text}</VeloraText>
      </View>
    </Screen>
  );
}

export const NoDataFound = ({ title }: { title: string }) => <NothingToShow title={title} text="No data found" />;

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 } });
