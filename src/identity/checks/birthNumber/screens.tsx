import type { ReactNode } from 'react';
import { useBackButton, type ScreenProps } from '../../../core/navigation';
import { NothingToShow } from '../../../ui/NothingToShow';
import { Screen } from '../../../ui/Screen';
import { COLOR } from '../../../ui/tokens';
import { BirthNumberEntry, BirthRegistrationSuccess } from './BirthNumberEntry';

// The lists lay the entry over themselves. These screens are for whoever names its routes, as a push message can.

const TITLE = 'Birth Registration Number';

function WhiteScreen({ children }: { children: ReactNode }) {
  useBackButton();
  return (
    <Screen barColor={COLOR.WHITE} barStyle="dark">
      {children}
    </Screen>
  );
}

export function BirthNumberScreen({ navigation, route: { params } }: ScreenProps<'UpdateBirthRegistrationNo'>) {
  if (!params.item) return <NothingToShow title={TITLE} />;
  return (
    <BirthNumberEntry
      key={params.item.id}
      item={params.item}
      onClose={navigation.goBack}
      frame={content => <WhiteScreen>{content}</WhiteScreen>}
    />
  );
}

export const BirthNumberAddedScreen = ({ navigation }: ScreenProps<'BirthRegistrationSuccess'>) => (
  <WhiteScreen>
    <BirthRegistrationSuccess onDone={navigation.goBack} />
  </WhiteScreen>
);

export const BirthRegistrationDataFetch = () => <NothingToShow title={TITLE} />;
