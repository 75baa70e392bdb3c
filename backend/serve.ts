import { once } from 'node:events';
import { statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { parseArgs } from 'node:util';
import development from '../settings/development.json';
import { fileAt, sendFile } from './files';
import { createBackend } from './index';

/*
 * The exported app and the local back end on one origin: npx tsx backend/serve.ts --port 8081 --dist dist
 * Port 0 takes any that is free. The first line printed ends with the origin.
 */
const { values } = parseArgs({
  options: { port: { type: 'string', default: '8081' }, dist: { type: 'string', default: 'dist' } },
});

const isFile = (path: string) => statSync(path, { throwIfNoEntry: false })?.isFile() ?? false;

/** The export has its servers' address built in; on another port than the usual one, the app must learn that one. */
const moved = (script: string, origin: string) => script.replaceAll(development.hosts.mainApi, origin);

/** The export names a file after its content, so a browser may keep it, and a program even compiled, as a phone does. */
const isNamedAfterContent = (file: string) => /[.-][\da-f]{32}(@\dx)?\.\w+$/.test(file);

/** A file of the export; any other address is one of the app's own pages. */
function serveFile(req: IncomingMessage, res: ServerResponse, origin: string) {
  const path = normalize(decodeURIComponent(new URL(req.url!, origin).pathname));
  const wanted = join(values.dist, path);
  if (!isFile(wanted) && extname(path)) return res.writeHead(404).end();
  const file = isFile(wanted) ? wanted : join(values.dist, 'index.html');
  if (!isFile(file)) return res.writeHead(404).end('There is no exported app here: npx expo export -p web');

  const { type, bytes } = fileAt(file);
  const content = extname(file) === '.js' ? Buffer.from(moved(bytes.toString(), origin)) : bytes;
  sendFile(req, res, { type, bytes: content }, { neverChanges: isNamedAfterContent(file) });
}

async function serve() {
  const server = createServer();
  // On a connection that it has used before, a browser repeats a request without answer by itself; the app is to know.
  server.maxRequestsPerSocket = 1;
  await once(server.listen(Number(values.port)), 'listening');
  const origin = `http://localhost:${(server.address() as AddressInfo).port}`;

  const backend = await createBackend({ origin });
  server.on('request', (req, res) =>
    backend.handle(req, res, error => {
      if (!error) return serveFile(req, res, origin);
      console.error(error);
      res.writeHead(500).end();
    }),
  );
  console.log(`Velora Zovorad: ${origin}`);
}

void serve();
