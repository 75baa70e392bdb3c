import { ImageBackground } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { closeAndReturn, type ScreenProps } from '../../core/navigation';
import { isOnline } from '../../core/network';
import { SOMETHING_WRONG } from '../../core/request';
import { showError } from '../../core/toast';
import { allFamilies, type Family } from '../../storage/families/families';
import { refreshFamily } from '../../storage/families/familyUploads';
import { Captioned } from '../../ui/facts';
import { useLoad } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { COLOR } from '../../ui/tokens';
import { SurveyScreen } from '../pieces';
import { familyIn } from '../survey';
import { FamilyView } from './FamilyView';

/** Only one toast shows at a time, so what concerns this family comes last. */
function tellOfRefusals(families: Family[], own: Family | undefined): void {
  for (const { refusal } of [...families, ...(own ? [own] : [])]) {
    if (refusal) showError(refusal.message || 'Last Action Delete not performed');
  }
  if (own && own.objection !== null) showError(own.objection || SOMETHING_WRONG);
}

/** One family of the list. Unless a change of it waits, it is fetched anew. */
export function FamilyHeadMemberListing({ route }: ScreenProps<'FamilyHeadMemberListing'>) {
  const { familyId } = route.params;
  const [isFetched, setFetched] = useState(false);

  async function load() {
    if (familyId && isOnline() && familyIn(await allFamilies(), familyId)?.syncAction === '') {
      // After a failure the phone's own copy shows.
      await refreshFamily(familyId).then(
        () => setFetched(true),
        () => undefined,
      );
    }
    return allFamilies();
  }
  const {
    data: families = [],
    isBusy,
    setData,
  } = useLoad(load, {
    key: familyId,
    // Nobody leaves a family's form before it is stored. A second load would close the question that is open here.
    afterSaves: false,
    onLoaded: all => tellOfRefusals(all, familyIn(all, familyId)),
  });
  const family = familyIn(families, familyId);
  const head = family?.head;
  const toListing = () => closeAndReturn(['FamilyHeadMemberListing'], 'FamilyListing');

  return (
    <SurveyScreen title="Family Members" onBack={toListing}>
      {isBusy ? (
        <Spinner fills />
      ) : (
        <>
          <ImageBackground source={appImages.DETAIL_LIST_BG} style={styles.banner}>
            <View style={styles.figures}>
              <Figure icon="pound" label="S. No. of Family" value={head?.family_number} />
              <Figure icon="calendar-month" label="Created on" value={shownDay(head?.created_at)} />
            </View>
          </ImageBackground>
          <FamilyView
            family={family}
            screen="FamilyHeadMemberListing"
            mayDeleteHead={isFetched}
            onMemberDeleted={() => allFamilies().then(all => setData(() => all))}
            onHeadDeleted={toListing}
          />
        </>
      )}
    </SurveyScreen>
  );
}

const Figure = ({ icon, label, value }: { icon: IconName; label: string; value?: string | number }) => (
  <View style={styles.figure}>
    <Icon name={icon} color={COLOR.ROMAN_APPROX} />
    <Captioned label={label} value={value || '-'} style={styles.shrinks} />
  </View>
);

const styles = StyleSheet.create({
  banner: { padding: 16, paddingVertical: 22 },
  figures: { ...LOOK.card, flexDirection: 'row', gap: 8, padding: 12 },
  figure: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  shrinks: { flexShrink: 1 },
});
