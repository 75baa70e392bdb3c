import { closeAndReturn } from '../../../core/navigation';
import { useChosenCentre } from '../../centres/entry';
import { NoData, stay, SuccessPage } from '../../kit';

/** After a message the lists don't lie beneath, and back from them would end here for ever. */
const toLists = () => closeAndReturn(['GrowthSuccessScreen', 'CorrectionWindow'], 'GrouthMonitring');

export function GrowthSuccessScreen() {
  if (useChosenCentre().zone_id === undefined) return <NoData title="Growth Monitoring" />;
  return <SuccessPage title="Growth Monitoring Updated Successfully!" button="Go Back" onPress={toLists} onBack={stay} />;
}
