import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { AppBar, BottomBar } from '../../ui/frames';
import { useOpenedAt, useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY } from '../../ui/tokens';
import { REJECTED, RequestPhoto, RequestRows, STATUS_LOOKS, WITHIN_12_HOURS } from './parts';
import { ReasonsSheet } from './ReasonsSheet';
import { updateBeneficiaryRequest, type BeneficiaryRequestRecord, type Decision } from './requests';
import { nameOf } from './rows';

/** One pending request, for the worker to accept or reject. */
export function BeneficiaryRequestProfile({ route }: ScreenProps<'BeneficiaryRequestProfile'>) {
  const request = route.params.beneficiaryDetails;
  return request ? <Review key={request.id} request={request} /> : <NothingToShow title="Profile" />;
}

function Review({ request }: { request: BeneficiaryRequestRecord }) {
  const navigation = useNavigation();
  useBackButton();
  const [showPopup, setShowPopup] = useState(false);

  const openedAt = useOpenedAt();
  const name = nameOf(request);

  const decide = async (decision: Decision) => {
    await updateBeneficiaryRequest(request, decision, openedAt);
    return decision;
  };
  const { submit, isSent: isLocked } = useSubmit(decide, {
    about: name,
    success: ({ status }) => (status === 'APPROVED' ? WITHIN_12_HOURS : REJECTED),
    after({ status }) {
      setShowPopup(false);
      const receivedRequestDate = shownDay(request.created_at);
      navigation.navigate('BeneficiaryRequestStatus', { isAccepted: status === 'APPROVED', name, receivedRequestDate });
    },
  });

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <ScrollView contentContainerStyle={styles.page}>
        <Head request={request} />
        <Contact request={request} />
        <View style={styles.card}>
          <RequestRows request={request} place="review" />
        </View>
      </ScrollView>
      <BottomBar inRow isRaised>
        <Choice status="accepted" text="Accept" disabled={isLocked} onPress={() => void submit({ status: 'APPROVED' })} />
        <Choice status="rejected" text="Reject" onPress={() => setShowPopup(true)} />
      </BottomBar>
      <ReasonsSheet
        visible={showPopup}
        isLocked={isLocked}
        onClose={() => setShowPopup(false)}
        onContinue={reason => void submit({ status: 'REJECTED', reason_of_rejection: reason })}
      />
    </Screen>
  );
}

const Head = ({ request }: { request: BeneficiaryRequestRecord }) => (
  <View style={styles.head}>
    <Image source={appImages.AwwBackground} alt="" style={StyleSheet.absoluteFill} />
    <AppBar title="Profile" whiteIcon />
    <View style={[styles.card, styles.line]}>
      <RequestPhoto request={request} />
      <View style={styles.fill}>
        <CustomText style={LOOK.heading}>{nameOf(request)}</CustomText>
        {!!request.awc_name && (
          <CustomText style={LOOK.note}>
            {request.awc_name}
            {!!request.awc_code && ` (${request.awc_code})`}
          </CustomText>
        )}
      </View>
    </View>
  </View>
);

const Contact = ({ request: { mobile, mobile_verified, secret_pin } }: { request: BeneficiaryRequestRecord }) => (
  <View style={styles.card}>
    <View style={styles.line}>
      <Icon name="cellphone" size={20} color={COLOR.ROMAN_APPROX} />
      <CustomText style={LOOK.text}>{mobile}</CustomText>
      {mobile_verified !== 'not_verified' && <Icon name="check-circle" size={16} color={COLOR.SUCCESS_GREEN} />}
    </View>
    {!!secret_pin && (
      <View style={[styles.line, styles.divided]}>
        <Icon name="card-account-details-outline" size={20} color={COLOR.ROMAN_APPROX} />
        <CustomText style={LOOK.text}>XXXX-XXXX-{String(secret_pin).slice(-4)}</CustomText>
      </View>
    )}
  </View>
);

interface ChoiceProps {
  status: 'accepted' | 'rejected';
  text: string;
  disabled?: boolean;
  onPress: () => void;
}

function Choice({ status, text, disabled, onPress }: ChoiceProps) {
  const { icon, ink, ground } = STATUS_LOOKS[status];
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={[styles.choice, { backgroundColor: ground }, disabled && styles.dim]}
    >
      <Icon name={icon} size={20} color={ink} />
      <VeloraText style={[styles.choiceText, { color: ink }]}>{text}</VeloraText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { gap: 14, paddingBottom: 20 },
  head: {
    minHeight: 160,
    gap: 8,
    paddingBottom: 20,
    overflow: 'hidden',
    borderBottomLeftRadius: 25,
    borderBottomRightRadius: 25,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  card: { ...LOOK.card, gap: 12, marginHorizontal: 16, padding: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  divided: { paddingTop: 12, borderTopWidth: 1, borderTopColor: COLOR.SOFT_NEUTRAL_GREY },
  choice: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, borderRadius: 24 },
  choiceText: { ...LOOK.label, flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
  dim: { opacity: 0.5 },
});
