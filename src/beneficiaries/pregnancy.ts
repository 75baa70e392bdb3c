import dayjs, { type Dayjs } from 'dayjs';
import type { ListRecord } from '../storage/cache/lists';

type Woman = Pick<ListRecord, 'lmp'>;

const DAYS_OF_PREGNANCY = 280;
const EARLIEST_DELIVERY_DAY = 211;

/** Whole months; 0 where the last period isn't known. */
export const pregnancyMonths = ({ lmp }: Woman, today: Dayjs): number => (lmp ? today.diff(lmp, 'month') : 0);

export const mayHaveDelivered = (woman: Woman, today: Dayjs): boolean => pregnancyMonths(woman, today) >= 7;

const dayOfPregnancy = ({ lmp }: Woman, day: number): Dayjs | undefined => (lmp ? dayjs(lmp).add(day, 'day') : undefined);

export const expectedDelivery = (woman: Woman) => dayOfPregnancy(woman, DAYS_OF_PREGNANCY);

export const earliestDelivery = (woman: Woman) => dayOfPregnancy(woman, EARLIEST_DELIVERY_DAY);

/** Of a miscarriage, an abortion or a still birth. */
export const earliestOutcome = (woman: Woman) => dayOfPregnancy(woman, 1);
