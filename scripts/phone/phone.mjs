// An Android phone as far as the app can tell: the built program runs in an engine that has what the phone's has and none
// of a browser's objects, on the native sides of its packages. It shows faults of the phone's own code that neither the
// browser nor a test of single modules can.
import { setTimeout as wait } from 'node:timers/promises';
import vm from 'node:vm';
import { baseClasses, expoModules } from './expoModules.mjs';
import { nativeModule, renderer } from './reactNative.mjs';

/** What stays on the phone when the app ends. */
export const newStorage = () => ({ files: {}, documents: {}, secrets: {}, cookies: {}, startedBy: null });

export async function startApp({ program, config, storage, browse }) {
  const { native, texts, press, breakAt } = renderer();
  const phone = { isOnline: true, splashIsShown: true, hasCrashed: false, errors: [], alerts: [], texts, press, breakAt };

  const timers = new Set();
  const timer =
    start =>
    (callback, ms, ...args) => {
      const id = Number(start(callback, ms, ...args));
      timers.add(id);
      return id;
    };
  const callable = {};
  const engine = vm.createContext({
    RN$Bridgeless: true,
    RN$registerCallableModule: (name, module) => void (callable[name] = module),
    __turboModuleProxy: name => nativeModule(name, phone),
    nativeModuleProxy: {},
    nativeFabricUIManager: native,
    nativeLoggingHook() {},
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
    setTimeout: timer(setTimeout),
    setInterval: timer(setInterval),
    clearTimeout: id => clearTimeout(id),
    clearInterval: id => clearInterval(id),
    requestAnimationFrame: timer(callback => setTimeout(callback, 16, 0)),
    cancelAnimationFrame: id => clearTimeout(id),
    TextEncoder,
    btoa,
    atob,
  });
  vm.runInContext('globalThis.global = globalThis; delete globalThis.WebAssembly', engine);

  const tell = (event, payload) => callable.RCTDeviceEventEmitter().emit(event, payload);
  const openBrowser = async address => {
    tell('appStateDidChange', { app_state: 'background' });
    const url = await browse(address);
    tell('url', { url });
    tell('appStateDidChange', { app_state: 'active' });
  };
  engine.expo = {
    ...baseClasses,
    ...(await expoModules(phone, config, storage, openBrowser)),
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  };

  vm.runInContext(program, engine, { filename: 'index.android.bundle' });
  engine.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });

  async function until(isSo, failure) {
    for (let tries = 0; tries < 200; tries += 1) {
      if (isSo()) return;
      await wait(50);
    }
    throw new Error(`${failure}. Errors: ${phone.errors.join('\n')}. On the screen: ${texts().join(' | ')}`);
  }

  return Object.assign(phone, {
    pressBack: () => tell('hardwareBackPress'),
    /** Presses a message in the tray. */
    pressMessage: message => engine.expo.modules.ExpoNotificationsEmitter.emit('onDidReceiveNotificationResponse', message),
    /** Waits until the text is on the screen. */
    shows: text => until(() => texts().includes(text), `"${text}" never came`),
    /** Waits until the app has ended itself over an error. */
    crashes: () => until(() => phone.hasCrashed, 'The app went on'),
    end() {
      timers.forEach(id => clearTimeout(id));
      Object.values(storage.files).forEach(file => (file.opened = 0));
    },
  });
}
