import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { useChange, type ChangeStage } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { migrateBack, migrateOut } from './requests';

interface Way {
  title: string;
  /** A step that only takes its time; the request follows it. */
  opening?: { text: string; ms: number };
  step: string;
  send: (beneficiary: ListRecord) => Promise<void>;
}

const WAYS = {
  MigrationOutSuccessMessage: {
    title: 'Migrate Out',
    opening: { text: 'Remove profile from beneficiary list', ms: 2000 },
    step: 'Migrated out successfully',
    send: migrateOut,
  },
  MigratedOutSuccessMsg2: {
    title: 'Migrate In',
    step: 'Migrate in request has been initiated and beneficiary profile will be restored to beneficiary list within 24 hours.',
    send: migrateBack,
  },
} satisfies Record<string, Way>;

/** Takes somebody off the centre's register, or back onto it, and shows how far that is. */
export function Progress({ route: { name, params } }: ScreenProps<keyof typeof WAYS>) {
  const { beneficiary } = params;
  return beneficiary ? <Steps key={beneficiary.id} way={WAYS[name]} beneficiary={beneficiary} /> : <NoDataFound title={WAYS[name].title} />;
}

function Steps({ way: { opening, step, send }, beneficiary }: { way: Way; beneficiary: ListRecord }) {
  const navigation = useNavigation();
  const stage = useChange(() => send(beneficiary), { about: beneficiary.name, success: step, afterMs: opening?.ms });
  useBackButton();

  return (
    <Screen>
      <ResultPage
        picture={<Image source={appImages.MIG_OUT_SUCCESS} contentFit="contain" style={styles.picture} />}
        title="Please wait while we process your request"
        button={stage === 'done' ? { text: 'GO TO HOME', onPress: () => navigation.goToTab('Home') } : undefined}
      >
        {opening && <Step text={opening.text} stage={stage === 'due' ? 'waiting' : 'done'} />}
        {stage !== 'due' && <Step text={step} stage={stage} />}
      </ResultPage>
    </Screen>
  );
}

const Step = ({ text, stage }: { text: string; stage: ChangeStage }) => (
  <View style={styles.step}>
    {stage === 'failed' ? (
      <Icon name="close-circle" size={26} color={COLOR.ALERT_RED} />
    ) : stage === 'done' ? (
      <Image source={appImages.MIGOUT_TICK_ICON} contentFit="contain" style={styles.mark} />
    ) : (
      <Spinner size={26} />
    )}
    <VeloraText style={[styles.text, stage === 'failed' && styles.failed]}>{text}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  picture: { width: 240, height: 200 },
  step: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 12 },
  mark: { width: 26, height: 26 },
  text: { ...LOOK.text, flex: 1 },
  // A step's text names its success.
  failed: { color: COLOR.STEEL_GREY, textDecorationLine: 'line-through' },
});
