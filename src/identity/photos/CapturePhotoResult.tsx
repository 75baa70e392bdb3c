import { useBackButton, type ScreenProps } from '../../core/navigation';
import { SuccessAnimation } from '../../ui/animations';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';

const OFFLINE = ['Offline data saving in progress.', "Photo will reflect in profile once you're back online."];

export function CapturePhotoResult(props: ScreenProps<'CapturePhotoResult'>) {
  return props.route.params.isOnline === undefined ? <NothingToShow title="Capture Photo" /> : <Saved {...props} />;
}

function Saved({ navigation, route }: ScreenProps<'CapturePhotoResult'>) {
  const { isOnline, fromScreen } = route.params;

  function leave() {
    if (fromScreen !== 'CapturePhoto') navigation.pop(2);
    // The list can't be had without the network.
    else if (isOnline) navigation.navigate('CapturePhotoList');
    else navigation.goToTab('Home');
  }
  // One step back would offer the same photo for saving again.
  useBackButton(leave);

  return (
    <Screen barColor={COLOR.WHITE} barStyle="dark">
      <ResultPage
        picture={<SuccessAnimation loop />}
        title="Beneficiary photo saved successfully"
        lines={isOnline ? [] : OFFLINE}
        button={{ text: 'OK', onPress: leave }}
      />
    </Screen>
  );
}
