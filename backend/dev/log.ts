import { createHash } from 'node:crypto';
import { clock } from '../clock';
import type { LogEntry } from './protocol';

let entries: LogEntry[] = [];

/** Tokens don't lie in the log, but one can tell whether two requests carried the same. */
const nameToken = (token: string) => `(token ${createHash('sha256').update(token).digest('hex').slice(0, 8)})`;

const hideTokens = (text: string) => text.replace(/eyJ[\w-]+\.[\w-]+\.[\w-]+/g, nameToken);

/** The scheme and the word that stands for "nobody is signed in" stay readable. */
function hideCredentials(authorization: string) {
  const [, scheme, credentials] = /^(Bearer |Basic )?(.*)$/.exec(authorization)!;
  return (scheme ?? '') + (credentials.length > 20 ? nameToken(credentials) : credentials);
}

function rowsIn(data: unknown): LogEntry['rows'] {
  if (Array.isArray(data)) return data.length;
  return Object.fromEntries(Object.entries(data ?? {}).flatMap(([name, list]) => (Array.isArray(list) ? [[name, list.length]] : [])));
}

export function record({ data, ...entry }: Omit<LogEntry, 'at' | 'rows'> & { data?: unknown }) {
  const { authorization, cookie, ...headers } = entry.headers;
  entries.push({
    at: clock.now().format(),
    ...entry,
    headers: authorization === undefined ? headers : { authorization: hideCredentials(String(authorization)), ...headers },
    body: entry.body === undefined ? null : JSON.parse(hideTokens(JSON.stringify(entry.body))),
    rows: rowsIn(data),
  });
}

export const readLog = () => entries;
export const clearLog = () => void (entries = []);
