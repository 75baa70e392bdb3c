import type { Dayjs } from 'dayjs';
import { DATE_FORMATS } from '../../core/dates';
import { field } from '../../core/forms/build';
import { Api, dataOf, firstCounts } from '../../core/request';
import { sessionIds, type SessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { isEmpty, type FormField, type FormRules, type FormValues } from '../../ui/forms';
import { earliestOutcome, pregnancyMonths } from '../pregnancy';

const OUTCOMES = {
  miscarriage: {
    label: 'Miscarriage',
    help_text: 'Spontaneous abortion or unexpected ending of a pregnancy in the first 20 weeks of gestation',
    dateLabel: 'Date of Miscarriage',
  },
  abortion_within_20_weeks: { label: 'Abortion', help_text: 'Within 20 weeks of Pregnancy', dateLabel: 'Date of Abortion' },
  abortion_after_20_weeks: {
    label: 'Abortion',
    help_text: 'After 20 weeks of Pregnancy due to some medical challenges',
    dateLabel: 'Date of Abortion',
  },
  still_birth: { label: 'Still Birth', help_text: 'Death or loss of baby before or during delivery', dateLabel: 'Date of Delivery' },
};
type Outcome = keyof typeof OUTCOMES;

/** How a pregnancy ended without a live birth, and when. */
export const pregnancyOutcomeForm: FormField[] = [
  field('toggle_group', 'migrate_profile_block', null, {
    render_type: 'vertical',
    form_field_children: Object.entries(OUTCOMES).map(([name, { label, help_text }]) => field('toggle', name, label, { help_text })),
  }),
  field('date', 'pw_inactive_date', null, { required: true }),
];

export const outcomeRules = (mother: ListRecord, today: Dayjs): FormRules => ({
  abortion_after_20_weeks: { shown: pregnancyMonths(mother, today) >= 5 },
  pw_inactive_date: {
    shown: values => !isEmpty(values.migrate_profile_block),
    label: values => OUTCOMES[values.migrate_profile_block as Outcome]?.dateLabel,
    earliest: earliestOutcome(mother)?.format(DATE_FORMATS.DD_MM_YYYY) ?? { limit: 6, type: 'months' },
    latest: { limit: 0, type: 'days' },
  },
});

/** Her whole record travels along, but none of its fields replaces what the worker has entered. */
export const outcomeBody = (mother: ListRecord, entered: FormValues, { awc_id, aww_id }: SessionIds) => ({
  ...{ awc_id, aww_id, form: 1, beneficiary_type: 'pregnant_woman', delivery_date: '' },
  ...mother,
  ...entered,
  ...Object.fromEntries(Object.keys(OUTCOMES).map(name => [name, name === entered.migrate_profile_block ? '1' : '0'])),
  beneficiary_id: mother.id,
});

export async function saveOutcome(mother: ListRecord, entered: FormValues, openedAt: number): Promise<void> {
  const body = outcomeBody(mother, entered, sessionIds());
  const person = { beneficiary_type: body.beneficiary_type, id: mother.id };
  const options = { moves: 'off', ...firstCounts(`outcome of ${mother.id}`, openedAt, entered) } as const;
  dataOf(await savePerson(person, Api.MISCARRIAGE_ABORTION_SAVE_NEW, body, undefined, options));
}
