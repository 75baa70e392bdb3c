import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../core/navigation';
import { Api } from '../../../core/request';
import { logEvent } from '../../../platform/analytics';
import { AadaarErrorMessage } from '../../../ui/fields';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { CustomText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { TaskList } from '../../lists/TaskList';
import { TaskRow } from '../../lists/TaskRow';
import { useTasks } from '../../lists/useTasks';
import { progressOf, type UnverifiedAadhaarEntry } from './progress';

const MARKS = {
  Error: { name: 'alert-circle', color: COLOR.ALERT_RED },
  Success: { name: 'check-circle', color: COLOR.GREEN_2 },
} as const;

export function UnverifiedAadhaarBeneficiaries({ navigation, route }: ScreenProps<'UnverifiedAadhaarBeneficiaries'>) {
  const { isAadaar, isPhoneVerified, aadhaarError = '' } = route.params;
  const tasks = useTasks<UnverifiedAadhaarEntry>(Api.UNVERIFIED_AADHAR_LIST, { tells: 'errors' });
  useEffect(() => logEvent('unverified_aadhaar_beneficiary'), []);

  const row = (beneficiary: UnverifiedAadhaarEntry) => {
    const { line, mark, isOpen } = progressOf(beneficiary);
    return (
      <TaskRow
        record={beneficiary}
        unknownGender="M"
        onPress={isOpen ? () => navigation.navigate('AadhaarVerify', { beneficiary, isAadaar: true }) : undefined}
        right={mark ? <Mark mark={mark} /> : <Icon name="chevron-right" color={isOpen ? COLOR.BLACK2 : COLOR.SILVER_APPROX} />}
      >
        {line && <CustomText style={LOOK.note}>{line}</CustomText>}
      </TaskRow>
    );
  };

  return (
    <TaskList
      title="Unverified Aadhaar Beneficiaries"
      tasks={tasks}
      row={row}
      search={{ clearsOnFocus: true }}
      notice={(isAadaar || isPhoneVerified) && <AadaarErrorMessage message={aadhaarError} />}
      emptyText="Records not available"
    />
  );
}

const Mark = ({ mark }: { mark: keyof typeof MARKS }) => (
  <View style={styles.mark}>
    <Icon {...MARKS[mark]} />
    <CustomText style={[LOOK.note, { color: MARKS[mark].color }]}>{mark}</CustomText>
  </View>
);

const styles = StyleSheet.create({ mark: { alignItems: 'center' } });
