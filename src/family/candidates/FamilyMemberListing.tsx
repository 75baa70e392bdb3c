import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, type ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { showError } from '../../core/toast';
import type { FamilyHeadRecord } from '../../storage/families/families';
import { CountedTabs } from '../../ui/containers';
import { useLoad } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { SearchField, useNameSearch } from '../../ui/search';
import { VeloraText } from '../../ui/text';
import { NoFamily, SurveyScreen } from '../pieces';
import type { MemberRoad } from '../routes';
import { useFamily } from '../survey';
import { ChoiceBar, FamilyHeadList, ROW_HEIGHT } from './FamilyHeadList';
import { loadCandidates } from './requests';

const TITLE = 'Select Family Members';

const TABS = {
  CHILDREN: Api.FAMILY_SURVEY_CHILDREN_LISTING,
  'ADOLESCENT GIRLS': Api.FAMILY_SURVEY_ADOLESCENT_GIRLS_LISTING,
  MEN: Api.FAMILY_SURVEY_MEN_LISTING,
};
type Tab = keyof typeof TABS;

/** Picks a new member: from those who carry the head's number, or from one of the centre's lists. */
export function FamilyMemberListing({ route }: ScreenProps<'FamilyMemberListing'>) {
  const { familyId, returnTo = 'FamilyHeadMemberListing' } = route.params;
  const { data: family, isLoading } = useFamily(familyId);
  return family ? <MemberChoice head={family.head} returnTo={returnTo} /> : <NoFamily title={TITLE} isLoading={isLoading} />;
}

/** Each tab asks when it is chosen, and its answer fills only its own list and count. */
function useTabLists() {
  const [tab, setTab] = useState<Tab>('CHILDREN');
  const [counts, setCounts] = useState<Partial<Record<Tab, number>>>({});
  const { data, isBusy, fault } = useLoad(() => loadCandidates(TABS[tab]), {
    key: tab,
    on: 'mount',
    onLoaded: list => setCounts(held => ({ ...held, [tab]: list.length })),
    onFault: showError,
  });
  return { tab, list: data, isBusy, fault, counts, choose: setTab };
}

function MemberChoice({ head, returnTo }: { head: FamilyHeadRecord; returnTo: MemberRoad['returnTo'] }) {
  const navigation = useNavigation();
  const matching = useLoad(
    async () => {
      const all = await loadCandidates(Api.FAMILY_SURVEY_MATCHING_AADHAAR_LISTING, { aadhar_number: head.aadhar_number });
      return all.filter(({ id }) => String(id) !== String(head.beneficiary_id));
    },
    { on: 'mount' },
  );
  const { tab, list, isBusy, fault, counts, choose } = useTabLists();
  const search = useNameSearch(list);
  // Each list keeps its own mark; the one touched last counts.
  const [choice, setChoice] = useState<{ matching?: number; category?: number; last?: 'matching' | 'category' }>({});

  const marks = (last: 'matching' | 'category') => ({
    chosenId: choice[last],
    onChoose: (id?: number) => setChoice(held => ({ ...held, [last]: id, last })),
  });
  const chosen = choice.last && (choice.last === 'matching' ? matching.data : search.shown)?.find(({ id }) => id === choice[choice.last!]);

  const tabs = (Object.keys(TABS) as Tab[])
    .filter(name => name !== 'MEN' || head.member_type === 'Mother')
    .map(name => ({
      name,
      count: counts[name] ?? (fault ? undefined : 0),
      scene: name === tab && <FamilyHeadList candidates={search.shown} isBusy={isBusy} {...marks('category')} />,
    }));

  return (
    <SurveyScreen title={TITLE}>
      <View style={styles.matching}>
        <VeloraText style={styles.heading}>Matching Aadhaar</VeloraText>
        <View style={{ height: Math.min(Math.max(matching.data?.length ?? 0, 1), 2.5) * (ROW_HEIGHT + 1) + 12 }}>
          <FamilyHeadList candidates={matching.data} isBusy={matching.isBusy} hasDividers {...marks('matching')} />
        </View>
      </View>
      <View style={styles.more}>
        <VeloraText style={styles.heading}>Add more</VeloraText>
        <CountedTabs tabs={tabs} onChange={choose}>
          <SearchField text={search.text} onChange={search.onChange} placeholder="Search by Name" style={styles.search} />
        </CountedTabs>
      </View>
      <ChoiceBar
        label="Family Member"
        chosen={chosen}
        onProceed={theProfileData => navigation.navigate('FamilyMemberForm', { familyId: head.family_id, returnTo, theProfileData })}
      />
    </SurveyScreen>
  );
}

const styles = StyleSheet.create({
  // Above the keyboard there is room for one list only: the one that is being searched.
  matching: { flexShrink: 1, overflow: 'hidden' },
  more: { flexGrow: 1, flexShrink: 0, flexBasis: 290 },
  heading: { ...LOOK.heading, marginHorizontal: 16, marginVertical: 10 },
  search: { marginHorizontal: 16, marginTop: 12, marginBottom: 4 },
});
