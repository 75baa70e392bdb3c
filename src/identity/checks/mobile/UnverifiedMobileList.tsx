import type { ScreenProps } from '../../../core/navigation';
import { Api } from '../../../core/request';
import { RowAction } from '../../../ui/buttons';
import { LOOK } from '../../../ui/look';
import { ALL_BUT_LETTERS_AND_DIGITS } from '../../../ui/search';
import { CustomText } from '../../../ui/text';
import { TaskList } from '../../lists/TaskList';
import { TaskRow } from '../../lists/TaskRow';
import { useTasks } from '../../lists/useTasks';
import type { CheckedRecord } from '../record';
import { CHECK_THE_NUMBER } from './otp';

type Row = CheckedRecord & { transaction_status?: string | null };

/** Nothing can be verified while the back end still works on the record. */
const isSettled = ({ transaction_status }: Row) => !transaction_status || transaction_status === 'success';

export function UnverifiedMobileList({ navigation }: ScreenProps<'UnverifiedMobileList'>) {
  const tasks = useTasks<Row>(Api.UNVERIFIED_MOBILE_LIST);

  const verify = (beneficiary: Row) =>
    navigation.navigate('PhoneVerified', {
      beneficiary,
      isPhoneVerified: true,
      isMobileVerify: true,
      aadhaarError: CHECK_THE_NUMBER,
      comeFromHome: true,
    });

  return (
    <TaskList
      title="Unverified Mobile Number"
      tasks={tasks}
      placeholder="Search by name / by mobile number"
      search={{ fields: ['name', 'mobile'], refused: ALL_BUT_LETTERS_AND_DIGITS, clearsOnFocus: true }}
      row={row => (
        <TaskRow record={row} right={isSettled(row) && <RowAction icon="cellphone-check" text="Verify Now" onPress={() => verify(row)} />}>
          <CustomText style={LOOK.note}>{row.mobile}</CustomText>
        </TaskRow>
      )}
      praises
      emptyText="You don’t have any unverified mobile number!"
    />
  );
}
