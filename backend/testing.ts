import { spawn } from 'node:child_process';
import { createHash, randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { join } from 'node:path';
import type { EndpointKey } from '../src/core/endpoints';
import { endpointBases } from '../src/core/endpoints';
import { buildEnvelopes } from '../src/core/envelope';
import { buildConfig } from './config';
import { isSupervision } from './payload';

interface Answer {
  status: number;
  /** The opened reply; null when it came without envelope. */
  reply: any;
}

export interface Tokens {
  access_token: string;
  refresh_token: string;
  id_token: string;
}

/** A busy machine takes its time to start a back end. One that comes after the tests have given up would go on running. */
export const PATIENCE_MS = 300_000;

/** Starts the back end for a test, and speaks to it as the app does. */
export async function startBackend() {
  const server = spawn(process.execPath, ['--import', 'tsx', join(__dirname, 'serve.ts'), '--port', '0'], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const [origin] = /http\S+/.exec(String(await once(server.stdout, 'data')))!;
  const config = buildConfig(origin);
  const envelopes = buildEnvelopes(config);
  const issuer = config.KEYCLOAK_LOGIN_URL;

  const dev = async (name: string, body?: unknown) => {
    const init = body === undefined ? undefined : { method: 'POST', body: JSON.stringify(body) };
    return (await fetch(`${origin}/dev/${name}`, init)).json() as Promise<any>;
  };

  /**
   * The whole way of a browser, which keeps its cookies in `jar`: authorize, sign-in page, redirect with a code. Ends at
   * the page when it refuses.
   */
  async function authorize(mobileNumber: string, mpin: string, challenge: string, jar = new Map<string, string>()) {
    let form: string | undefined;
    let next = `${issuer}/auth?${new URLSearchParams({
      client_id: 'app-tracker',
      redirect_uri: `${origin}/oauth2redirect`,
      response_type: 'code',
      scope: 'openid profile',
      code_challenge: challenge,
      code_challenge_method: 'S256',
    })}`;
    while (!next.startsWith(`${origin}/oauth2redirect`)) {
      const answer = await fetch(next, {
        redirect: 'manual',
        method: form ? 'POST' : 'GET',
        body: form,
        headers: {
          cookie: [...jar].map(([name, value]) => `${name}=${value}`).join('; '),
          ...(form && { 'content-type': 'application/x-www-form-urlencoded' }),
        },
      });
      for (const cookie of answer.headers.getSetCookie()) {
        const [, name, value] = /^([^=]+)=([^;]*)/.exec(cookie)!;
        jar.set(name, value);
      }
      const location = answer.headers.get('location');
      if (!location && form) return answer.text();
      form = location ? undefined : `${new URLSearchParams({ username: mobileNumber, password: mpin })}`;
      next = location ? new URL(location, next).href : next;
    }
    return new URL(next);
  }

  async function tokenRequest(fields: Record<string, string>) {
    const credentials = Buffer.from(`app-tracker:${config.IDENTITY_CLIENT_SECRET}`).toString('base64');
    const answer = await fetch(`${issuer}/token`, {
      method: 'POST',
      headers: { authorization: `Basic ${credentials}`, 'content-type': 'application/x-www-form-urlencoded' },
      body: `${new URLSearchParams(fields)}`,
    });
    return answer.json() as Promise<any>;
  }

  return {
    origin,
    config,
    dev,
    authorize,

    async signIn(mobileNumber: string, mpin = '1234', jar?: Map<string, string>): Promise<Tokens> {
      const verifier = randomBytes(32).toString('base64url');
      const challenge = createHash('sha256').update(verifier).digest('base64url');
      const back = await authorize(mobileNumber, mpin, challenge, jar);
      if (typeof back === 'string') throw new Error('The sign-in was refused.');
      return tokenRequest({
        grant_type: 'authorization_code',
        code: back.searchParams.get('code')!,
        code_verifier: verifier,
        redirect_uri: `${origin}/oauth2redirect`,
      });
    },

    /** Posts to an endpoint in its own server's form; `plain` sends the fields without envelope. */
    async call(key: EndpointKey, body: object, token = '', { plain = false } = {}): Promise<Answer> {
      const supervision = isSupervision(endpointBases().get(key)!);
      const text = JSON.stringify(body);
      const form = new FormData();
      if (plain) for (const [name, value] of Object.entries(body)) form.set(name, `${value}`);
      else form.set('request_data', envelopes.encrypt(text));
      const answer = await fetch(config.api[key], {
        method: 'POST',
        headers: supervision ? { authorization: token, 'content-type': 'application/json' } : { authorization: `Bearer ${token}` },
        body: supervision ? JSON.stringify({ request_data: envelopes.ssencrypt(text) }) : form,
      });
      const received = await answer.text();
      if (!received.startsWith('{')) return { status: answer.status, reply: null };
      const sealed = JSON.parse(received).response_data;
      return {
        status: answer.status,
        reply: JSON.parse(supervision ? envelopes.ssnewdecrypt(sealed) : envelopes.decrypt(sealed)),
      };
    },

    async stop() {
      server.kill();
      await once(server, 'exit');
    },
  };
}

export type TestBackend = Awaited<ReturnType<typeof startBackend>>;

/** A back end for the tests of one file, as new before each, on the morning of 15 July 2026. */
export function backendForTests() {
  let running: TestBackend;
  beforeAll(async () => void (running = await startBackend()), PATIENCE_MS);
  afterAll(() => running.stop());
  beforeEach(async () => {
    await running.dev('reset', {});
    await running.dev('state', { now: '2026-07-15T10:00:00+05:30' });
  });

  return {
    origin: () => running.origin,
    dev: (name: string, body?: unknown) => running.dev(name, body),
    /** Signs in. What it gives asks an endpoint as that person, and gives the opened reply. */
    async as(mobileNumber: string) {
      const { access_token } = await running.signIn(mobileNumber);
      return async (key: EndpointKey, body: object = {}, how?: { plain: boolean }) =>
        (await running.call(key, body, access_token, how)).reply;
    },
    /** The newest code that hasn't been used. */
    otp: async (): Promise<string> => (await running.dev('otps')).at(-1).otp,
  };
}
