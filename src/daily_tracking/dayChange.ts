import dayjs from 'dayjs';
import { emitAppEvent } from '../core/events';
import { appStore } from '../core/store/appStore';
import { isAWCOpenState } from '../core/store/userSlice';
import { currentDateSet } from './daySlice';

/** A new day starts unopened. The date is stored first: whoever hears of the change must not find it changed again. */
export function checkCurrentDate(): void {
  const today = dayjs().format('YYYY-MM-DD');
  if (appStore.getState().onappload.currentDate === today) return;
  appStore.dispatch(currentDateSet(today));
  appStore.dispatch(isAWCOpenState('NOTSET'));
  emitAppEvent('triggerInitOnloadOndateChangeEvent', 'dateChanged');
}
