import dayjs from 'dayjs';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, LEFT_TO_RIGHT_MARK, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Card } from './parts';
import { calendarDay } from './profile';

interface FollowUp {
  child_presented_cwc?: boolean;
  child_presented_cwc_datetime?: string;
  child_cwc_not_presented_reason?: string | null;
  steps_taken_by_cwc?: string;
  comment?: string;
}

/** How the district's child protection officer has followed an orphan up. */
export function DcpoComment({ route: { params } }: ScreenProps<'DcpoComment'>) {
  const beneficiary_id = params.beneficiary?.id;
  const { data, isLoading } = useLoad(async () => dataOf(await postSealed<FollowUp>(Api.ORPHAN_LATEST_COMMENT, { beneficiary_id }), {}), {
    key: beneficiary_id,
    enabled: !!beneficiary_id,
    onReconnect: true,
  });
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="View DCPO's Comments" hasBackButton />
      <ScrollView contentContainerStyle={styles.page}>
        {isLoading && <LoaderData />}
        {data && (Object.keys(data).length > 0 ? <Report {...data} /> : <EmptyList text="No comments yet" fills />)}
      </ScrollView>
    </Screen>
  );
}

function Report({ child_presented_cwc_datetime: when, child_cwc_not_presented_reason: reason, ...followUp }: FollowUp) {
  const { t } = useI18n();
  return (
    <>
      {reason !== null && (
        <CustomText style={LOOK.text}>
          {`${t('Has the child been presented to the Child Welfare Committee(CWC)?')} - `}
          <CustomText style={LOOK.heading}>{t(followUp.child_presented_cwc ? 'Yes' : 'No')}</CustomText>
        </CustomText>
      )}
      {!!when && (
        <View style={styles.when}>
          <CustomText style={LOOK.label}>{`${t('Date')}: ${calendarDay(when)}`}</CustomText>
          {/* The mark keeps "pm" behind its hour in a line that runs from right to left. */}
          <CustomText style={LOOK.label}>{`${t('Time')}: ${LEFT_TO_RIGHT_MARK}${dayjs(when).format('hh:mm a')}`}</CustomText>
        </View>
      )}
      <VeloraComment title="Reason:" value={reason} />
      <VeloraComment title="Steps Taken By CWC:" value={followUp.steps_taken_by_cwc} />
      <VeloraComment title="Last DCPO Comment:" value={followUp.comment} />
    </>
  );
}

function VeloraComment({ title, value }: { title: string; value: string | null | undefined }) {
  const { t } = useI18n();
  return value ? (
    <Card style={styles.comment}>
      <VeloraText style={LOOK.heading}>{title}</VeloraText>
      <CustomText style={LOOK.text}>{t(value)}</CustomText>
    </Card>
  ) : null;
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  when: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  comment: { gap: 6, paddingVertical: 16 },
});
