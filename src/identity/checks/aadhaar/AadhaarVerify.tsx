import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../../core/dates';
import { useBackButton, type ScreenProps } from '../../../core/navigation';
import { isUnanswered } from '../../../core/request';
import { displayAadhaarMask } from '../../../core/text/masks';
import { showError } from '../../../core/toast';
import { logEvent } from '../../../platform/analytics';
import { TextLink } from '../../../ui/buttons';
import { FormFields, FormPage, SubmitButton, useForm } from '../../../ui/forms';
import { Header } from '../../../ui/headers';
import { useLoad } from '../../../ui/hooks';
import { appImages } from '../../../ui/images';
import { LOOK } from '../../../ui/look';
import { NothingToShow } from '../../../ui/NothingToShow';
import { Screen } from '../../../ui/Screen';
import { VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { ModalPage } from '../../ModalPage';
import type { CheckedRecord } from '../record';
import {
  AADHAAR_FIELDS,
  askForHolder,
  dateAs,
  namesErrors,
  refusalText,
  standsOnAdult,
  startOfCheck,
  verifyAadhaar,
  type Holder,
} from './verification';

/** Has the details of a record checked against its Aadhaar number. The worker only reviews them. */
export function AadhaarVerify({ navigation, route }: ScreenProps<'AadhaarVerify'>) {
  const { beneficiary, isAadaar, isPhoneVerified, comeFromHome } = route.params;
  useEffect(() => logEvent('add_pregnant_women_beneficiary'), []);
  if (!beneficiary) return <NothingToShow title="Aadhaar Verification" />;

  const leave = () => (comeFromHome ? navigation.goToTab('PreHome') : navigation.goBack());
  return <Review key={beneficiary.id} record={beneficiary} canVerify={Boolean(isAadaar || isPhoneVerified)} onLeave={leave} />;
}

/** Who is refused the adult's details is verified with her own; only without an answer nobody knows whose are due. */
function ownDetailsIfRefused(error: unknown): Holder {
  if (isUnanswered(error)) throw error;
  return {};
}

const VERIFIED = ['Aadhaar verified', 'successfully'];

type Outcome = { type: 'verified' } | { type: 'refused'; text: string };

function Review({ record, canVerify, onLeave }: { record: CheckedRecord; canVerify: boolean; onLeave: () => void }) {
  useBackButton(onLeave);
  const [outcome, setOutcome] = useState<Outcome>();
  const { data, setData } = useLoad(() => askForHolder(record), { on: 'mount', onFault: showError });
  const holder = data ?? {};

  const form = useForm({
    fields: AADHAAR_FIELDS,
    start: startOfCheck(record),
    // The holder's details are shown and sent, but it is the record's that are checked.
    rules: {
      name: { locked: true, text: holder.name || undefined },
      aadhar_number: { locked: true, text: record.aadhar_number ? displayAadhaarMask(record.aadhar_number) : '' },
      dob: { locked: true, text: dateAs(holder.dob, DATE_FORMATS.DD_MM_YYYY) },
      gender: { locked: true, text: holder.gender || undefined },
    },
    onSubmit: async values => {
      // The child's own details don't belong to the adult's number.
      const sent = data ?? (standsOnAdult(record) ? await askForHolder(record).catch(ownDetailsIfRefused) : {});
      setData(() => sent);
      const reply = await verifyAadhaar(record, values, sent);
      if (!reply.error) return;
      if (namesErrors(reply)) showError(refusalText(reply));
      throw new Error(refusalText(reply));
    },
    about: record.name,
    success: 'Aadhaar verified successfully',
    after: () => setOutcome({ type: 'verified' }),
    onFault: text => setOutcome({ type: 'refused', text }),
  });

  const closeBox = () => setOutcome(undefined);
  return (
    <Screen>
      <Header title={record.name} hasBackButton backHandler={onLeave} />
      <FormPage>
        <VeloraText style={styles.lead}>Please verify Aadhaar to avail all benefits of Velora Abhiyaan</VeloraText>
        <FormFields form={form} />
        <SubmitButton form={form} text="VERIFY AADHAAR" enabled={canVerify} />
      </FormPage>
      {outcome && (
        <ModalPage ground={COLOR.DIMMED} onBack={closeBox}>
          <OutcomeBox
            outcome={outcome}
            onBack={() => {
              closeBox();
              onLeave();
            }}
          />
        </ModalPage>
      )}
    </Screen>
  );
}

function OutcomeBox({ outcome, onBack }: { outcome: Outcome; onBack: () => void }) {
  const isVerified = outcome.type === 'verified';
  return (
    <View style={styles.middle}>
      <View style={styles.box}>
        <Image
          source={isVerified ? appImages.HI_SUCCESS_ICON : appImages.HI_Error_ICON}
          alt=""
          contentFit="contain"
          style={styles.picture}
        />
        {(isVerified ? VERIFIED : [outcome.text]).map(line => (
          <VeloraText key={line} style={[styles.line, { color: isVerified ? COLOR.GREEN_2 : COLOR.ALERT_RED }]}>
            {line}
          </VeloraText>
        ))}
        <TextLink role="button" text="Back" onPress={onBack} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  lead: { ...LOOK.label, marginBottom: 20, textAlign: 'center' },
  middle: { flex: 1, justifyContent: 'center', padding: 32 },
  box: { ...LOOK.card, alignItems: 'center', padding: 20 },
  picture: { width: 80, height: 80, marginBottom: 12 },
  line: { ...LOOK.heading, textAlign: 'center' },
});
