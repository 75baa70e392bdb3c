import { useState } from 'react';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { getRequests, type Page, type RequestStatus } from './requests';

/** The requests of one status: the first page at once, the others as they are asked for. */
export function usePagedRequests(status: RequestStatus) {
  const [{ list, last_evaluated_key: next }, setHeld] = useState<Page>({ last_evaluated_key: '' });
  const { isBusy, reload } = useLoad(() => getRequests(status, next), {
    on: 'mount',
    onLoaded: page => setHeld({ ...page, list: [...(list ?? []), ...(page.list ?? [])] }),
    onFault: showError,
  });

  const askForMore = () => {
    if (!isBusy && next) void reload();
  };
  return { list, isBusy, askForMore };
}
