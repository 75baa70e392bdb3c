import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { useToday } from '../../ui/useToday';
import { REJECTED, StatusMark, WITHIN_12_HOURS } from './parts';

const GROUND = '#F1F4FB';

/** Confirms a decision on a request. */
export function RequestStatusScreen({ navigation, route }: ScreenProps<'BeneficiaryRequestStatus'>) {
  const { isAccepted, name, receivedRequestDate } = route.params;
  const today = useToday();
  useBackButton();
  if (isAccepted === undefined) return <NothingToShow title="Beneficiary Interface Request" />;

  return (
    <Screen backgroundColor={GROUND} barColor={GROUND} barStyle="dark">
      <ResultPage
        picture="success"
        title={isAccepted ? 'Success!' : REJECTED}
        lines={isAccepted ? [WITHIN_12_HOURS] : []}
        button={{ text: 'Go to Beneficiary Interface Request', onPress: () => navigation.navigate('BeneficiaryRegistrationRequest') }}
      >
        <CustomText style={LOOK.heading}>{name}</CustomText>
        <View style={styles.dates}>
          <DateBox date={receivedRequestDate} label="Received" />
          <DateBox date={today.format(DATE_FORMATS.DD_MM_YYYY)} label={isAccepted ? 'Accepted' : 'Rejected'} />
          <View style={styles.seam}>
            <StatusMark status={isAccepted ? 'accepted' : 'rejected'} size={26} />
          </View>
        </View>
      </ResultPage>
    </Screen>
  );
}

const DateBox = ({ date, label }: { date?: string; label: string }) => (
  <View style={styles.box}>
    <CustomText style={LOOK.label}>{date}</CustomText>
    <VeloraText style={LOOK.note}>{label}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  dates: { alignSelf: 'stretch', flexDirection: 'row', gap: 4 },
  box: { ...LOOK.card, flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  seam: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
