import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { TextLink } from '../../ui/buttons';
import { useChange } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { Processing, Submitted } from '../../ui/results/ChangeResult';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { centreText, type MigrationCandidate } from '../people';
import { transferBeneficiary } from './requests';

const SUBMITTED = 'AWC Migration request submitted successfully';

/** Asks for a candidate's transfer to this centre. */
export function MigrationRequest({ route: { params } }: ScreenProps<'MigrationRequest'>) {
  const { searchObj } = params;
  return searchObj ? <Transfer key={searchObj.id} candidate={searchObj} /> : <NoDataFound title="AWC Migration" />;
}

function Transfer({ candidate }: { candidate: MigrationCandidate }) {
  const navigation = useNavigation();
  const session = useSession();
  const backToList = () => navigation.navigate('BeneficiariesListing');
  const told = { about: candidate.name, success: SUBMITTED };
  const isDone = useChange(() => transferBeneficiary(candidate), { ...told, onFailed: backToList }) === 'done';
  useBackButton(backToList);

  if (!isDone) {
    return (
      <Screen>
        <Processing />
      </Screen>
    );
  }
  const [from, to] = [candidate, session].map(centre => centreText(centre?.awc_name, centre?.awc_code));
  return (
    <Screen>
      <Submitted
        picture={<Image source={appImages.SUCCESSFULLY_MIGRATED} contentFit="contain" style={styles.picture} />}
        title={SUBMITTED}
        text="Beneficiary profile will be migrated to your center within 12 hours. You will be able to see the profile in beneficiary list after that."
        cards={[{ from: ['Migrated From', from], to: ['Migrated To', to], isNamed: true }]}
        button={{ text: 'GO BACK TO LIST', onPress: backToList }}
      >
        <CustomText style={styles.name}>{candidate.name}</CustomText>
      </Submitted>
      <TextLink
        text="Go to search beneficiary page"
        onPress={() => navigation.navigate('SearchMigratedBeneficiaries')}
        style={styles.link}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  picture: { width: 200, height: 150 },
  name: { ...LOOK.heading, textTransform: 'capitalize' },
  link: { marginTop: -8, marginBottom: 8 },
});
