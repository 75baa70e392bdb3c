import { inLine, type InBackground } from './line';

export interface HttpRequest {
  url: string;
  method: 'GET' | 'POST';
  headers: Record<string, string>;
  query?: Record<string, unknown>;
  /** A multipart form, or an object sent as JSON. */
  body?: FormData | object;
  /** Counts from the moment when the request goes out. */
  timeoutMs?: number;
  /** Calls the request off. */
  signal?: AbortSignal;
  /** Nobody waits for it: it leaves room for what somebody does wait for. */
  inBackground?: InBackground;
  /** Asks for the reply's body as raw bytes. A refusal is read as ever. */
  bytes?: boolean;
}

export interface HttpReply {
  status: number;
  body: any;
}

/** Sends one request. Rejects only when no reply came: no network, a time-out, or a request that can't be sent. */
export const http = (request: HttpRequest): Promise<HttpReply> => inLine(request, () => send(request));

async function send(request: HttpRequest): Promise<HttpReply> {
  const { method, headers, timeoutMs, signal, bytes, body } = request;
  const aborter = new AbortController();
  if (signal?.aborted) aborter.abort();
  signal?.addEventListener('abort', () => aborter.abort());
  const timer = timeoutMs ? setTimeout(() => aborter.abort(), timeoutMs) : undefined;
  try {
    const response = await fetch(withQuery(request.url, request.query), {
      method,
      headers: body instanceof FormData ? withoutContentType(headers) : headers,
      body: body instanceof FormData ? body : body && JSON.stringify(body),
      signal: aborter.signal,
    });
    const reply = bytes && response.status < 300 ? await wholeBody(response) : parsed(await response.text());
    return { status: response.status, body: reply };
  } finally {
    clearTimeout(timer);
  }
}

/** A body that breaks off ends without an error on Android; a text shows it by itself, being no JSON any more. */
async function wholeBody(response: Response): Promise<ArrayBuffer> {
  const body = await response.arrayBuffer();
  if (body.byteLength < Number(response.headers.get('Content-Length'))) throw new Error('The reply has broken off');
  return body;
}

/** The platform names a form's boundary in this header; one set by hand would lack it. */
function withoutContentType({ 'Content-Type': _, ...headers }: Record<string, string>) {
  return headers;
}

function withQuery(url: string, query: Record<string, unknown> = {}): string {
  const pairs = Object.entries(query).map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`);
  return pairs.length > 0 ? `${url}?${pairs.join('&')}` : url;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
