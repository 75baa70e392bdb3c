import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AadaarErrorMessage, InfoTooltip, OtpEntry, PhoneInput, PinInput, VeloraCounter, VeloraInput, type PinValue } from '.';
import { restartCountdown } from '../../core/otpCountdown';

const checked = { state: false, status_code: 200, health_id: '91', keyFromApi: null };

export function TextFields() {
  const [name, setName] = useState('');
  return (
    <View style={styles.form}>
      <VeloraInput label="Beneficiary's name as per Aadhaar" mandate placeholder="Enter name" value={name} onChangeText={setName} />
      <VeloraInput label="Name" mandate value="A" errorMessage="Minimum 2 characters are required" />
      <VeloraInput label="Name" editable={false} value="Anita Devi" />
      <VeloraInput label="UDID number" tooltip />
      <VeloraInput label="Remarks" viewHight={false} multiline numberOfLines={8} help_text="Maximum 1000 characters." />
    </View>
  );
}

export const AbhaNumbers = () => (
  <View style={styles.form}>
    <VeloraInput label="ABHA number" keyType="Abha Number-text" value="91-2345" icon={{ ...checked, state: true }} />
    <VeloraInput label="ABHA number" keyType="Abha Number-text" value="91-2345" icon={checked} />
    <VeloraInput label="ABHA number" keyType="Abha Number-text" value="91-2345" icon={{ ...checked, status_code: 400 }} />
  </View>
);

export const PhoneNumbers = () => (
  <View style={styles.form}>
    <PhoneInput label="Mobile number" mandate value="9876543210" />
    <PhoneInput label="Mobile number" editable={false} value="9876543210" />
  </View>
);

export function Pin() {
  const [pin, setPin] = useState<PinValue>(['1', '2']);
  return (
    <View style={styles.form}>
      <PinInput label="Enter MPIN" value={pin} setPinInput={setPin} isBackgroundColor />
      <PinInput label="Confirm MPIN" isVisible value={[]} errorMessage="MPIN does not match" />
    </View>
  );
}

export function Otp() {
  const [otp, setOtp] = useState<PinValue>([]);
  return (
    <View style={styles.form}>
      <OtpEntry label="Enter OTP" length={6} digitsOnly expires value={otp} setPinInput={setOtp} onResend={restartCountdown} />
      <OtpEntry value={['1', '2', '3', '4']} isRed locked errorMessage="Incorrect OTP" onResend={restartCountdown} />
    </View>
  );
}

export function Counters() {
  const [count, setCount] = useState<number | ''>('');
  return (
    <View style={styles.form}>
      <VeloraCounter labelText="Number of children" min={1} max={9} value={count} onChange={setCount} />
      <VeloraCounter labelText="Number of children" min={1} max={9} value="9" errorMessage="Please enter a number" />
    </View>
  );
}

export const Warnings = () => (
  <View style={styles.form}>
    <AadaarErrorMessage message="Details must be as per Aadhaar" />
    <View style={styles.note}>
      <InfoTooltip message="As per the latest guidelines, it is mandatory to capture face, in order to avail key services like Take home Ration" />
    </View>
  </View>
);

const styles = StyleSheet.create({ form: { gap: 16, paddingHorizontal: 16 }, note: { alignItems: 'flex-end' } });
