import { ScrollView, StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { SuccessAnimation } from '../../ui/animations';
import { VeloraButton } from '../../ui/buttons';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { StatusMark } from './parts';

const GROUND = '#F1F4FB';

/** Confirms a decision on a request. */
export function RequestStatusScreen({ navigation, route }: ScreenProps<'BeneficiaryRequestStatus'>) {
  const { isAccepted, name, receivedRequestDate } = route.params;
  const today = useToday();
  useBackButton();
  if (isAccepted === undefined) return <NothingToShow title="Beneficiary Interface Request" />;

  return (
    <Screen backgroundColor={GROUND} barColor={GROUND} barStyle="dark">
      <ScrollView bounces={false} contentContainerStyle={styles.page}>
        <SuccessAnimation />
        <VeloraText role="heading" style={styles.title}>
          {isAccepted ? 'Success!' : 'Rejection request successfully submitted'}
        </VeloraText>
        {isAccepted && (
          <VeloraText style={styles.text}>
            Beneficiary profile will be created within 12 hours. You will be able to see the profile in beneficiary list after that.
          </VeloraText>
        )}
        <CustomText style={LOOK.heading}>{name}</CustomText>
        <View style={styles.dates}>
          <DateBox date={receivedRequestDate} label="Received" />
          <DateBox date={today.format(DATE_FORMATS.DD_MM_YYYY)} label={isAccepted ? 'Accepted' : 'Rejected'} />
          <View style={styles.seam}>
            <StatusMark status={isAccepted ? 'accepted' : 'rejected'} size={26} />
          </View>
        </View>
        <VeloraButton
          text="Go to Beneficiary Interface Request"
          onPress={() => navigation.navigate('BeneficiaryRegistrationRequest')}
          customStyle={styles.button}
        />
      </ScrollView>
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
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 20 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f20, textAlign: 'center' },
  text: { ...LOOK.text, color: COLOR.STEEL_GREY, textAlign: 'center' },
  dates: { alignSelf: 'stretch', flexDirection: 'row', gap: 4 },
  box: { ...LOOK.card, flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  seam: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  button: { alignSelf: 'stretch', marginHorizontal: 0, marginTop: 16, borderRadius: 10, backgroundColor: COLOR.LIGHT_BLUE },
});
