import { CommonActions } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { joinFeature } from '../src/core/feature';
import { navigationRef } from '../src/core/navigation';
import { network } from '../src/core/network';
import { writeSession, type UserSession } from '../src/core/session';
import { appStore } from '../src/core/store/appStore';
import { singleDispatch } from '../src/core/store/contextStore';
import { setStockSetting } from '../src/core/store/userSlice';
import { features } from '../src/shell/features';
import { routesIn } from '../src/shell/routes';
import { screenFor } from '../src/shell/screens';
import { RouteStack } from '../src/shell/stacks';
import { defaultStockSettings } from '../src/storage/day/stockSettings';
import { prepareTables } from '../src/storage/mainDatabase';
import '../src/ui/fonts';
import { CustomText } from '../src/ui/text';
import { frame, onPhone } from './screen';

/** Given by `run.mjs`. */
declare function slowProcessor(times: number): Promise<void>;

const SESSION = { awc_id: 1001, mobile_number: 9000000001 } as UserSession;
/** Lets a screen finish what it does after it shows, so that the next run doesn't pay for it. */
const SETTLE_MS = 250;

const First = () => <CustomText>First</CustomText>;

/** The app's features and a stack of its routes, with `more` screens beside them, on a cheap phone without a network. */
export async function slowPhone(more: Record<string, ComponentType<any>>) {
  globalThis.fetch = () => Promise.reject(new TypeError('No network'));
  features.forEach(joinFeature);
  await Promise.all([prepareTables(), writeSession(SESSION)]);
  singleDispatch.setUserData(SESSION);
  network.set(false);
  appStore.dispatch(setStockSetting(defaultStockSettings(23)));

  const own: typeof more = { First, ...more };
  const names = [...Object.keys(own), ...routesIn('dailyTracking', 'allFiveTabs', 'allTabsButMore')];
  const { phone, shows } = onPhone(<RouteStack first="First" names={names} screenOf={route => own[route] ?? screenFor(route)} />);
  await shows('First');
  await slowProcessor(6);

  return {
    phone,
    shows,
    open: (route: string, params?: object) => navigationRef.dispatch(CommonActions.navigate(route, params)),
    /** Ends at the beginning of a frame, so that every run starts alike. */
    async backToFirst(meanwhile: () => Promise<void>) {
      if (navigationRef.canGoBack()) navigationRef.goBack();
      await new Promise(done => setTimeout(done, SETTLE_MS));
      await meanwhile();
      await frame();
      await frame();
    },
  };
}
