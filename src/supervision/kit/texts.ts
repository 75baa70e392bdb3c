import dayjs from 'dayjs';
import { shownDay } from '../../core/dates';
import { translate } from '../../core/i18n';
import type { UserSession } from '../../core/session';

/** A count as a server sends it; missing until its reply has come. */
export type Figure = number | string | null | undefined;

export const calculatePercentage = (part: Figure, whole: Figure): number =>
  Number(whole) ? ((Number(part) || 0) / Number(whole)) * 100 : 0;

export const outOf = (part: Figure, whole: Figure): string => `${part ?? ''}/${whole ?? ''}`;

export const formatTime = (time: string): string => dayjs(time).format('h:mm A');

/** In English, whatever the app's language. */
export const longDate = (day: string | null | undefined): string => shownDay(day, 'DD MMMM YYYY');

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

export const getMonth = (date: string | number): string => translate(MONTHS[dayjs(date).month()] ?? '').toUpperCase();

export const fullName = ({ first_name, last_name }: { first_name?: unknown; last_name?: unknown }): string =>
  `${first_name ?? ''} ${last_name ?? ''}`.trim();

export const withCode = (name: Figure, code: Figure): string => `${name ?? ''} (${code ?? ''})`;

export const shortName = (name = ''): string => (name.length > 15 ? `${name.slice(0, 15)}...` : name);

export const initialsOfOfficer = (session: UserSession | null, between = ''): string =>
  [session?.given_name, session?.family_name].map(name => name?.[0]?.toUpperCase() ?? '').join(between);
