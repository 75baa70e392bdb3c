import { useNavigation } from '../../core/navigation';
import { Api } from '../../core/request';
import { appStore } from '../../core/store/appStore';
import { EmptyList } from '../../ui/lists';
import { Awaited, CBEVHSNDButton, EventScreen, Middle, NoEventPicture } from '../shared/pieces';
import { useRecordOfMonth } from '../shared/useRecordOfMonth';
import { vhsndEntryOf, type VhsndRecord } from './entry';
import { setRecord } from './slice';
import { SavedRecord } from './VHSNDActivitiesDetailsView';

export function AdditionVHSND() {
  const { data, fault, isCurrent } = useRecordOfMonth<VhsndRecord>(Api.NEW_GET_VHSND, {
    onLoaded: record => appStore.dispatch(setRecord(vhsndEntryOf(record))),
  });

  // Without a fresh reply the slice may hold last month's record, or an entry that was never saved.
  return <EventScreen title="VHSND">{isCurrent ? data ? <SavedRecord /> : <Invitation /> : fault ? null : <Awaited />}</EventScreen>;
}

function Invitation() {
  const navigation = useNavigation();
  return (
    <Middle>
      <EmptyList
        picture={<NoEventPicture />}
        title="You have not added any VHSND details for this month."
        text="If you have already conducted the VHSND, please submit the details by tapping the button below."
      />
      <CBEVHSNDButton text="Add VHSND Details" onPress={() => navigation.navigate('VHSNDParticipantsDetails')} />
    </Middle>
  );
}
