import type { ScreenProps } from '../../../core/navigation';
import { stay, SuccessPage } from '../../kit';

export const GrowthSuccessScreen = ({ navigation }: ScreenProps<'GrowthSuccessScreen'>) => (
  <SuccessPage
    title="Growth Monitoring Updated Successfully!"
    button="Go Back"
    onPress={() => navigation.navigate('GrouthMonitring')}
    onBack={stay}
  />
);
