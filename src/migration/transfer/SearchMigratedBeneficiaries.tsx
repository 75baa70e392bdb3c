import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { useScreenShown } from '../../ui/screenShown';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { NumberPage } from './entryPages';
import { askForOtp, foundCandidates } from './requests';

/** Somebody of another centre is found by her mobile number, which an OTP has to prove first. */
export function SearchMigratedBeneficiaries({ navigation }: ScreenProps<'SearchMigratedBeneficiaries'>) {
  const [number, setNumber] = useState('');
  const isShown = useScreenShown();
  useBackButton();
  useEffect(() => {
    if (!isShown) return;
    foundCandidates.set([]);
    return () => setNumber('');
  }, [isShown]);

  const search = async () => {
    const resId = await askForOtp(Api.MOBILE_VERIFY_RESEND_OTP, number);
    if (resId && navigation.isFocused())
      navigation.push('VerifyMobileOtp', { phoneAadhaar: number, resId, fromScreen: 'SearchMigratedBeneficiaries' });
  };
  const { submit, isSending } = useSubmit(search, { savesNothing: true, reopens: 'atOnce' });

  return (
    <NumberPage
      picture={appImages.SEARCH_BENEFICIARY}
      title="Search Beneficiary"
      lead="Using Mobile Number"
      digits={10}
      placeholder="Enter 10 digit Mobile No."
      value={number}
      onChange={setNumber}
      isBusy={isSending}
      button={{ text: 'SEARCH', onPress: () => void submit() }}
    >
      <Pressable role="button" onPress={() => navigation.navigate('MigratedInBeneficiaries')} style={styles.toList}>
        <Image source={appImages.MIGRATED_ICON} contentFit="contain" style={styles.icon} />
        <VeloraText style={styles.bubble}>View AWC Migration List</VeloraText>
      </Pressable>
    </NumberPage>
  );
}

const styles = StyleSheet.create({
  toList: { alignSelf: 'center', alignItems: 'center', gap: 8, marginTop: 16 },
  icon: { width: 52, height: 52 },
  bubble: {
    ...LOOK.note,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 14,
    color: COLOR.BLACK2,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
});
