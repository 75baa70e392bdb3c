import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { showError, showToast } from '../../core/toast';
import { allFamilies } from '../../storage/families/families';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { SearchField, useNameSearch } from '../../ui/search';
import { VeloraText } from '../../ui/text';
import type { FamilySurveyCandidate, HeadKind } from '../people';
import { SurveyScreen } from '../pieces';
import { ChoiceBar, FamilyHeadList } from './FamilyHeadList';
import { loadCandidates } from './requests';

const LISTS: Record<HeadKind, { url: string; prompt?: string }> = {
  Mother: { url: Api.FAMILY_SURVEY_MOTHER_LIST, prompt: 'Select Mother from the following list' },
  Father: { url: Api.FAMILY_SURVEY_FATHER_LIST, prompt: 'Select Father from the following list' },
  Guardian: { url: Api.FAMILY_SURVEY_GUARDIAN_LIST },
};

/** Picks the new family's head from those whom the back end knows. */
export function FamilyHeadAadhaarList({ navigation, route }: ScreenProps<'FamilyHeadAadhaarList'>) {
  const familyHead = route.params.showListing ?? 'Guardian';
  const { url, prompt } = LISTS[familyHead];
  const { data, isLoading, isBusy } = useLoad(() => loadCandidates(url), { on: 'mount', key: url, onFault: showError });
  const { text, onChange, shown } = useNameSearch(data);
  const [chosenId, setChosenId] = useState<number>();

  const { submit: proceed } = useSubmit(
    async (theProfileData: FamilySurveyCandidate) => {
      // The back end doesn't know of families that still wait on the phone.
      const families = await allFamilies().catch(() => []);
      const isNew = families.every(({ head }) => String(head.beneficiary_id) !== String(theProfileData.id));
      if (!isNew) showToast({ type: 'error', text: 'This Head is already Added', ms: 5000 });
      return isNew && theProfileData;
    },
    {
      savesNothing: true,
      holdsNothing: true,
      after: theProfileData => theProfileData && navigation.navigate('FamilyHeadForm', { familyHead, theProfileData }),
      reopens: 'atOnce',
    },
  );

  return (
    <SurveyScreen title="Family Head">
      {isLoading ? (
        <Spinner fills />
      ) : (
        <>
          <SearchField text={text} onChange={onChange} placeholder="Search by Name" style={styles.search} />
          {prompt && shown.length > 0 && <VeloraText style={styles.prompt}>{prompt}</VeloraText>}
          <FamilyHeadList
            candidates={shown}
            isBusy={isBusy}
            chosenId={chosenId}
            onChoose={setChosenId}
            showsNumber
            showsIcon={familyHead === 'Mother'}
            hasDividers
          />
          <ChoiceBar label="Family Head" chosen={shown.find(({ id }) => id === chosenId)} onProceed={proceed} />
        </>
      )}
    </SurveyScreen>
  );
}

const styles = StyleSheet.create({
  search: { margin: 16, marginBottom: 8 },
  prompt: { ...LOOK.note, marginHorizontal: 16, marginVertical: 4 },
});
