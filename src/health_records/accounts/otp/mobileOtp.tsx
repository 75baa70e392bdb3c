import { useState } from 'react';
import { useI18n } from '../../../core/i18n';
import type { ScreenProps } from '../../../core/navigation';
import { Api, dataOf, postPlain, postSealed } from '../../../core/request';
import { digitsOf } from '../../../core/text/filters';
import { VeloraInput } from '../../../ui/fields';
import { LOOK } from '../../../ui/look';
import { NothingToShow } from '../../../ui/NothingToShow';
import { useIsInFront } from '../../../ui/screenShown';
import { VeloraText } from '../../../ui/text';
import { ConsentForm } from '../ConsentForm';
import { linkAccount } from '../link';
import { OtpScreen } from './OtpScreen';

// An account that she has already is proved by a password to the mobile number that it names.

const sendOtp = (health_id: string) => postSealed<{ txnId?: string }>(Api.SEARCH_HEALTH_ID, { health_id });

export function CreateHealthIdUsingAbha({ navigation, route: { params } }: ScreenProps<'CreateHealthIdUsingAbha'>) {
  const { t } = useI18n();
  const { item } = params;
  const [typed, setTyped] = useState<string>();
  const abhaId = typed ?? params.abhaId ?? '';
  if (!item) return <NothingToShow title="Mobile OTP" />;

  const requestOtp = async () => dataOf(await sendOtp(abhaId))?.txnId ?? '';

  return (
    <ConsentForm
      title="Mobile OTP"
      line="Verify using Mobile OTP"
      consent={t('I provide my consent to Velora Zovorad to share my details with the NHA for the purpose of creating my ABHA')}
      button="REQUEST OTP"
      onConsent={requestOtp}
      savesNothing
      after={txnId => navigation.navigate('HealthIdAbhaOTP', { txnId, abhaId, item })}
    >
      <VeloraInput
        label="ABHA Number"
        mandate
        keyboardType="numeric"
        maxLength={14}
        value={abhaId}
        onChangeText={text => setTyped(digitsOf(text))}
      />
      <VeloraText style={LOOK.note}>OTP will be sent to the mobile number linked to this ABHA Number</VeloraText>
    </ConsentForm>
  );
}

export function HealthIdAbhaOTP({ route: { params } }: ScreenProps<'HealthIdAbhaOTP'>) {
  const { item, abhaId = '', txnId = '' } = params;
  const isInFront = useIsInFront();
  if (!item) return <NothingToShow title="Verify OTP" />;
  return (
    <OtpScreen
      key={txnId}
      title="Verify OTP"
      identity={{ label: 'ABHA Number/ Address', value: abhaId }}
      txnId={txnId}
      send={() => sendOtp(abhaId)}
      verify={(otp, latest) => postPlain(Api.ABHA_MOBILE_OTP, { otp, txnId: latest })}
      item={item}
      onVerified={account => linkAccount('mobileOtp', item, account, isInFront)}
    />
  );
}
