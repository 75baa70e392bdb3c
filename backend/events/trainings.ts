/*
 * Lists the training modules with a worker's attendance and records the day of one. Both calls
 * first settle who the worker is, then read or write the shared attendance map, and build their
 * rows the same way.
 */
import { checkCentre } from '../access';
import { refuse, type Call } from '../area';
import { clock } from '../clock';
import { remembered } from '../memory';
import { dayOf } from './checks';

/**
 * Place 0 gives id 1 and module_id 101, the last gives 12 and 112. A module put in before others
 * would shift their ids, and recorded attendance would then point to the wrong module.
 */
const MODULES = [
  'Planning home visits',
  'Care during pregnancy',
  'Preparing for birth',
  'Care of the weak newborn',
  'Exclusive breastfeeding',
  'Complementary feeding',
  'Measuring growth',
  'Recognising severe malnutrition',
  'Preventing anaemia',
  'Feeding during illness',
  'Hygiene and safe water',
  'Early childhood learning',
].map((module_name, place) => ({ id: place + 1, module_id: 101 + place, module_name }));

/** The day attended, by "worker module". */
const attendance = remembered(() => {
  // On 15 July 2026 the two dates are 2026-05-12 and 2026-06-12.
  const monthsAgo = (months: number) => clock.now().subtract(months, 'month').date(12).format('YYYY-MM-DD');
  return new Map([
    ['5001 101', monthsAgo(2)],
    ['5001 102', monthsAgo(1)],
  ]);
});

function workerOf(call: Call): number {
  checkCentre(call);
  if (Number(call.body.awc_user_id) !== call.user.id) throw refuse(403, 'This is not your account.');
  return call.user.id;
}

function rowOf(worker: number, module: (typeof MODULES)[number]) {
  const attended_date = attendance().get(`${worker} ${module.module_id}`) ?? null;
  return { ...module, attended: attended_date ? 1 : 0, attended_date };
}

export function listTrainings(call: Call) {
  const worker = workerOf(call);
  return MODULES.map(module => rowOf(worker, module));
}

export function saveTraining(call: Call) {
  const worker = workerOf(call);
  const module = MODULES.find(({ module_id }) => module_id === Number(call.body.module_id));
  if (!module) throw refuse(422, 'There is no such training module.');
  // Saving a module again replaces its date, as the key is the same.
  attendance().set(`${worker} ${module.module_id}`, dayOf(call, 'attended_date'));
  return rowOf(worker, module);
}
