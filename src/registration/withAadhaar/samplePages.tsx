import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { AppBar } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { REGISTRATION } from '../road/roads';
import { Eligible } from './numbers/Eligible';

// Routes with fixed content, whose buttons do nothing. No screen opens them.

const SAMPLE_NUMBER = 'XXXX XXXX 1234';
const nothing = () => undefined;

export function BeneChildrenVerificationProgress() {
  useBackButton();
  return (
    <Screen>
      <AppBar title="" onBackArrowPress={() => REGISTRATION.leave()} />
      <Eligible
        mother={{ name: 'Sunita Kumari', age: '29 years' }}
        number={SAMPLE_NUMBER}
        proceedText="PROCEED TO eKYC"
        onProceed={nothing}
      />
    </Screen>
  );
}

const SAMPLE_CHILD = { Name: 'Aarav Kumar', 'Aadhaar Number': SAMPLE_NUMBER, 'Date of Birth': '05/08/2023', Gender: 'Male' };

export function AadhaarDataFetch() {
  useBackButton();
  const portrait = (
    <View style={styles.portrait}>
      <Icon name="account" size={80} color={COLOR.REGENT_GRAY} />
      <Icon name="check-circle" size={32} color={COLOR.GREEN_2} style={styles.tick} />
    </View>
  );
  return (
    <Screen>
      <ResultPage picture={portrait} title="Aadhaar data verified" button={{ text: 'USE THIS INFORMATION', onPress: nothing }}>
        {Object.entries(SAMPLE_CHILD).map(([label, value]) => (
          <View key={label} style={styles.row}>
            <VeloraText style={LOOK.text}>{label}</VeloraText>
            <VeloraText style={LOOK.label}>{value}</VeloraText>
          </View>
        ))}
      </ResultPage>
      <VeloraText role="link" style={styles.link}>
        SCAN AGAIN
      </VeloraText>
    </Screen>
  );
}

const styles = StyleSheet.create({
  portrait: { ...LOOK.disc(120), backgroundColor: COLOR.ATHENS_GRAY },
  tick: { position: 'absolute', end: 0, bottom: 0 },
  row: { ...LOOK.row, alignSelf: 'stretch', justifyContent: 'space-between', paddingBottom: 12 },
  link: { ...LOOK.label, marginBottom: 20, color: COLOR.PRIMARY, textAlign: 'center' },
});
