import { appStore } from '../core/store/appStore';
import { isAWCOpenState } from '../core/store/userSlice';
import { today } from '../storage/day/days';
import { currentDateSet } from './daySlice';

/** A new day starts unopened. */
export function beginNewDay(): void {
  const date = today();
  if (appStore.getState().onappload.currentDate === date) return;
  appStore.dispatch(currentDateSet(date));
  appStore.dispatch(isAWCOpenState('NOTSET'));
}
