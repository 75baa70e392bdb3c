import dayjs from 'dayjs';
import { useSyncExternalStore } from 'react';
import { DATE_FORMATS } from '../dates';
import { sessionValue } from './sharedValue';

/** A session value that holds for the day: where the app stays open overnight, it is `initial` again in the morning. */
export function dayValue<Value>(initial: Value) {
  const today = () => dayjs().format(DATE_FORMATS.YYYY_MM_DD);
  const stored = sessionValue({ day: '', value: initial });
  const get = (): Value => (stored.get().day === today() ? stored.get().value : initial);
  return {
    get,
    set: (value: Value): void => stored.set({ day: today(), value }),
    useValue: (): Value => useSyncExternalStore(stored.subscribe, get),
  };
}
