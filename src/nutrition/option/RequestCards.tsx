import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { SnpOptRequestStatus } from './requests';

const Card = ({ icon, color, title, children }: { icon: IconName; color: string; title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Icon name={icon} color={color} />
      <VeloraText style={styles.title}>{title}</VeloraText>
    </View>
    {children}
  </View>
);

/** How somebody who has opted out gets rations and meals again. */
export const ChangeOptionCard = ({ children }: { children: ReactNode }) => (
  <Card icon="swap-horizontal" color={COLOR.LIGHT_BLUE} title="Want to change THR/HCM option?">
    <VeloraText style={LOOK.text}>In case beneficiary is willing to take THR/HCM again, send a request to change THR/HCM option</VeloraText>
    {children}
  </Card>
);

export const Notice = ({ text }: { text: string }) => <VeloraText style={styles.notice}>{text}</VeloraText>;

/** What has become of her latest request. */
export function RequestCard({ status, request_date = '', rejection_reason }: SnpOptRequestStatus) {
  const { t } = useI18n();
  const day = <CustomText style={LOOK.note}>{shownDay(request_date, 'DD MMMM YYYY')}</CustomText>;

  switch (status) {
    case 'REQUEST':
      return (
        <Card icon="clock-outline" color={COLOR.OUTRAGEOUS_ORANGE} title="Request Sent">
          {day}
          <VeloraText style={LOOK.text}>THR/HCM option change request sent. Waiting for approval from supervisor.</VeloraText>
        </Card>
      );
    case 'ACCEPT':
      return (
        <Card icon="check-circle" color={COLOR.GREEN_2} title="Request Approved">
          {day}
          <VeloraText style={LOOK.text}>THR/HCM option change request approved by supervisor</VeloraText>
        </Card>
      );
    case 'REJECT':
      return (
        <Card icon="close-circle" color={COLOR.ALERT_RED} title="Request Rejected">
          <CustomText style={LOOK.note}>{request_date}</CustomText>
          <CustomText style={LOOK.text}>{`${t('Reason:')} ${t(rejection_reason ?? '')}`}</CustomText>
          <Notice text="You can raise THR/HCM option change request again next month" />
        </Card>
      );
    default:
      return null;
  }
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, gap: 10, padding: 16 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { ...LOOK.heading, flex: 1 },
  notice: {
    ...LOOK.note,
    overflow: 'hidden',
    padding: 10,
    borderRadius: 8,
    backgroundColor: COLOR.SOFT_LAVENDER_BLUE,
    color: COLOR.BLACK2,
  },
});
