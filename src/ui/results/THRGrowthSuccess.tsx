import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { appNavigation } from '../../core/navigation';
import { WellDoneAnimation } from '../animations';
import { VeloraButton } from '../buttons';
import { CustomModal } from '../frames';
import { LOOK } from '../look';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_SIZE } from '../tokens';
import { listAfter, type EnteredTask } from './afterTask';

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
      <View style={styles.page}>
        <WellDoneAnimation size={173} loop />
        <CustomText role="heading" style={styles.title}>
          {t('Hurray')}!
        </CustomText>
        <VeloraText style={styles.text}>You Have Successfully Completed Your Task</VeloraText>
        <VeloraButton
          text="CONTINUE"
          // The button is still there while the modal fades.
          disabled={!modalVisible}
          onPress={proceed}
          customStyle={styles.button}
          textCustomStyle={styles.buttonText}
        />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f24, textAlign: 'center' },
  text: { ...LOOK.text, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: 28, borderWidth: 1, borderColor: COLOR.ROMAN_APPROX, backgroundColor: COLOR.WHITE },
  buttonText: { color: COLOR.ROMAN_APPROX },
});
