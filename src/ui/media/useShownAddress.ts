import { useEffect, useState } from 'react';
import { shownAddress } from '../../platform/files';

/**
 * The address by which a picture or a player shows a stored file; nothing until it is known, or without such a file.
 * Another `version` looks again, for a file that has been written anew.
 */
export function useShownAddress(uri: string | undefined, version?: unknown): string | undefined {
  const [found, setFound] = useState<{ uri: string; address?: string }>();

  useEffect(() => {
    if (!uri) return;
    let isLatest = true;
    void shownAddress(uri)
      .catch(() => undefined)
      .then(address => isLatest && setFound({ uri, address }));
    return () => void (isLatest = false);
  }, [uri, version]);

  return found?.uri === uri ? found?.address : undefined;
}
