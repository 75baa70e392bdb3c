// The network as the phone's own clients see it, each with its own patience.

/** What takes a second on a real line takes this many milliseconds here, for the clients' limits and for slow servers alike. */
export const SECOND = 100;

/** Rejects once nothing has come for so many seconds, be it the answer or a further piece of its body. */
export async function get(address, seconds) {
  const silence = new AbortController();
  const timer = setTimeout(() => silence.abort(new Error('timeout')), seconds * SECOND).unref();
  const reply = await fetch(address, { signal: silence.signal });
  timer.refresh();
  async function* pieces() {
    for await (const piece of reply.body) {
      timer.refresh();
      yield piece;
    }
    clearTimeout(timer);
  }
  return { status: reply.status, isGood: reply.ok, pieces };
}
