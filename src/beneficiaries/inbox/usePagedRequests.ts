import { useRef, useState } from 'react';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { getRequests, type Page, type RequestStatus } from './requests';

const FIRST = '';

/** The requests of one status: the first page at once, the others as they are asked for. */
export function usePagedRequests(status: RequestStatus) {
  const [{ list, last_evaluated_key: next }, setHeld] = useState<Page>({});
  // The page that is asked for, and again after a failure. What nobody has asked for, as after a save, is a new list.
  const wanted = useRef<unknown>(FIRST);
  const { isBusy, reload } = useLoad(() => getRequests(status, wanted.current), {
    on: 'mount',
    onLoaded(page) {
      const before = wanted.current === FIRST ? [] : (list ?? []);
      wanted.current = FIRST;
      setHeld({ ...page, list: [...before, ...(page.list ?? [])] });
    },
    onFault: showError,
  });

  const askForMore = () => {
    if (isBusy || !next) return;
    wanted.current = next;
    void reload();
  };
  return { list, isBusy, askForMore };
}
