import dayjs from 'dayjs';
import type { ServerDateRecord } from '../core/serverDate';

/** The app rests from 21:59:56 to 07:00:00. The phone's own clock decides; `clockIsWrong` keeps it honest. */
export const isNightBlocked = (timeOfDay: string): boolean => timeOfDay > '21:59:55' || timeOfDay <= '07:00:00';

/** A server's date that can't be read counts as another day. */
export const clockIsWrong = (server: ServerDateRecord, phone: Date): boolean =>
  server.data.slice(0, 10) !== dayjs(phone).format('YYYY-MM-DD');
