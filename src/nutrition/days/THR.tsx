import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ParamsOf, type ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useSubmit } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { THRGrowthSuccess } from '../../ui/results/THRGrowthSuccess';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { GivenCard } from '../GivenCard';
import { daysFault, saveDays } from './days';

/** Records the days of take-home ration for one row of the pending list. */
export const THR = ({ route: { params } }: ScreenProps<'THR'>) =>
  params.thr ? <Entry key={params.thr.id} thr={params.thr} /> : <NothingToShow title="Take Home Ration" />;

function Entry({ thr }: ParamsOf<'THR'>) {
  const { t } = useI18n();
  const [days, setDays] = useState<string>();
  const [showsHurray, setShowsHurray] = useState(false);
  useBackButton();

  const { submit, isSent } = useSubmit(() => saveDays(thr, days ?? ''), {
    about: thr.name,
    after: () => setShowsHurray(true),
  });

  const fault = days === undefined ? undefined : daysFault(days);
  const shown = (count: number | null | undefined) => String(count ?? t('Not Available'));
  return (
    <Screen>
      <Header title={thr.name} hasBackButton />
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <VeloraText style={styles.caption}>current status</VeloraText>
        <GivenCard start={[t('THR Given (Days)'), shown(thr.given)]} end={[t('THR Pending (Days)'), shown(thr.pending)]} />
        <VeloraInput
          label="No Of Days"
          mandate
          placeholder="No of Days"
          keyboardType="number-pad"
          value={days ?? ''}
          onChangeText={text => setDays(text.replace(/\D/g, ''))}
          errorMessage={fault}
        />
        <VeloraButton text="SUBMIT" isDisable={!!fault || isSent} onPress={() => submit()} customStyle={styles.button} />
      </ScrollView>
      <THRGrowthSuccess screenName="THR" thr={thr} modalVisible={showsHurray} setModalVisible={setShowsHurray} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  caption: { ...LOOK.heading, textTransform: 'capitalize' },
  button: { marginHorizontal: 0 },
});
