import { useRef } from 'react';
import { errorText, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';

/** A row of a task list: a beneficiary's record, of which the list itself reads these fields. */
export interface TaskRecord {
  id?: number | string;
  transaction_id?: number | string;
  name?: string;
  name_native?: string;
  beneficiary_type?: string;
  gender?: string | null;
}

interface Options {
  lang?: string;
  /** A failed request takes away the rows of the one before. */
  emptiesOnFault?: boolean;
  /** Which failures get the error toast: all, only those that name their errors, or none. */
  tells?: 'always' | 'errors' | 'never';
}

/** The reply's code when the centre has nobody for the list. */
const NOBODY = 40008;

/** Asks for one of the centre's task lists each time the screen comes to the front. */
export function useTasks<Row extends TaskRecord>(url: string, { lang, emptiesOnFault, tells = 'always' }: Options = {}) {
  const namesErrors = useRef(false);
  const load = async () => {
    const reply = await postSealed<Row[]>(url, { awc_id: sessionIds().awc_id }, { lang });
    if (reply.data.code === NOBODY) return [];
    if (!reply.error) return Array.isArray(reply.data.data) ? reply.data.data : [];
    namesErrors.current = Object.keys(reply.errors ?? {}).length > 0;
    throw new Error(errorText(reply));
  };
  const onFault = (text: string) => {
    if (tells === 'always' || (tells === 'errors' && namesErrors.current)) showError(text);
  };
  const { data, fault, isBusy, reload } = useLoad(load, { onFault });

  // After a failure nobody knows that the list is empty.
  const isUnknown = fault !== undefined && (emptiesOnFault || !data?.length);
  return { rows: isUnknown ? undefined : data, isBusy, reload };
}

export type Tasks<Row extends TaskRecord> = ReturnType<typeof useTasks<Row>>;
