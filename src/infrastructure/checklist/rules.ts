import dayjs, { type Dayjs } from 'dayjs';
import { asText } from '../../core/forms/checks';
import type { FormField, FormValues } from '../../core/forms/definition';
import { isEmpty, isYes, leavesOf } from '../../ui/forms';
import { monitoringChecklistForm } from './definition';

export interface MonitoringChecklistRecord {
  id: number;
  /** "YYYY-MM-DD" */
  data_entered_date: string;
  /** 1 or 0 under each answered question's name. */
  [question: string]: string | number | null;
}

export const SECTIONS = monitoringChecklistForm.form_fields;

/** How far back a checklist still takes answers. */
export const OPEN_DAYS = 89;

export const isReadOnly = (day: string, today: Dayjs): boolean => today.diff(dayjs(day), 'day') > OPEN_DAYS;

export const newestFirst = (records: MonitoringChecklistRecord[]): MonitoringChecklistRecord[] =>
  [...records].sort((a, b) => b.data_entered_date.localeCompare(a.data_entered_date));

const questionsOf = (sections: FormField[]): string[] => leavesOf(sections).map(({ name = '' }) => name);

export interface Progress {
  /** The open section's place. */
  open: number;
  /** On screen now. */
  answers: FormValues;
  /** As they stood at the last CONTINUE, or at the opening. */
  continued: FormValues;
  saved?: FormValues;
}

/** Whether the open section's button has something to carry on. In a saved checklist a first "No" is no news. */
export function hasNews({ open, answers, continued, saved }: Progress): boolean {
  const differs = (name: string, one: FormValues, other?: FormValues) => asText(one[name]) !== asText(other?.[name]);
  const isNews = (name: string) => (saved && isEmpty(continued[name]) ? isYes(answers[name]) : differs(name, answers, continued));

  const isLast = open === SECTIONS.length - 1;
  if (isLast && questionsOf(SECTIONS).some(name => differs(name, continued, saved))) return true;
  return questionsOf(SECTIONS.filter((_, place) => place === open)).some(isNews);
}

/** Answers go as numbers; a question without one has no key. */
export function bodyOfChecklist(date: string, answers: FormValues) {
  const answered = questionsOf(SECTIONS).filter(name => !isEmpty(answers[name]));
  return { date, ...Object.fromEntries(answered.map(name => [name, Number(answers[name])])) };
}
