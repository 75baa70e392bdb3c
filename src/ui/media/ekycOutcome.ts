import { appConfig } from '../../core/config';

export type EkycOutcome = { end: 'success' } | { end: 'cancelled' } | { end: 'failed'; reason: string };

/** How one kind of eKYC begins, and which addresses end it. */
export interface EkycRule {
  /** Where the eKYC service leads at the end, with the outcome in the query. */
  returnPage: string;
  /** Whoever was signed in at the national sign-on before is signed out first. */
  signsOutFirst?: boolean;
  /** The document locker's own cancel page counts as a cancel. */
  cancelsAtLocker?: boolean;
  /** Words that end it in whatever address they stand. The first that is found decides. */
  anywhere?: readonly (readonly [words: string, outcome: EkycOutcome])[];
  /** For a service with words of its own: reads the addresses that begin with the return page, and no others. */
  read?: (address: string) => EkycOutcome | undefined;
}

/** How an eKYC has ended, read from an address that its page goes to; undefined while it goes on. */
export function ekycOutcome(address: string, { returnPage, cancelsAtLocker, anywhere = [], read }: EkycRule): EkycOutcome | undefined {
  if (cancelsAtLocker && address === appConfig.LOCKER_CANCEL_PAGE) return { end: 'cancelled' };
  if (read) return address.startsWith(returnPage) ? read(address) : undefined;
  const found = anywhere.find(([words]) => address.includes(words));
  if (found) return found[1];

  const [start] = address.split('&');
  if (start === `${returnPage}?status=Success`) return { end: 'success' };
  if (start !== `${returnPage}?status=Failed`) return undefined;
  const { status_message: reason = '' } = Object.fromEntries(new URLSearchParams(address.split('?')[1]));
  return reason === 'user cancelled' ? { end: 'cancelled' } : { end: 'failed', reason };
}
