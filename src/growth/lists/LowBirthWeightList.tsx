import { StyleSheet, View } from 'react-native';
import { openProfile, useUnverifiedAadhaar } from '../../beneficiaries';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { genderWord } from '../../core/text/labels';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { ChildCard } from './ChildCard';

const NOTE = 'An average newborn usually weighs in between 2.5 - 3.2 kg, Below is the list of new born babies low birth weight.';

const load = async () => dataOf(await postSealed<ListRecord[]>(Api.LBW_LIST, { awc_id: sessionIds().awc_id }));

/** This month's newborns whom the server counts as too light. */
export function LowBirthWeightList() {
  const { t } = useI18n();
  const today = useToday();
  const { data, isBusy } = useLoad(load, { on: 'mount', onFault: showError });
  const theStatusOfAadhar = useUnverifiedAadhaar();
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Low Birth Weight" hasBackButton />
      <View style={styles.band}>
        <CustomText style={LOOK.heading}>{`${t(today.locale('en').format('MMMM'))} (${t('Current Month')})`}</CustomText>
        <CustomText style={LOOK.note}>{`${t('Note')} : ${t(NOTE)}`}</CustomText>
      </View>
      <RowList
        rows={data}
        isBusy={isBusy}
        empty={<EmptyList text="No data available" />}
        row={child => (
          <ChildCard
            child={{ ...child, beneficiary_type: 'children_0m_6m' }}
            facts={[
              ["Mother's Name", child.mother_name],
              ['Gender', genderWord(child.gender)],
              ['Age', `${child.dob ? today.diff(child.dob, 'day') : 0} ${t('Days')}`],
            ]}
            figure={['Birth Weight', [child.birth_weight, child.weight_unit].join(' ')]}
            onProfile={() => openProfile({ theProfileData: child, screen: 'Children_0m_6m', fromScreen: 'LBW', theStatusOfAadhar })}
          />
        )}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ band: { gap: 6, marginBottom: 8, padding: 16, backgroundColor: COLOR.VERYLIGHTPINK } });
