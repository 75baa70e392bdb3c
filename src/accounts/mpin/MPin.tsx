import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { stopCountdown } from '../../core/otpCountdown';
import { Api } from '../../core/request';
import { sleep } from '../../core/timing';
import { Button } from '../../ui/buttons';
import { PinInput, type PinValue } from '../../ui/fields';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { tellOfChange } from './lostChange';
import { postOpenly } from './postOpenly';
import { provedNumber } from './proof';
import { ProofFrame } from './ProofFrame';

function mpinFault(mpin: string, confirmation: string): string {
  if (mpin === '' && confirmation === '') return 'Enter mpin number match';
  return mpin === confirmation ? '' : 'Not match';
}

const TITLE = 'Set MPIN';

/** Sets the MPIN of the mobile number that was just verified. */
export function MPin({ navigation, route }: ScreenProps<'MPin'>) {
  const { t } = useI18n();
  const token = route.params.token ?? '';
  const mobileNumber = provedNumber.useValue();
  const [mpin, setMpin] = useState<PinValue>([]);
  const [confirmation, setConfirmation] = useState<PinValue>([]);
  const [error, setError] = useState('');
  const [success, setSuccess] = useState('');

  const save = async () => {
    const fault = mpinFault(mpin.join(''), confirmation.join(''));
    setError('');
    if (fault) throw new Error(fault);
    const {
      error: hasFailed,
      message,
      reply,
    } = await postOpenly(token ? Api.FORGOT_MPIN_RESET : Api.SET_MPIN, {
      mobile_number: String(mobileNumber),
      mpin: mpin.join(''),
      ...(token && { token }),
    });
    if (hasFailed) throw new Error(tellOfChange(reply, message));
    setSuccess(message);
    provedNumber.set(null);
    await sleep(800);
    stopCountdown();
    return message;
  };
  const { submit, isSent } = useSubmit(save, {
    about: t(TITLE),
    success: message => message,
    onFault: setError,
    after: () => navigation.navigate('Login'),
  });

  return (
    <ProofFrame picture={appImages.TWO} title={TITLE} onLogin={() => navigation.navigate('Login')}>
      <PinInput label="Enter MPIN" focus value={mpin} setPinInput={setMpin} isBackgroundColor />
      <PinInput label="Confirm MPIN" value={confirmation} setPinInput={setConfirmation} errorMessage={error} isBackgroundColor />
      {success !== '' && <VeloraText style={styles.success}>{success}</VeloraText>}
      <Button text="Submit" isDisable={isSent} onPress={submit} />
    </ProofFrame>
  );
}

const styles = StyleSheet.create({
  success: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.GREEN_2 },
});
