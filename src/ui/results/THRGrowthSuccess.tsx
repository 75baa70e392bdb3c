import { useI18n } from '../../core/i18n';
import { appNavigation } from '../../core/navigation';
import { WellDoneAnimation } from '../animations';
import { CustomModal } from '../frames';
import { COLOR } from '../tokens';
import { listAfter, type EnteredTask } from './afterTask';
import { ResultPage } from './ResultPage';

/** A home visit is told on its list, which is then brought up to date by `onContinue`. */
type Task = EnteredTask | { screenName: 'CompletedList'; comeFromAwwHome?: boolean; onContinue: () => void };

type Props = Task & { modalVisible: boolean; setModalVisible: (visible: boolean) => void };

function leave(task: Task): void {
  if (task.screenName === 'CompletedList') {
    task.onContinue();
    return appNavigation.navigate('HomeVisitList', { comeFromAwwHome: task.comeFromAwwHome });
  }
  const list = listAfter(task);
  // What has been saved must not wait beneath the list, to be saved again.
  appNavigation.goBack();
  if ('route' in list) appNavigation.open(list);
  else if (list.category) appNavigation.goToList(list.category);
}

/** Says that a task has been recorded, and leads back to its list. */
export function THRGrowthSuccess({ modalVisible, setModalVisible, ...task }: Props) {
  const { t } = useI18n();
  const close = () => setModalVisible(false);
  const proceed = () => {
    close();
    leave(task);
  };

  return (
    <CustomModal visible={modalVisible} animationType="fade" backdrop={COLOR.WHITE} onRequestClose={close}>
      <ResultPage
        picture={<WellDoneAnimation size={173} loop />}
        title={`${t('Hurray')}!`}
        lines={['You Have Successfully Completed Your Task']}
        // The button is still there while the modal fades.
        button={{ text: 'CONTINUE', disabled: !modalVisible, onPress: proceed }}
      />
    </CustomModal>
  );
}
