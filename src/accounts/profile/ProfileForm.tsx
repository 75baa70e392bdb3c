import { useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MALE_OR_FEMALE } from '../../core/forms/build';
import { translate, useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { dataOf, errorOf, errorText } from '../../core/request';
import { digitsOf, lettersOf, removeLeadingZeros } from '../../core/text/filters';
import { displayAadhaarMask } from '../../core/text/masks';
import { isLettersOnly } from '../../core/text/validators';
import { showTimedMessage } from '../../core/timedMessage';
import { showError } from '../../core/toast';
import { Button } from '../../ui/buttons';
import { VeloraRadio, VeloraSelect } from '../../ui/choices';
import { VeloraDatePicker } from '../../ui/dates';
import { FieldFrame, PhoneInput, VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { FullScreenLoader } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { AadhaarFailed } from './AadhaarFailed';
import { entriesInForm, faultsOfProfile, isProved, type Entries, type Faults } from './entries';
import { saveProfile } from './saveProfile';
import { loadProfile, type Profile, type Who } from './records';

const QUALIFICATIONS = ['Primary education', 'Secondary education', 'Bachelor degree', 'Master degree', 'Doctorate or higher'].map(
  option => ({ option, value: option }),
);

const SAVED = 'Account successfully updated. Please relogin to view updated profile';

export const UpdateProfile = (props: ScreenProps) => <ProfileForm {...props} who="worker" />;
export const UpdateAWHProfile = (props: ScreenProps) => <ProfileForm {...props} who="helper" />;

/** Null for a helper who has none yet, which the worker is told. */
async function loadForChange(who: Who): Promise<Profile | null> {
  const reply = await loadProfile(who);
  const profile = dataOf<Profile | null>(reply, who === 'helper' ? null : undefined);
  if (!profile) showError(reply.data.message);
  return profile;
}

/** Corrects the profile of the worker, or makes or corrects that of the centre's helper. */
function ProfileForm({ navigation, who }: ScreenProps & { who: Who }) {
  const { t } = useI18n();
  const title = who === 'worker' ? 'My Profile' : 'Helper Profile';
  const form = useRef<ScrollView>(null);
  const [changes, setChanges] = useState<Partial<Entries>>({});
  const [faults, setFaults] = useState<Faults>({});
  const [tellsOfFailure, setTellsOfFailure] = useState(false);
  const isChanged = Object.keys(changes).length > 0;
  const {
    data: profile,
    fault,
    isLoading,
    isBusy,
  } = useLoad(() => loadForChange(who), {
    // Back from what a message has opened meanwhile, her entries stand on the profile that she saw.
    on: isChanged ? 'mount' : 'focus',
    onLoaded: loaded => setTellsOfFailure(loaded?.aadhar_verified === 'verified_error'),
    onFault: showError,
  });
  /** Without the stored profile, empty fields would overwrite it; and an old one what has been saved since. */
  const canSend = profile !== undefined && !isBusy && fault === undefined;
  const entries = entriesInForm(profile, changes);

  const change = (field: keyof Entries, value: string) => {
    setChanges(held => ({ ...held, [field]: value }));
    setFaults(shown => ({ ...shown, [field]: undefined }));
  };

  const { submit, isSent } = useSubmit(
    async () => {
      const found = faultsOfProfile(who, entries);
      setFaults(found);
      if (Object.keys(found).length > 0) {
        // All fields that can be wrong stand in the upper half, out of sight from the button.
        form.current?.scrollTo({ y: 0 });
        return false;
      }
      const reply = await saveProfile(who, profile, changes);
      if (reply.error) throw errorOf(reply, who === 'worker' ? errorText(reply) : reply.data.message);
      return true;
    },
    {
      about: t(title),
      success: SAVED,
      after() {
        void showTimedMessage(SAVED, { ms: who === 'worker' ? 2000 : 4000 });
        navigation.navigate('More');
      },
      reopens: 'onReturn',
    },
  );
  useBackButton();

  const isVerified = isProved(profile);
  const today = useToday();

  return (
    <Screen>
      <Header title={title} hasBackButton />
      {isLoading ? (
        <FullScreenLoader />
      ) : (
        <ScrollView ref={form} keyboardShouldPersistTaps="handled">
          <View style={styles.form}>
            {isVerified ? (
              <Fixed
                label="Aadhaar Number*"
                mandate
                value={displayAadhaarMask(entries.aadhaar)}
                mark={<Icon name="check-circle" size={16} color={COLOR.SUCCESS_GREEN} />}
              />
            ) : (
              <VeloraInput
                label="Aadhaar Number*"
                mandate
                placeholder="Enter Aadhaar Number"
                keyboardType="numeric"
                maxLength={12}
                value={entries.aadhaar}
                onChangeText={text => change('aadhaar', digitsOf(text))}
                errorMessage={faults.aadhaar}
              />
            )}
            {isVerified ? (
              <Fixed label="Name*" mandate value={entries.name} fault={faults.name} />
            ) : (
              <VeloraInput
                label="Name*"
                mandate
                placeholder="Enter Name"
                value={entries.name}
                onChangeText={text => change('name', isLettersOnly(text) ? text : lettersOf(text))}
                errorMessage={faults.name}
              />
            )}
            {isVerified ? (
              <Fixed label="Date of birth*" mandate value={entries.dob} fault={faults.dob} />
            ) : (
              <View style={styles.date}>
                <VeloraDatePicker
                  label="Date of birth*"
                  mandate
                  customPlaceHolder=""
                  date={entries.dob}
                  minDate={today.subtract(100, 'year')}
                  maxDate={today.subtract(18, 'year')}
                  changeDate={date => change('dob', date)}
                  errorMessage={faults.dob}
                />
              </View>
            )}
            {who === 'helper' && (
              <VeloraRadio
                label="Gender*"
                mandate
                render_type="horizontal"
                options={MALE_OR_FEMALE}
                value={entries.gender}
                setSelected={gender => change('gender', String(gender))}
                disabled={isVerified}
              />
            )}
            <VeloraInput
              label="Email"
              placeholder="Enter email ID"
              keyboardType="email-address"
              autoCapitalize="none"
              value={entries.email}
              onChangeText={text => change('email', text)}
              errorMessage={faults.email}
            />
            {who === 'worker' ? (
              <Fixed label="Mobile Number" mandate value={String(entries.mobile)} />
            ) : (
              <PhoneInput
                label="Mobile Number"
                maxLength={10}
                value={String(entries.mobile)}
                onChangeText={text => change('mobile', text)}
                errorMessage={faults.mobile}
              />
            )}
            <VeloraInput
              label="Years of Experience"
              keyboardType="numeric"
              maxLength={2}
              value={entries.experience}
              onChangeText={text => change('experience', removeLeadingZeros(text))}
            />
            <VeloraSelect
              label="Highest Education Qualification"
              placeholder="Select education qualification"
              items={QUALIFICATIONS}
              selectedValue={entries.qualification}
              setSelectedValue={value => change('qualification', String(value))}
            />
            <Fixed label="Aanganwadi Center" value={entries.centreName} />
            <Fixed label="Aanganwadi Code" value={entries.centreCode} />
            <Button text="SUBMIT" isDisable={!canSend || isSent} onPress={submit} />
          </View>
        </ScrollView>
      )}
      {tellsOfFailure && <AadhaarFailed onClose={() => setTellsOfFailure(false)} />}
    </Screen>
  );
}

interface FixedProps {
  label: string;
  value: string;
  mandate?: boolean;
  fault?: string;
  /** Stands behind the label. */
  mark?: ReactNode;
}

/** A value that can't be changed here. */
const Fixed = ({ label, value, mandate, fault, mark }: FixedProps) => (
  <FieldFrame label={label} mandate={mandate} errorMessage={fault} afterLabel={mark}>
    <VeloraInput editable={false} accessibilityLabel={translate(label)} value={value} />
  </FieldFrame>
);

const styles = StyleSheet.create({
  form: { gap: 16, padding: 20 },
  // The date field keeps room of its own below.
  date: { marginBottom: -15 },
});
