import { EmptyList } from '../../ui/lists';

/** What a list shows of its load. After a failure it is never empty, which would praise the worker for nothing. */
export function shownAfter<Row>(rows: Row[] | null | undefined, fault: string | undefined, keepsRows: boolean) {
  return { rows: fault && !(keepsRows && rows?.length) ? undefined : rows, failed: fault && <EmptyList text={fault} /> };
}
