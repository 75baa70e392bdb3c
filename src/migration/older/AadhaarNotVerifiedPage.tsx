import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MALE_OR_FEMALE } from '../../core/forms/build';
import type { ScreenProps } from '../../core/navigation';
import { Api, errorText, isOutage, postSealed } from '../../core/request';
import { VeloraRadio } from '../../ui/choices';
import { VeloraDatePicker } from '../../ui/dates';
import { VeloraInput } from '../../ui/fields';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { OlderForm } from './OlderForm';

/** The back end compares what is entered with the record of the first candidate. */
export function AadhaarNotVerifiedPage({ navigation, route: { params } }: ScreenProps<'AadhaarNotVerifiedPage'>) {
  const candidate = params.u_info?.[0];
  const [name, setName] = useState('');
  const [aadhar_number, setNumber] = useState('');
  const [dob, setDob] = useState<string | null>(null);
  const [gender, setGender] = useState<unknown>(null);

  const validate = async () => {
    const body = { aadhar_number, name, mobile_number: params.phoneAadhaar, gender, dob, aww_id: candidate?.aww_id, b_id: candidate?.id };
    const reply = await postSealed(Api.AADHAR_VALIDATE, body);
    if (isOutage(reply)) throw new Error(errorText(reply));
    if (reply.error) throw new Error('Data matching with Aadhaar failed. Please enter name and DOB as per Aadhaar.');
    if (navigation.isFocused()) navigation.navigate('SearchMigratedBeneficiaries');
  };

  return (
    <OlderForm title="Aadhaar Details" onSubmit={candidate && validate}>
      <View style={styles.caution}>
        <Image source={appImages.CAUTION_ICON} contentFit="contain" style={styles.icon} />
        <VeloraText style={styles.cautionText}>Please enter details as per Aadhaar</VeloraText>
      </View>
      <VeloraInput label="Name of the beneficiary" mandate placeholder="Enter Name" value={name} onChangeText={setName} />
      <VeloraInput
        label="Aadhaar Number"
        mandate
        placeholder="XXXX XXXX XXXX"
        keyboardType="numeric"
        maxLength={12}
        value={aadhar_number}
        onChangeText={setNumber}
      />
      <VeloraDatePicker label="Date of birth" mandate customPlaceHolder="" date={dob} changeDate={setDob} />
      <VeloraRadio
        label="Gender"
        mandate
        render_type="horizontal"
        options={MALE_OR_FEMALE}
        value={gender as string | null}
        setSelected={setGender}
      />
    </OlderForm>
  );
}

const styles = StyleSheet.create({
  caution: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10, borderRadius: 8, backgroundColor: COLOR.VERYLIGHTPINK },
  icon: { width: 22, height: 22 },
  cautionText: { ...LOOK.text, flex: 1, color: COLOR.ALERT_RED },
});
