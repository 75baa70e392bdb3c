/*
 * Works out a worker's notifications afresh for each request from the records of her centre.
 * Nothing is stored or marked as read, so a notice disappears as soon as its cause does.
 */
import dayjs from 'dayjs';
import type { Call } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { DAYS_OF_PREGNANCY } from '../data/deliveries';
import { MEASURED, measuredIn } from '../data/growth';

const DAYS_OF_NOTICE = 28;

/** What the worker's records call for. The texts name nobody, since the app translates them whole. */
export function notificationsOf({ user: { awcId }, now }: Call) {
  const [today, firstOfMonth] = [now, now.startOf('month')].map(day => day.format('YYYY-MM-DD'));
  // The latest day on which a pregnant woman came within the notice period, or undefined if none
  // has. Days in the form YYYY-MM-DD sort and compare correctly as text. A woman without `lmp` is
  // left out.
  const closeSince = beneficiariesOf(awcId, 'pregnant_woman')
    .flatMap(({ lmp }) =>
      lmp
        ? dayjs(lmp)
            .add(DAYS_OF_PREGNANCY - DAYS_OF_NOTICE, 'day')
            .format('YYYY-MM-DD')
        : [],
    )
    .filter(day => day <= today)
    .sort()
    .at(-1);
  const isMeasuringPending = measuredIn(awcId, now).length < beneficiariesOf(awcId, ...MEASURED).length;

  return [
    {
      tab_name: 'Beneficiaries',
      notifications: [
        ...(closeSince ? [{ message: 'A pregnant woman is close to her due date.', onDate: closeSince }] : []),
        ...(isMeasuringPending ? [{ message: 'Growth measurements of this month are pending.', onDate: firstOfMonth }] : []),
      ],
    },
    { tab_name: 'Others', notifications: [{ message: 'The monthly progress report is ready.', onDate: firstOfMonth }] },
  ];
}
