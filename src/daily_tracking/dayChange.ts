import { emitAppEvent } from '../core/events';
import { appStore } from '../core/store/appStore';
import { isAWCOpenState } from '../core/store/userSlice';
import { today } from '../storage/day/days';
import { currentDateSet } from './daySlice';

/** A new day starts unopened. The date is stored first: whoever hears of the change must not find it changed again. */
export function checkCurrentDate(): void {
  const date = today();
  if (appStore.getState().onappload.currentDate === date) return;
  appStore.dispatch(currentDateSet(date));
  appStore.dispatch(isAWCOpenState('NOTSET'));
  emitAppEvent('triggerInitOnloadOndateChangeEvent', 'dateChanged');
}
