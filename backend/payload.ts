/*
 * Translates between HTTP messages and the plain values that handlers work with. On the way in, a
 * request becomes a body and a form, and a request_data field is decrypted if there is one. On the
 * way out, the reply is put into an encrypted envelope. The endpoint's base picks the functions
 * for both directions, so a request and its reply must be handled with the same base.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { EndpointBase } from '../src/core/endpoints';
import { buildEnvelopes } from '../src/core/envelope';
import { refuse } from './area';
import type { Config } from './config';
import { readBody, sendJson } from './http';

const SUPERVISION: EndpointBase[] = ['SSAPI_URL', 'SSAPI_URLV3'];

export const isSupervision = (base: EndpointBase) => SUPERVISION.includes(base);

export interface ReplyParts {
  status_code: number;
  code: number;
  message: string;
  data?: unknown;
  errors?: unknown;
}

/**
 * Keeps the text fields only; uploaded files stay reachable through the form that open returns
 * beside the body.
 */
const textFieldsOf = (form: FormData) =>
  Object.fromEntries([...(form as unknown as Iterable<[string, unknown]>)].filter(([, value]) => typeof value === 'string'));

/** Opens what the app sends and seals what it gets, in the form that the endpoint's server speaks. */
export function payloads(config: Config) {
  const envelopes = buildEnvelopes(config);

  async function readFields(req: IncomingMessage): Promise<FormData> {
    const bytes = new Uint8Array(await readBody(req));
    const type = req.headers['content-type'] ?? '';
    // An empty body counts as an empty form, because JSON.parse would throw on it.
    if (bytes.length === 0) return new FormData();
    if (!type.startsWith('application/json')) {
      // Response does the parsing of the form. It needs the original content type, which carries
      // the boundary between the parts of a multipart body.
      return new Response(bytes, { headers: { 'Content-Type': type } }).formData() as Promise<any>;
    }
    // JSON is put into a form too, so open can look for request_data in the same way for both
    // kinds.
    const form = new FormData();
    for (const [name, value] of Object.entries(JSON.parse(Buffer.from(bytes).toString()))) form.set(name, String(value));
    return form;
  }

  return {
    async open(req: IncomingMessage, base: EndpointBase): Promise<{ body: any; form: FormData }> {
      if (req.method === 'GET') {
        // The host is only there because URL needs an absolute address; nothing but the query is
        // used.
        const query = new URL(req.url!, 'http://localhost').searchParams;
        return { body: Object.fromEntries(query), form: new FormData() };
      }
      // A failure in reading, decrypting or parsing ends as a 400 and not as an error of the
      // server.
      try {
        const form = await readFields(req);
        const sealed = form.get('request_data');
        const open = isSupervision(base) ? envelopes.ssnewdecrypt : envelopes.decrypt;
        return { body: sealed ? JSON.parse(open(String(sealed))) : textFieldsOf(form), form };
      } catch (cause) {
        throw refuse(400, `The request can't be read: ${(cause as Error).message}`);
      }
    },

    send(res: ServerResponse, base: EndpointBase, parts: ReplyParts, httpStatus = parts.status_code) {
      const supervision = isSupervision(base);
      // This is false for a success or another base, and spreading false adds nothing to the
      // reply.
      const failed = supervision && parts.status_code !== 200 && { error: { messages: parts.message } };
      // JSON.stringify leaves out undefined values, so data and errors are set to null to keep
      // both names in each reply.
      const text = JSON.stringify({ ...parts, data: parts.data ?? null, errors: parts.errors ?? null, ...failed });
      // The supervision server repeats a refusal beside the envelope, and its third version marks it.
      const beside = failed && { message: parts.message, ...(base === 'SSAPI_URLV3' && { isError: true }) };
      sendJson(res, httpStatus, { response_data: supervision ? envelopes.ssencrypt(text) : envelopes.encrypt(text), ...beside });
    },
  };
}
