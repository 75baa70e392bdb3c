import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ParamsOf, type ScreenProps } from '../../core/navigation';
import { systemAlert } from '../../platform/alert';
import { refreshPerson, useRecord } from '../../storage/cache/lists';
import { VeloraButton } from '../../ui/buttons';
import { Confirmation, VeloraRadio } from '../../ui/choices';
import { AppBar } from '../../ui/frames';
import { useLoad, useSubmit, useTimedMessage } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPopup } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { relativeOf } from '../row';
import { ChangeOptionCard, Notice, RequestCard } from './RequestCards';
import { fetchOptStatus, saveOptOut, saveSNPRequest } from './requests';

const OPTED_OUT = 'Record Updation in progress. Please check after some time.';
const REQUESTED = 'THR/HCM option change request successfully submitted';

const ANSWERS = [
  { value: '1', option: 'Yes' },
  { value: '0', option: 'No' },
];

/** Whether she takes rations and meals. A "No" holds at once; only the supervisor can take it back. */
export const WillingTHR = ({ route: { params } }: ScreenProps<'WillingTHR'>) =>
  params.beneficiary ? <Option key={params.beneficiary.id} beneficiary={params.beneficiary} /> : <NothingToShow title="THR/HCM Option" />;

function Option({ beneficiary }: ParamsOf<'WillingTHR'>) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const tell = useTimedMessage();
  // The day's list may arrive after the screen was opened from yesterday's.
  const latest = useRecord(beneficiary.beneficiary_type, beneficiary.id);
  const hasOptedOut = String((latest ?? beneficiary).accept_nutrition) === '0';
  const [open, setOpen] = useState<'confirmation' | 'requestSent'>();
  // The alert would cover the word of success; the foot of the screen says the same.
  const holdsAlerts = useRef(false);
  const { data: record = {}, reload } = useLoad(() => fetchOptStatus(beneficiary), {
    // The supervisor has put her back on the lists since the phone got them.
    onLoaded: loaded => void (loaded.status === 'ACCEPT' && hasOptedOut && refreshPerson(beneficiary.beneficiary_type, beneficiary.id)),
    onFault: fault => holdsAlerts.current || systemAlert(fault),
  });
  useBackButton();

  const about = beneficiary.name;
  const optOut = useSubmit(() => saveOptOut(beneficiary), {
    about,
    success: OPTED_OUT,
    after: () => tell(OPTED_OUT, { after: navigation.goBack }),
  });
  const showRequest = () => {
    holdsAlerts.current = true;
    setOpen('requestSent');
    void reload();
  };
  const closeRequest = () => {
    holdsAlerts.current = false;
    setOpen(undefined);
  };
  const request = useSubmit(() => saveSNPRequest(beneficiary), { about, success: REQUESTED, after: showRequest, reopens: 'atOnce' });

  const { status, can_update } = record;
  const isNo = hasOptedOut || optOut.isSent;
  const relative = relativeOf(beneficiary.beneficiary_type, beneficiary);

  return (
    <Screen backgroundColor={COLOR.SUBTLE_BACKGROUND_GREY}>
      <AppBar title="THR/HCM Option" />
      <ScrollView contentContainerStyle={styles.page}>
        <View>
          <CustomText style={LOOK.heading}>{beneficiary.name}</CustomText>
          <CustomText style={LOOK.note}>{`${t(relative.label)} : ${relative.name}`}</CustomText>
        </View>
        <View style={styles.card}>
          <VeloraRadio
            label="Is the beneficiary willing to take THR/HCM?"
            options={ANSWERS}
            render_type="horizontal"
            value={isNo || open === 'confirmation' ? '0' : '1'}
            disabled={isNo || !can_update}
            setSelected={answer => answer === '0' && setOpen('confirmation')}
          />
          <Notice
            text={
              status === 'ACCEPT' || status === 'REJECT'
                ? "If you select 'No', the beneficiary will stop receiving THR/HCM. You can select this option next month."
                : "If you select 'No', the beneficiary will stop receiving THR/HCM"
            }
          />
        </View>
        {!!can_update && hasOptedOut && (
          <ChangeOptionCard>
            <VeloraButton text="Send Request" isDisable={request.isSending} onPress={() => request.submit()} customStyle={styles.button} />
          </ChangeOptionCard>
        )}
        {!can_update && status === 'OPT OUT' && (
          <ChangeOptionCard>
            <Notice text="You can raise THR/HCM option change request next month" />
          </ChangeOptionCard>
        )}
        <RequestCard {...record} />
      </ScrollView>

      {open === 'confirmation' && (
        <Confirmation
          message="Once you confirm, beneficiary will stop receiving THR/HCM. Are you sure you want to proceed?"
          onAnswer={isConfirmed => {
            setOpen(undefined);
            if (isConfirmed) void optOut.submit();
          }}
        />
      )}
      {open === 'requestSent' && (
        <ResultPopup
          picture="success"
          title={REQUESTED}
          lines={['The status will update after the supervisor takes action on the request']}
          button={{
            text: 'OK',
            onPress: () => {
              closeRequest();
              void reload();
            },
          }}
          onBack={closeRequest}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, padding: 16 },
  card: { ...LOOK.card, gap: 6, padding: 16 },
  button: { marginHorizontal: 0 },
});
