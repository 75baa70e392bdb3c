/*
 * Gives files and JSON values a content type and sends them over HTTP, whole or in part. The bytes
 * are held in memory, so the size is known before the headers are written. `sendFile` lets
 * `rangeOf` read the header and then answers with 200 for the whole, 206 for a part or 416 for a
 * range that holds nothing.
 */
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';

export interface StoredFile {
  type: string;
  bytes: Buffer;
}

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.pdf': 'application/pdf',
  '.mp3': 'audio/mpeg',
  '.m4a': 'audio/mp4',
  '.wav': 'audio/wav',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
};

export const typeOf = (path: string) => TYPES[extname(path)] ?? 'application/octet-stream';

export const fileAt = (path: string): StoredFile => ({ type: typeOf(path), bytes: readFileSync(path) });

export const jsonFile = (value: unknown): StoredFile => ({ type: TYPES['.json'], bytes: Buffer.from(JSON.stringify(value)) });

/** First and last byte that a Range header asks for. Without one, or with one of another form, the whole file is sent. */
function rangeOf(header: string | undefined, size: number): [first: number, last: number] | undefined {
  // `bytes=-` fits the pattern with both groups empty and counts as no range. A list of several
  // ranges doesn't fit, so it gets the whole file too.
  const [, from, until] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  // Of 1000 bytes, `bytes=200-` gives 200 to 999, and `bytes=900-2000` is cut to 900 to 999.
  if (from) return [Number(from), until ? Math.min(Number(until), size - 1) : size - 1];
  // A lone second number counts from the end: of 1000 bytes, `bytes=-300` gives 700 to 999.
  return until ? [Math.max(0, size - Number(until)), size - 1] : undefined;
}

/** Sends a file or the part of it that was asked for: a player can't seek without that. */
export function sendFile(req: IncomingMessage, res: ServerResponse, { type, bytes }: StoredFile, { neverChanges = false } = {}) {
  const keeping = neverChanges ? 'max-age=31536000, immutable' : 'no-cache';
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes', 'Cache-Control': keeping };
  const range = rangeOf(req.headers.range, bytes.length);
  if (!range) return void res.writeHead(200, { ...headers, 'Content-Length': bytes.length }).end(bytes);

  const [first, last] = range;
  // This catches a start at or past the end: of 1000 bytes, `bytes=1000-` gives 1000 to 999.
  // `bytes=-0` ends up here as well.
  if (first > last) return void res.writeHead(416, { 'Content-Range': `bytes */${bytes.length}` }).end();
  const part = bytes.subarray(first, last + 1);
  res.writeHead(206, { ...headers, 'Content-Length': part.length, 'Content-Range': `bytes ${first}-${last}/${bytes.length}` });
  res.end(part);
}
