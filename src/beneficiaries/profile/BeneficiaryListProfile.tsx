import { useDeferredValue, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { askForList, useRecord } from '../../storage/cache/lists';
import { useIsOnline, useOnReconnect, useOnShown } from '../../ui/hooks';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import type { ProfileParams } from '../routes';
import { useAadhaarStatus } from '../unverifiedAadhaar';
import { BasicDetails } from './details/BasicDetails';
import { CareProfile } from './details/CareProfile';
import { Disability } from './details/Disability';
import { HealthAccount, MaternalProfile, VaccinationCard } from './details/HealthAccount';
import { careRows } from './details/rows';
import { useGrowth, useMoreDetails } from './details/useDetails';
import { FieldEditor } from './edit/FieldEditor';
import type { EditedField } from './edit/fields';
import { tellShown } from './extensions';
import { Head } from './Head';
import { IdentityCard } from './identity/IdentityCard';
import { Card } from './parts';
import { usePhoto } from './photos/usePhoto';
import type { Profile } from './profile';
import { ReferralBlock } from './referral/ReferralBlock';
import { CompletionNotice, VerificationFlows } from './verification/Verification';
import { useVerification } from './verification/useVerification';

/** All that is known of one beneficiary, and the way to all that can be done for her. */
export function BeneficiaryListProfile({ route: { params } }: ScreenProps<'BeneficiaryListProfile'>) {
  const { theProfileData, screen = '' } = params;
  if (!theProfileData) return <NothingToShow title="Beneficiary Profile" />;
  return <Sections key={theProfileData.id} {...params} theProfileData={theProfileData} screen={screen} />;
}

function Sections({ theProfileData, screen, fromScreen, theStatusOfAadhar }: Omit<ProfileParams, 'fromScreen'> & { fromScreen?: string }) {
  const record = useRecord(theProfileData.beneficiary_type, theProfileData.beneficiary_id, 'beneficiary_id') ?? theProfileData;
  const profile: Profile = { record, screen, fromScreen, isOnline: useIsOnline() };

  const verification = useVerification(profile);
  const aadhaarStatus = useAadhaarStatus(record.id, theStatusOfAadhar);
  const growth = useGrowth(profile);
  const more = useMoreDetails(profile);
  const face = usePhoto('face', record).address;
  const [edited, setEdited] = useState<EditedField>();
  // What lies below the window is drawn once the top shows.
  const isTopShown = useDeferredValue(true, false);
  useBackButton();
  // A save may have arrived just before the line dropped.
  useOnReconnect(() => void askForList(record.beneficiary_type));

  useOnShown(() => tellShown(record));

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Head profile={profile} face={face} onEdit={setEdited} />
      <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <CompletionNotice record={record} verification={verification} />
        <IdentityCard
          profile={profile}
          aadhaarStatus={aadhaarStatus}
          face={face}
          isFaceVerified={verification.isFaceVerified}
          onRecapture={verification.recapture}
        />
        <Card>
          <BasicDetails profile={profile} growth={growth.data} onEdit={setEdited} />
          {isTopShown && (
            <>
              <Disability profile={profile} onEdit={setEdited} />
              <CareProfile rows={careRows(record, screen, { more, growth: growth.data })} isComplete={!!more} />
              <HealthAccount profile={profile} more={more} />
              <MaternalProfile record={record} />
            </>
          )}
        </Card>
        {isTopShown && <ReferralBlock profile={profile} growth={growth} />}
        {isTopShown && <VaccinationCard profile={profile} />}
      </ScrollView>
      <VerificationFlows record={record} verification={verification} />
      {edited && <FieldEditor field={edited} record={record} onClose={() => setEdited(undefined)} />}
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: 12, padding: 12, paddingBottom: 24 } });
