/*
 * Draws app screens into a box of phone size on the page and tells when they have been painted.
 * openScreen wraps a single component in a stack navigator and passes it to onPhone, which adds
 * the store, the safe area and the navigation container. The caller gets back the element, a wait
 * for a text, and a way to take it all down.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType, ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { navigationRef } from '../src/core/navigation';
import { appStore } from '../src/core/store/appStore';

const Stack = createNativeStackNavigator<Record<string, any>>();
/**
 * Matches the box drawn in onPhone. Given as initial metrics, it lets the content render without
 * first waiting for a measurement.
 */
const METRICS = { frame: { x: 0, y: 0, width: 360, height: 740 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

export const frame = () => new Promise(requestAnimationFrame);

/** Awaited within a frame, it ends when that frame has been laid out and painted. */
export const painted = () =>
  new Promise(done => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = done;
    port2.postMessage(null);
  });

/** Draws a navigator at the size of a phone. */
export function onPhone(navigator: ReactNode) {
  const phone = document.body.appendChild(document.createElement('div'));
  phone.style.cssText = 'display: flex; width: 360px; height: 740px';
  const root = createRoot(phone);
  root.render(
    <Provider store={appStore}>
      <SafeAreaProvider initialMetrics={METRICS}>
        <NavigationContainer ref={navigationRef}>{navigator}</NavigationContainer>
      </SafeAreaProvider>
    </Provider>,
  );
  return {
    phone,
    async shows(text: string) {
      const limit = Date.now() + 30_000;
      // A frame passes before the first look, so even a text that is already there costs one.
      // After 30 seconds it throws with what is shown instead.
      do {
        await frame();
        if (Date.now() > limit) throw new Error(`"${text}" never showed, only: ${phone.textContent}`);
      } while (!phone.textContent?.includes(text));
      // The text is found before its frame has been painted, so the painting is awaited too.
      await painted();
    },
    close() {
      root.unmount();
      phone.remove();
    },
  };
}

/** Draws one screen by itself. */
export const openScreen = (Content: ComponentType<any>, params?: object) =>
  onPhone(
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Measured" component={Content} initialParams={params} />
    </Stack.Navigator>,
  );
