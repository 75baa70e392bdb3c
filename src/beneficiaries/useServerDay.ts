import dayjs, { type Dayjs } from 'dayjs';
import { useSelector } from 'react-redux';
import type { RootState } from '../core/store/appStore';
import { useToday } from '../ui/useToday';

/** The day of record: the server's where it is known, else the phone's. */
export function useServerDay(): Dayjs {
  const date = useSelector((state: RootState) => state.login.serverDateRedux.data);
  const today = useToday();
  return date ? dayjs(date.slice(0, 10)) : today;
}
