import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CustomModal } from '../../ui/frames';
import { useTimeout } from '../../ui/hooks';
import { MessageCard } from '../../ui/messages';
import { COLOR } from '../../ui/tokens';
import { backTo, type CampaignPlace } from './wayBack';

const SHOWN_MS = 5000;

/** Ends every form of the campaign: after a while on the hub, or by the phone's back button at `closesTo`. */
export function SuccessScreen50Years({ closesTo }: { closesTo: CampaignPlace }) {
  const isFocused = useIsFocused();

  useTimeout(() => backTo('FiftyYearsOfAnganwadi'), SHOWN_MS, isFocused);

  return (
    <CustomModal transparent backdrop={COLOR.DIMMED} onRequestClose={() => backTo(closesTo)}>
      <View style={styles.middle}>
        <MessageCard message="Success" />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
