import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { SuccessAnimation } from '../../ui/animations';
import { CustomModal } from '../../ui/frames';
import { useTimeout } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { FONT_SIZE } from '../../ui/tokens';
import { backTo, type CampaignPlace } from './wayBack';

const SHOWN_MS = 5000;

/** Ends every form of the campaign: after a while on the hub, or by the phone's back button at `closesTo`. */
export function SuccessScreen50Years({ closesTo }: { closesTo: CampaignPlace }) {
  const isFocused = useIsFocused();

  useTimeout(() => backTo('FiftyYearsOfAnganwadi'), SHOWN_MS, isFocused);

  return (
    <CustomModal visible={isFocused} transparent backdrop="#00000080" onRequestClose={() => backTo(closesTo)}>
      <View style={styles.middle}>
        <View role="alert" style={styles.card}>
          <SuccessAnimation />
          <VeloraText style={styles.heading}>Success</VeloraText>
        </View>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, justifyContent: 'center', padding: 40 },
  card: { ...LOOK.card, alignItems: 'center', gap: 16, padding: 32 },
  heading: { ...LOOK.heading, fontSize: FONT_SIZE.f22 },
});
