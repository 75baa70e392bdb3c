import { Api } from '../../core/request';
import { appStore } from '../../core/store/appStore';
import { today } from '../../storage/day/days';
import { postForCentre } from '../../storage/postForCentre';
import { stockTypesSet, type StockType } from '../daySlice';

interface HealthStatus {
  beneficiary_id: number;
  wasting?: string;
  underweight?: string;
}

function stockTypeFor({ wasting, underweight }: HealthStatus): StockType | undefined {
  if (wasting === 'sam') return 'sam_children';
  // The back end's own spelling.
  return underweight === 'severly underweight' ? 'underweight_children' : undefined;
}

/**
 * Asks for the children's health of today. Kept by child, not in the lists' rows, which every fetch replaces; a failed
 * question keeps what the phone knows.
 */
export async function loadHealthStatus(): Promise<void> {
  const date = today();
  const body = { data_entered_date: date, date };
  const statuses = await postForCentre<HealthStatus[]>(Api.CHILD_HEALTH_STATUS_ZOVORAD, body, { inBackground: true });
  const byChild: Record<string, StockType> = {};
  for (const status of statuses ?? []) {
    const type = stockTypeFor(status);
    if (type) byChild[status.beneficiary_id] = type;
  }
  appStore.dispatch(stockTypesSet({ date, byChild }));
}

export const knowsHealthStatus = (): boolean => appStore.getState().onappload.stockTypes.date === today();

/** The stock that a child's ration is taken from today, where it isn't its category's. */
export function stockTypeOf(beneficiaryId: number): StockType | undefined {
  const { date, byChild } = appStore.getState().onappload.stockTypes;
  return date === today() ? byChild[beneficiaryId] : undefined;
}
