import { useState } from 'react';
import { View } from 'react-native';
import { isAadhaarVerified } from '../../../core/constants/beneficiaryLists';
import { appNavigation, type Destination } from '../../../core/navigation';
import { NOT_OFFLINE } from '../../../core/offline';
import { displayAadhaarMask } from '../../../core/text/masks';
import { systemAlert } from '../../../platform/alert';
import { ArrowLink } from '../../../ui/buttons';
import { useIsOnline } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { isChildScreen } from '../../record';
import { FieldEditor } from '../edit/FieldEditor';
import { Line, Pencil, TEXT, Tick } from '../parts';
import { isInProcess, type Profile } from '../profile';
import { mobileControls, whoseAadhaar } from './rules';

const openOnline = ({ isOnline }: Profile, destination: Destination) =>
  isOnline ? appNavigation.open(destination) : systemAlert(NOT_OFFLINE);

export function MobileLine({ profile }: { profile: Profile }) {
  const { record, screen } = profile;
  const { isVerified, offersVerify, offersAdd, offersEdit } = mobileControls(profile, useIsOnline());
  const [isEditing, setEditing] = useState(false);
  const edit = () => setEditing(true);
  const verify = () =>
    openOnline(profile, {
      route: 'PhoneVerified',
      params: { beneficiary: record, isPhoneVerified: true, isMobileVerify: true, screenName: screen },
    });

  const controls = (
    <>
      {offersVerify && <ArrowLink text="Verify" onPress={verify} />}
      {offersAdd && <ArrowLink text="Add" onPress={edit} />}
      {offersEdit && <Pencil field="Mobile" onPress={edit} />}
    </>
  );
  return (
    <>
      <Line isRuled end={controls}>
        <Icon name="cellphone" color={COLOR.ROMAN_APPROX} />
        <VeloraText style={TEXT.value}>{record.mobile || 'Mobile Not Found'}</VeloraText>
        {isVerified && <Tick />}
      </Line>
      <FieldEditor field="Mobile" record={record} visible={isEditing} onClose={() => setEditing(false)} />
    </>
  );
}

const OWN_FORMS = ['PregnantWomen', 'LactatingWoman', 'Adolescent_girl'] as const;

/** `status` says how a check of her own number stands that hasn't succeeded yet. */
export function AadhaarLine({ profile, status }: { profile: Profile; status: string | null | undefined }) {
  const { record, screen } = profile;
  const ownForm = OWN_FORMS.find(form => form === screen);
  const isOfChild = isChildScreen(screen);
  const isVerified = isAadhaarVerified(record);
  if (!(isOfChild && record.aadhar_number) && !(ownForm && (isVerified || record.aadhar_number))) return null;

  const addOwn = () => openOnline(profile, { route: 'VerifyChildAadhaar', params: { beneficiary: record } });
  const verify = () => openOnline(profile, { route: 'AadhaarVerify', params: { beneficiary: record, isPhoneVerified: true } });
  const correct = () => appNavigation.navigate(ownForm!, { beneficiary: record, nextScreen: screen, screenName: screen });

  function control() {
    if (isOfChild) return !isInProcess(record) && record.aadhar_flag !== 'S' && <ArrowLink text="Add Child Aadhaar" onPress={addOwn} />;
    if (isVerified) return null;
    if (status === 'InProgress') return <VeloraText style={TEXT.note}>In Progress</VeloraText>;
    if (isInProcess(record)) return null;
    return status === 'UpdateProfile' ? <ArrowLink text="Update" onPress={correct} /> : <ArrowLink text="Verify" onPress={verify} />;
  }

  return (
    <Line isRuled end={control()}>
      <Icon name="card-account-details-outline" color={COLOR.ROMAN_APPROX} />
      <View>
        {!!record.aadhar_number && <CustomText style={TEXT.value}>{displayAadhaarMask(record.aadhar_number)}</CustomText>}
        {isOfChild && <VeloraText style={TEXT.note}>{whoseAadhaar(record)}</VeloraText>}
      </View>
      {isVerified && <Tick />}
    </Line>
  );
}
