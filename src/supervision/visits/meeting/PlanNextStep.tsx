import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../core/navigation';
import { BottomBar } from '../../../ui/frames';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { ActionButton, Middle, ORANGE, SupervisionScreen, TYPE } from '../../kit';

/** Only a message opens it. Both ways lead to the meeting's visit types, and neither ends anything. */
export function PlanNextStep({ navigation, route: { params } }: ScreenProps<'PlanNextStep'>) {
  const toMeeting = () => navigation.navigate('StartMeet', { VisitType: params });
  return (
    <SupervisionScreen title="Plan Next Step">
      <Middle>
        <View style={styles.ring}>
          <CustomText style={TYPE.figure}>LS</CustomText>
        </View>
        <VeloraText style={TYPE.title}>Supervisor</VeloraText>
      </Middle>
      <BottomBar holdsNothing>
        <ActionButton text="Start Another Activity" isOutlined onPress={toMeeting} />
        <ActionButton text="End this Activity" isOutlined onPress={toMeeting} />
      </BottomBar>
    </SupervisionScreen>
  );
}

const styles = StyleSheet.create({ ring: { ...LOOK.disc(90), marginBottom: 16, borderWidth: 5, borderColor: ORANGE } });
