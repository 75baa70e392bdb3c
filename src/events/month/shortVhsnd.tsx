import type { ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { textOf } from '../../core/text/filters';
import { VeloraInput } from '../../ui/fields';
import { savedText } from '../../ui/hooks';
import { COLOR } from '../../ui/tokens';
import { MonthEntry } from './MonthEntry';
import { MonthView } from './MonthView';
import { vhsndOffer } from './records';

// The health day as no more than its date and a head count. Only a message leads here.

export const ViewVHSND = () => <MonthView title="VHSND" url={Api.EVENT_VHSND_LIST} offerOf={vhsndOffer} addLabel="Add VHSND" greysLabel />;

export const AddVHSND = ({ route: { params } }: ScreenProps<'AddVHSND'>) => (
  <MonthEntry
    key={JSON.stringify(params)}
    title="Add VHSND"
    start={{ day: params.vhsnd_event_date, value: textOf(params.number_of_participants) }}
    field={({ value, onChange }) => (
      <VeloraInput
        label="No. of Participants"
        mandate
        keyboardType="numeric"
        maxLength={3}
        value={value}
        onChangeText={onChange}
        customStyle={{ backgroundColor: COLOR.WHITE }}
      />
    )}
    url={Api.EVENT_VHSND_SAVE}
    bodyOf={(day, count) => ({ vhsnd_event_date: day, number_of_participants: count, aww_present: 1 })}
    message={savedText(Boolean(params.created_at))}
    closes={['AddVHSND']}
    returnsTo="ViewVHSND"
  />
);
