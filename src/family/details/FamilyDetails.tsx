import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { startOverAt, useBackButton, type ScreenProps } from '../../core/navigation';
import { allFamilies } from '../../storage/families/families';
import { VeloraButton } from '../../ui/buttons';
import { useLoad, useTimeout } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { familyIn } from '../survey';
import { FamilyView } from './FamilyView';

/** Time for the family that was just saved to come back with its ids. */
const WAIT_MS = 3000;

/** The family that is being recorded; opened by a message, the newest. */
export function FamilyDetails({ route }: ScreenProps<'FamilyDetails'>) {
  const { familyId, showHead } = route.params;
  const [hasWaited, setWaited] = useState(false);
  useBackButton();
  useTimeout(() => setWaited(true), WAIT_MS);

  const load = async () => {
    const families = await allFamilies();
    return (familyId ? familyIn(families, familyId) : families.at(-1)) ?? null;
  };
  const { data, isBusy, setData } = useLoad(load, { key: familyId, enabled: hasWaited, afterSaves: false });

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      {!hasWaited || isBusy ? (
        <Spinner fills />
      ) : (
        <>
          <VeloraText role="heading" style={styles.heading}>
            {showHead ? 'Family head profile created successfully' : 'Family Member Added Successfully'}
          </VeloraText>
          <FamilyView
            family={data ?? undefined}
            screen="FamilyDetails"
            mayDeleteHead
            onMemberDeleted={() => load().then(family => setData(() => family))}
            onHeadDeleted={() => startOverAt('FamilySurveyWelcome')}
          />
          <VeloraButton text="DONE" onPress={() => startOverAt('FamilyListing')} customStyle={styles.done} />
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  heading: { ...LOOK.heading, margin: 32, marginBottom: 12, fontSize: FONT_SIZE.f18, textAlign: 'center' },
  done: { marginHorizontal: 16, marginVertical: 12 },
});
