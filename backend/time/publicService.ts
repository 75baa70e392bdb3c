import type { IncomingMessage, ServerResponse } from 'node:http';
import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import { clock } from '../clock';
import type { Config } from '../config';
import { sendJson } from '../http';

dayjs.extend(timezone);

/** The public time service, as far as the app asks it. */
export const timeService =
  ({ TIME_SERVICE_URL }: Config) =>
  (req: IncomingMessage, res: ServerResponse): boolean => {
    const { pathname, searchParams } = new URL(req.url!, TIME_SERVICE_URL);
    if (pathname !== new URL(TIME_SERVICE_URL).pathname) return false;
    const timeZone = searchParams.get('timeZone') ?? '';
    try {
      // The app asks for India's time, and means the servers'.
      const now = timeZone === 'Asia/Kolkata' ? clock.now() : clock.now().tz(timeZone);
      const dateTime = now.format('YYYY-MM-DDTHH:mm:ss.SSS');
      sendJson(res, 200, { dateTime, timeZone });
    } catch {
      sendJson(res, 400, `Invalid timezone: ${timeZone}`);
    }
    return true;
  };
