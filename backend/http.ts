/*
 * Reads request bodies whole and sends complete answers, which `no-store` keeps out of caches.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

/**
 * The stream can be read only once per request; an empty body gives an empty buffer.
 */
export async function readBody(req: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of req) chunks.push(chunk);
  return Buffer.concat(chunks);
}

export function send(res: ServerResponse, status: number, type: string, content: string | Uint8Array) {
  res.writeHead(status, { 'Content-Type': type, 'Cache-Control': 'no-store' });
  res.end(content);
}

export const sendJson = (res: ServerResponse, status: number, value: unknown) =>
  send(res, status, 'application/json; charset=utf-8', JSON.stringify(value));

export const sendPage = (res: ServerResponse, status: number, html: string) => send(res, status, 'text/html; charset=utf-8', html);

/**
 * One pass over the text, so the `&` of a new entity isn't escaped again: `<` becomes `&#60;`.
 */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, char => `&#${char.charCodeAt(0)};`);
