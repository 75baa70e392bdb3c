import type { Dayjs } from 'dayjs';
import { shownDay } from '../../core/dates';
import type { Destination, ParamsOf } from '../../core/navigation';
import { fallsOn } from '../shared/days';

/** A theme that isn't recorded is "" in both of its fields. */
export interface CbeRecord {
  first_theme: string;
  first_theme_date: string;
  second_theme: string;
  second_theme_date: string;
  created_at: string;
  updated_at: string;
}

export interface VhsndEventRecord {
  vhsnd_event_date: string;
  number_of_participants: number;
  created_at: string;
}

export interface Card {
  title: string;
  label: string;
  value: string;
  /** Only while it may be changed. */
  edit?: Destination;
}

/** What a month's record shows, and where the add control leads while something may be added. */
export interface Offer {
  cards: Card[];
  add?: Destination;
}

/** The first theme is changed on the day it was recorded; the second is added on a later day, and changed on that one. */
export function cbeOffer(record: CbeRecord | null, today: Dayjs): Offer {
  const entry = (isFirstTheme: boolean, themeEdit: ParamsOf<'AddCBE'>['themeEdit']): Destination => ({
    route: 'AddCBE',
    params: { isFirstTheme, allDataToSave: record ?? {}, themeEdit },
  });
  if (!record) return { cards: [], add: entry(true, '') };

  const { first_theme, first_theme_date, second_theme, second_theme_date } = record;
  const isNew = fallsOn(today, record.created_at);
  const first: Card = {
    title: first_theme,
    label: 'Date',
    value: shownDay(first_theme_date),
    edit: first_theme_date && isNew ? entry(true, first_theme ? 'fisrtThemeEdit' : '') : undefined,
  };
  const second: Card = {
    title: second_theme,
    label: 'Date',
    value: shownDay(second_theme_date),
    edit: second_theme && fallsOn(today, record.updated_at) ? entry(false, 'secondThemeEdit') : undefined,
  };
  return {
    cards: second_theme || second_theme_date ? [first, second] : [first],
    add: !second_theme && first_theme_date && !isNew ? entry(false, first_theme ? 'secondTheme' : '') : undefined,
  };
}

export function vhsndOffer(record: VhsndEventRecord | null, today: Dayjs): Offer {
  if (!record) return { cards: [], add: { route: 'AddVHSND', params: {} } };
  const card: Card = {
    title: shownDay(record.vhsnd_event_date),
    label: 'No. of Participants',
    value: String(record.number_of_participants ?? ''),
    edit: fallsOn(today, record.created_at) ? { route: 'AddVHSND', params: record } : undefined,
  };
  return { cards: [card] };
}
