import { ScrollView, StyleSheet } from 'react-native';
import { useI18n } from '../../../core/i18n';
import type { ListRecord } from '../../../storage/cache/lists';
import { SuccessAnimation } from '../../../ui/animations';
import { VeloraButton } from '../../../ui/buttons';
import { isCompletePin, OtpEntry } from '../../../ui/fields';
import { FormFields, SubmitButton, useForm } from '../../../ui/forms';
import { BottomSheet } from '../../../ui/frames';
import { useTimeout } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LoaderData } from '../../../ui/loaders';
import { COLOR } from '../../../ui/tokens';
import { SheetMessage } from '../SheetMessage';
import { EDITS, type EditedField } from './fields';
import { SAVED, useEditSteps } from './useEditSteps';

interface Props {
  field: EditedField;
  record: ListRecord;
  /** For a holder that keeps the sheet, and what was typed into it, between two openings. */
  visible?: boolean;
  onClose: () => void;
}

/** Changes one field of a beneficiary's record. */
export function FieldEditor({ field, record, visible = true, onClose }: Props) {
  const { t } = useI18n();
  const { isReady, changes, ...setup } = EDITS[field](record);
  const { step, mobile, otp, setOtp, ...steps } = useEditSteps(record);

  const form = useForm({
    ...setup,
    look: 'guided',
    savesNothing: true,
    reopens: 'atOnce',
    isAtRest: !visible || step.type === 'saved',
    onSubmit: values => void (field === 'Mobile' ? steps.checkMobile(`${values.mobile_number}`) : steps.save(changes(values))),
  });

  const judgeNumber = () => {
    if (/^[6-9]\d{9}$/.test(mobile)) return steps.askForOtp();
    steps.restart();
    return form.refuse({ mobile_number: 'Please enter a valid Mobile Number' });
  };
  useTimeout(judgeNumber, 2000, step.type === 'checking');

  const close = () => {
    steps.restart();
    onClose();
  };
  const okay = { text: 'OKAY', onPress: close };
  const warning = <Icon name="alert-circle-outline" size={56} color={COLOR.ALERT_RED} />;

  return (
    <BottomSheet visible={visible} onClose={close} style={styles.sheet}>
      <ScrollView keyboardShouldPersistTaps="handled">
        {step.type === 'form' && (
          <>
            <FormFields form={form} />
            <SubmitButton form={form} enabled={({ values }) => isReady(values)} />
          </>
        )}
        {(step.type === 'checking' || step.type === 'saving') && <SheetMessage picture={<LoaderData />} text="Processing your request" />}
        {step.type === 'otp' && (
          <>
            <OtpEntry
              label={`${t('Enter the OTP sent to')} ${mobile}`}
              isVisible
              value={otp}
              setPinInput={setOtp}
              onResend={steps.askForOtp}
              digitsOnly
              expires
            />
            <VeloraButton text="SUBMIT" isDisable={!isCompletePin(otp)} onPress={steps.verify} customStyle={styles.button} />
          </>
        )}
        {step.type === 'saved' && (
          <SheetMessage
            picture={<SuccessAnimation size={110} />}
            title={SAVED}
            text="Changes will reflect on beneficiary's profile shortly."
            button={{ text: 'DONE', onPress: close }}
          />
        )}
        {step.type === 'failed' && <SheetMessage picture={warning} text={step.message} button={okay} />}
        {step.type === 'limit' && (
          <SheetMessage
            picture={warning}
            title="Mobile number limit reached"
            text="The mobile number provided cannot be used for this beneficiary."
            button={okay}
          />
        )}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ sheet: { flexShrink: 1 }, button: { marginHorizontal: 0, marginTop: 10 } });
