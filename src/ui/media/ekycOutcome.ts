export type EkycOutcome = { end: 'success' } | { end: 'cancelled' } | { end: 'failed'; reason: string };

/**
 * How an eKYC has ended, read from the address that its page came to; undefined while it goes on. At the end the
 * service always leads to `returnPage`.
 */
export function ekycOutcome(address: string, returnPage: string): EkycOutcome | undefined {
  const [start] = address.split('&');
  if (start === `${returnPage}?status=Success`) return { end: 'success' };
  if (start !== `${returnPage}?status=Failed`) return undefined;
  const { status_message: reason = '' } = Object.fromEntries(new URLSearchParams(address.split('?')[1]));
  return reason === 'user cancelled' ? { end: 'cancelled' } : { end: 'failed', reason };
}
