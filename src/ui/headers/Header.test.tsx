import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { appStore } from '../../core/store/appStore';
import { lastCrashReport, reportCrash } from '../../platform/crashReports';
import { Header } from './Header';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../../storage/sqliteForTests'));

const Stack = createNativeStackNavigator();
const Profile = () => <Header title="Sarita Devi" isBeneficiaryProfile />;

test('a crash report names the route, and not the title, which may be a beneficiary', async () => {
  render(
    <Provider store={appStore}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="BeneficiaryListProfile" component={Profile} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await reportCrash(new Error('crash'));
  expect((await lastCrashReport())?.breadcrumbs).toEqual(['log sent from BeneficiaryListProfile screen']);
});
