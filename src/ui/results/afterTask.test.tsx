/*
 * Tests the way back from a finished task twice over: first the choice of list alone, then the
 * press on CONTINUE in a real stack navigator. The second part reads the routes left in the
 * navigator, which shows the order of going back and opening the list.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef } from '../../core/navigation';
import { listAfter, type EnteredTask } from './afterTask';
import { THRGrowthSuccess } from './THRGrowthSuccess';

const growth = (beneficiary: object, more = {}): EnteredTask => ({
  screenName: 'GrowthMonitoring',
  beneficiary: { beneficiary_type: 'children_6m_3y', ...beneficiary },
  ...more,
});

// In the second case both counts are 0, yet the pending list is chosen, because `screen` decides
// and the counts are merely passed along.
test.each<[EnteredTask, object]>([
  [
    { screenName: 'THR', thr: { countPending: 3 } },
    { route: 'ThrList', params: { screen: 'THR', countPending: 3 } },
  ],
  [
    // The dashboard hadn't counted yet when she opened the list.
    growth({ countCompleted: 0, countPending: 0 }, { screen: 'PENDING' }),
    { route: 'GrowthMonitoringList', params: { screen: 'PENDING', countCompleted: 0, countPending: 0 } },
  ],
  [growth({}, { fromScreen: 'LBW' }), { route: 'LowBirthWeightList' }],
  [growth({ beneficiary_type: 'Orphan' }), { category: 'Orphan' }],
  [growth({ beneficiary_type: 'other' }, { screen: 'Adolescent_girl' }), { category: 'Adolescent_girl' }],
])('%j leads to %j', (task, list) => expect(listAfter(task)).toEqual(list));

// With the list already beneath, going back uncovers it and it must not appear twice; without it,
// going back reaches Home and the list is put on top. Each stack sits in an extra array because
// `test.each` spreads a row into arguments.
test.each([[['Home', 'ThrList', 'THR']], [['Home', 'THR']]])('CONTINUE on top of %j leaves no entry screen behind', names => {
  const Stack = createNativeStackNavigator();
  const Blank = () => null;
  // The setter is a mock, so the modal stays visible and its button enabled throughout.
  const Entry = () => <THRGrowthSuccess screenName="THR" modalVisible setModalVisible={jest.fn()} />;
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes: names.map(name => ({ name })) }}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Blank} />
        <Stack.Screen name="ThrList" component={Blank} />
        <Stack.Screen name="THR" component={Entry} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  fireEvent.press(screen.getByText('CONTINUE'));
  expect(navigationRef.getRootState()?.routes.map(route => route.name)).toEqual(['Home', 'ThrList']);
});
