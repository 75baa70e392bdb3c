import { NavigationContainer, NavigationRouteContext } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { Header } from '.';
import { userSlice } from '../../core/store/userSlice';
import { COLOR } from '../tokens';

const store = configureStore({ reducer: { user: userSlice.reducer } });

export const Looks = () => (
  <Provider store={store}>
    <NavigationContainer>
      <NavigationRouteContext value={{ key: 'sample', name: 'Sample' }}>
        <Header title="Basic details" hasBackButton />
        <Header title="Basic details" hasBackButton isLight />
        <View style={{ paddingBottom: 40, backgroundColor: COLOR.CLOUD_BURST }}>
          <Header title="Basic details" hasBackButton isBeneficiaryProfile />
        </View>
      </NavigationRouteContext>
    </NavigationContainer>
  </Provider>
);
