import type { Dayjs } from 'dayjs';
import { shownDay } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import type { FormField, FormValues } from '../../core/forms/definition';
import { Api } from '../../core/request';
import { textOf } from '../../core/text/filters';
import { startFromRecord } from '../../ui/forms';
import { cbeEventForm, eventForm, vhsndEventForm } from '../definitions';
import { fallsOn } from '../shared/days';

/** Recorded on an earlier day of this month. */
export interface PastEventRow {
  event_date: string;
  event_theme?: string;
  created_at?: string;
}

/** What a reply makes of the screen. */
export interface Opening {
  start: FormValues;
  /** The save changes a record that exists. */
  isEdit: boolean;
  earlier: PastEventRow[];
  /** The month takes no more of this kind. */
  isFull: boolean;
}

export const BLANK: Opening = { start: {}, isEdit: false, earlier: [], isFull: false };

export interface Kind {
  fields: (serversFields?: FormField[]) => FormField[];
  /** Nothing where there is nothing to ask for. */
  loadUrl: (id: string) => string | undefined;
  open: (reply: any, today: Dayjs, fields: FormField[]) => Opening;
  /** Only a "Yes" to this question can be saved. */
  question?: string;
  earlierTitle?: string;
  saveUrl: (opening: Opening) => string;
  /** Gets dates as "YYYY-MM-DD". */
  bodyOf: (values: FormValues, opening: Opening) => object;
}

const saveOrEdit = ({ isEdit }: Opening) => (isEdit ? Api.EDIT_EVENT_TRACKING : Api.CBEVHSND_EVENT_SAVE);

const yogaDay: Kind = {
  fields: serversFields => (serversFields?.length ? serversFields : eventForm.form_fields),
  // The id comes from a message, and must not lead to another address.
  loadUrl: id => (/^[\w-]+$/.test(id) ? `${Api.EVENTS_TRACKING}/${id}` : undefined),
  open(record: FormValues, _, fields) {
    const start = Object.entries(startFromRecord(fields, record)).map(([name, value]) => [name, asText(value)]);
    return { ...BLANK, start: Object.fromEntries(start), isEdit: Boolean(record.id) };
  },
  saveUrl: () => Api.EVENTS_TRACKING_SAVE,
  bodyOf: values => values,
};

interface VhsndTrackingRecord {
  vhsnd_event_date?: string;
  created_at?: string;
  aww_present?: number | string;
  number_of_participants?: number | string;
}

const healthDay: Kind = {
  fields: () => vhsndEventForm.form_fields,
  loadUrl: () => Api.VHSND_TRACKING,
  open(records: VhsndTrackingRecord[], today) {
    const { vhsnd_event_date: day, created_at, aww_present, number_of_participants } = records[0] ?? {};
    // Unlike "", null leaves the count open before the question is answered.
    if (!day) return { ...BLANK, start: { vhs_organized: null } };
    if (!fallsOn(today, created_at)) return { ...BLANK, earlier: [{ event_date: day }], isFull: true };
    const start = {
      vhs_organized: '1',
      vhs_organized_date: shownDay(day),
      aww_present,
      number_of_participants: textOf(number_of_participants),
    };
    return { ...BLANK, start, isEdit: true };
  },
  question: 'vhs_organized',
  earlierTitle: 'Last organized VHSND this month',
  saveUrl: saveOrEdit,
  bodyOf: values => ({
    event_id: values.event_id,
    event_date: values.vhs_organized_date,
    event_type: 'vhsnd',
    organized: values.vhs_organized,
    number_of_participants: values.number_of_participants,
    aww_present: values.aww_present,
  }),
};

const communityEvent: Kind = {
  fields: () => cbeEventForm.form_fields,
  loadUrl: () => Api.CBE_TRACKING,
  open(records: Record<string, string>[], today) {
    const record = records[0] ?? {};
    const themeOf = (place: string, created_at: string): PastEventRow => ({
      event_theme: record[`cbe_event_${place}_theme`],
      event_date: record[`cbe_event_${place}_theme_date`],
      created_at,
    });
    const themes = [themeOf('first', record.theme_one_created_at), themeOf('second', record.theme_two_created_at)].filter(
      ({ event_theme }) => event_theme,
    );
    const last = themes.at(-1);
    if (!last || !fallsOn(today, last.created_at)) return { ...BLANK, earlier: themes, isFull: themes.length === 2 };
    const start = { cbe_organized: '1', cbe_organized_date: shownDay(last.event_date), cbe_theme: last.event_theme };
    return { ...BLANK, start, isEdit: true, earlier: themes.slice(0, -1) };
  },
  question: 'cbe_organized',
  earlierTitle: 'Last organized CBE this month',
  saveUrl: saveOrEdit,
  bodyOf: (values, { earlier }) => ({
    event_id: values.event_id,
    event_date: values.cbe_organized_date,
    event_type: 'cbe',
    organized: values.cbe_organized,
    step: earlier.length === 1 ? '2' : '1',
    theme: values.cbe_theme,
  }),
};

/** By the name that a message gives them. */
export const KINDS = new Map([
  ['Yoga Day', yogaDay],
  ['VHSND', healthDay],
  ['CBE', communityEvent],
]);
