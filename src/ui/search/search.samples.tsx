import { View } from 'react-native';
import { SearchList } from '.';
import { getyearMonths } from '../../core/dates';
import { WellDoneAnimation } from '../animations';
import { CountedTabs } from '../containers';
import { EmptyList, VeloraItemBeneficiaryList } from '../lists';
import { CustomText } from '../text';

const CHILDREN = Array.from({ length: 500 }, (_, id) => ({
  id,
  name: ['Aarav Kumar', 'Meera Devi', 'Rani Kumari', 'Kabir Khan'][id % 4],
  dob: `${2021 + (id % 4)}-0${1 + (id % 9)}-15`,
}));

const list = (rows?: typeof CHILDREN) => (
  <SearchList
    rows={rows}
    isBusy={!rows}
    search={{ clearsOnFocus: true }}
    row={({ name, dob }) => <VeloraItemBeneficiaryList titleText={name} rightComponent={<CustomText>{getyearMonths(dob)}</CustomText>} />}
    empty={<EmptyList picture={<WellDoneAnimation />} title="Well Done!" text="You don’t have any pending task" />}
    noMatch={<EmptyList text="No records found" />}
  />
);

export const TabsWithCountsSearchAndAges = () => (
  <View style={{ height: 480 }}>
    <CountedTabs
      tabs={[
        { name: 'Completed', count: CHILDREN.length, scene: list(CHILDREN) },
        { name: 'Pending', count: 0, scene: list([]) },
        { name: 'All', isCounting: true, scene: list() },
      ]}
    />
  </View>
);
