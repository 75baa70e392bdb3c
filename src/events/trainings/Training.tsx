import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS, FormataStringData, shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, lastCounts, postSave, postSealed, SOMETHING_WRONG } from '../../core/request';
import type { FilteredResponse } from '../../core/envelope';
import { sessionIds } from '../../core/sessionIds';
import { VeloraButton } from '../../ui/buttons';
import { VeloraCheckBox } from '../../ui/choices';
import { VeloraEditDatePicker } from '../../ui/dates';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { EmptyList, RowList } from '../../ui/lists';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { useToday } from '../../ui/useToday';
import { titleOf } from '../definitions';
import { thisMonthUntil } from '../shared/days';

interface TrainingModuleItem {
  module_id: number | string;
  module_name: string;
  attended: number;
  attended_date: string | null;
}

function worker() {
  const { awc_id, aww_id } = sessionIds();
  return { awc_id, awc_user_id: aww_id };
}

const loadModules = async () => dataOf<TrainingModuleItem[]>(await postSealed(Api.GET_TRAINING_INFO, worker()), []);

async function saveAttendance({ module_id, module_name }: TrainingModuleItem, day: string): Promise<void> {
  const body = { ...worker(), module_id, module_name, attended_date: FormataStringData(day) };
  const isAccepted = ({ error, data }: FilteredResponse) => !error && Boolean(data.data);
  const reply = await postSave(Api.SAVE_TRAINING_INFO, body, undefined, { ...lastCounts(`training ${module_id}`), isAccepted });
  if (!isAccepted(reply)) throw new Error(reply.data.message || SOMETHING_WRONG);
}

export function Training({ route: { params } }: ScreenProps<'Training'>) {
  useBackButton();
  const { t } = useI18n();
  const today = useToday();
  const modules = useLoad(loadModules, { on: 'mount' });
  const [chosenId, setChosenId] = useState<TrainingModuleItem['module_id']>();
  const [day, setDay] = useState('');
  const [fault, setFault] = useState('');

  const chosen = modules.data?.find(({ module_id }) => module_id === chosenId);
  const { submit, isSending } = useSubmit(
    async () => {
      setFault('');
      await saveAttendance(chosen!, day);
      modules.setData((rows = []) => rows.map(row => (row.module_id === chosenId ? { ...row, attended: 1 } : row)));
    },
    { about: t(chosen?.module_name ?? ''), reopens: 'atOnce', onFault: setFault },
  );

  const changeDay = (changed: string) => {
    setDay(changed);
    setFault('');
  };
  const tick = ({ module_id, attended_date }: TrainingModuleItem) => {
    changeDay(module_id === chosenId ? day : shownDay(attended_date) || today.format(DATE_FORMATS.DD_MM_YYYY));
    setChosenId(module_id);
  };

  const row = (module: TrainingModuleItem) => (
    <View style={styles.row}>
      <View style={styles.line}>
        <View style={styles.texts}>
          <CustomText style={LOOK.note}>{shownDay(module.attended_date)}</CustomText>
          <VeloraText style={LOOK.label}>{module.module_name}</VeloraText>
        </View>
        {module.attended === 0 && (
          <VeloraCheckBox checked={module.module_id === chosenId} onPress={() => tick(module)} accessibilityLabel={t(module.module_name)} />
        )}
      </View>
      {module.module_id === chosenId && (
        <View style={styles.entry}>
          <VeloraEditDatePicker
            label="Date of Training Attended"
            editable
            {...thisMonthUntil(today)}
            date={day}
            changeDate={changeDay}
            errorMessage={fault}
          />
          {isSending ? (
            <Spinner />
          ) : (
            <VeloraButton
              text="SUBMIT AND CONTINUE"
              isDisable={module.attended === 1}
              onPress={() => void submit()}
              customStyle={styles.button}
            />
          )}
        </View>
      )}
    </View>
  );

  return (
    <Screen>
      <Header title={titleOf(params.screenName)} hasBackButton />
      <RowList rows={modules.data} isBusy={modules.isBusy} row={row} empty={<EmptyList text="No data available" />} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { ...LOOK.row, flexDirection: 'column', alignItems: 'stretch', marginHorizontal: 20, paddingVertical: 10 },
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  entry: { paddingVertical: 10 },
  button: { marginHorizontal: 0 },
});
