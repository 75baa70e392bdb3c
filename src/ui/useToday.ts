import dayjs, { type Dayjs } from 'dayjs';
import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { DATE_FORMATS } from '../core/dates';

const currentDay = () => dayjs().format(DATE_FORMATS.YYYY_MM_DD);

const looks = new Set<() => void>();

/** For whoever comes before the phone's own word that the app is in front again. */
export const lookAtDay = (): void => looks.forEach(look => look());

function followDay(notify: () => void): () => void {
  let midnight: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(midnight);
    midnight = setTimeout(look, dayjs().add(1, 'day').startOf('day').diff());
  };
  const look = () => {
    notify();
    wait();
  };
  wait();
  looks.add(look);
  // Timers stand still while the phone sleeps.
  const waking = AppState.addEventListener('change', look);
  return () => {
    clearTimeout(midnight);
    looks.delete(look);
    waking.remove();
  };
}

/** The start of today by the phone's clock. A screen that is left open overnight is drawn again with the new day. */
export function useToday(): Dayjs {
  const day = useSyncExternalStore(followDay, currentDay);
  return dayjs(day);
}
