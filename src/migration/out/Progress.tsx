import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { appNavigation, useBackButton, type ScreenProps } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { useChange } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { migrateBack, migrateOut } from './requests';

interface Way {
  title: string;
  /** A step that only takes its time; the request follows it. */
  opening?: { text: string; ms: number };
  step: string;
  failure: string;
  /** Where the back button leads while it may succeed, or has. */
  leave: () => void;
  send: (beneficiary: ListRecord) => Promise<void>;
}

const goHome = () => appNavigation.goToTab('Home');

const WAYS = {
  MigrationOutSuccessMessage: {
    title: 'Migrate Out',
    opening: { text: 'Remove profile from beneficiary list', ms: 2000 },
    step: 'Migrated out successfully',
    failure: 'Beneficiary could not be migrated out',
    // Beneath may lie the profile of somebody who is gone.
    leave: goHome,
    send: migrateOut,
  },
  MigratedOutSuccessMsg2: {
    title: 'Migrate In',
    step: 'Migrate in request has been initiated and beneficiary profile will be restored to beneficiary list within 24 hours.',
    failure: 'Beneficiary could not be migrated in',
    leave: appNavigation.goBack,
    send: migrateBack,
  },
} satisfies Record<string, Way>;

/** Takes somebody off the centre's register, or back onto it, and shows how far that is. */
export function Progress({ route: { name, params } }: ScreenProps<keyof typeof WAYS>) {
  const { beneficiary } = params;
  return beneficiary ? <Steps key={beneficiary.id} way={WAYS[name]} beneficiary={beneficiary} /> : <NoDataFound title={WAYS[name].title} />;
}

const LOOK_FIRST = 'The connection has failed. Please look at the list before you try again.';

function Steps({ way: { opening, step, failure, leave, send }, beneficiary }: { way: Way; beneficiary: ListRecord }) {
  const stage = useChange(() => send(beneficiary), { about: beneficiary.name, success: step, afterMs: opening?.ms });
  const hasFailed = stage === 'failed' || stage === 'unknown';
  useBackButton(hasFailed ? appNavigation.goBack : leave);

  if (hasFailed) {
    return (
      <Screen>
        <ResultPage
          picture="error"
          title={stage === 'failed' ? failure : 'No confirmation has come'}
          lines={[stage === 'failed' ? 'Please try again later' : LOOK_FIRST]}
          button={{ text: 'GO BACK', onPress: appNavigation.goBack }}
        />
      </Screen>
    );
  }
  return (
    <Screen>
      <ResultPage
        picture={<Image source={appImages.MIG_OUT_SUCCESS} contentFit="contain" style={styles.picture} />}
        title="Please wait while we process your request"
        button={stage === 'done' ? { text: 'GO TO HOME', onPress: goHome } : undefined}
      >
        {opening && <Step text={opening.text} isDone={stage !== 'due'} />}
        {stage !== 'due' && <Step text={step} isDone={stage === 'done'} />}
      </ResultPage>
    </Screen>
  );
}

const Step = ({ text, isDone }: { text: string; isDone: boolean }) => (
  <View style={styles.step}>
    {isDone ? <Image source={appImages.MIGOUT_TICK_ICON} contentFit="contain" style={styles.mark} /> : <Spinner size={26} />}
    <VeloraText style={styles.text}>{text}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  picture: { width: 240, height: 200 },
  step: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 12 },
  mark: { width: 26, height: 26 },
  text: { ...LOOK.text, flex: 1 },
});
