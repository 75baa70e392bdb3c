import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { appStore } from '../src/core/store/appStore';

const Stack = createNativeStackNavigator<Record<string, any>>();
const METRICS = { frame: { x: 0, y: 0, width: 390, height: 840 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
const frame = () => new Promise(requestAnimationFrame);

/** Draws one screen by itself, at the size of a phone. */
export function openScreen(Content: ComponentType<any>, params?: object) {
  const phone = document.body.appendChild(document.createElement('div'));
  phone.style.cssText = 'display: flex; width: 390px; height: 840px';
  const root = createRoot(phone);
  root.render(
    <Provider store={appStore}>
      <SafeAreaProvider initialMetrics={METRICS}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Measured" component={Content} initialParams={params} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>,
  );
  return {
    phone,
    async shows(text: string) {
      do await frame();
      while (!phone.textContent?.includes(text));
    },
    close() {
      root.unmount();
      phone.remove();
    },
  };
}
