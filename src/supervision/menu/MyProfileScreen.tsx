import { Linking, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { appConfig } from '../../core/config';
import { SOMETHING_WRONG } from '../../core/request';
import { useSession } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { VeloraInput } from '../../ui/fields';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { initialsOfOfficer, ORANGE, SupervisionScreen, TYPE } from '../kit';
import { Initials } from './Initials';

const writeToSupport = () => Linking.openURL(`mailto:${appConfig.SUPERVISION_SUPPORT_MAIL}`).catch(() => showError(SOMETHING_WRONG));

export function MyProfileScreen() {
  const officer = useSession();
  return (
    <SupervisionScreen title="My Profile" backgroundColor={COLOR.WHITE}>
      <ScrollView contentContainerStyle={styles.content}>
        <Initials letters={initialsOfOfficer(officer, ' ')} />
        <VeloraInput label="Name" editable={false} value={officer?.name ?? ''} />
        <VeloraInput label="Phone Number" editable={false} value={String(officer?.mobile_number ?? '')} />
        <View style={styles.foot}>
          <VeloraText style={styles.request}>If you wish to request any change in the details please contact us</VeloraText>
          <Pressable role="link" onPress={writeToSupport} style={styles.mail}>
            <CustomText style={styles.address}>{appConfig.SUPERVISION_SUPPORT_MAIL}</CustomText>
          </Pressable>
        </View>
      </ScrollView>
    </SupervisionScreen>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 20, padding: 20, paddingTop: 32 },
  foot: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end' },
  request: { ...TYPE.text, textAlign: 'center' },
  mail: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
  address: { ...TYPE.label, color: ORANGE },
});
