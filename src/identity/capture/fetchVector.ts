import { http } from '../../core/request/http';
import { readVector } from './vectors';

/**
 * The face vector in a file of the servers; null when that is missing or can't be read. Rejects when they gave no answer, or
 * are out of order. The phone's own cache of requests, which isn't encrypted, keeps no copy.
 */
export async function fetchVector(url: string, timeoutMs: number, inBackground = false): Promise<number[] | null> {
  const headers = { 'Cache-Control': 'no-store' };
  const { status, body } = await http({ url, method: 'GET', headers, bytes: true, timeoutMs, inBackground });
  if (status >= 500) throw new Error(`Status ${status}`);
  return status === 200 ? readVector(new TextDecoder().decode(body)) : null;
}
