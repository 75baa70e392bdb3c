import { cbc } from '@noble/ciphers/aes.js';
import { hmac } from '@noble/hashes/hmac.js';
import { md5 } from '@noble/hashes/legacy.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, concatBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { fromBase64, toBase64, writeBase64 } from './base64';

/** Strict: text that isn't UTF-8 was opened with another key, and must not pass as a payload. */
const fromUtf8 = (bytes: Uint8Array) => new TextDecoder('utf-8', { fatal: true }).decode(bytes);

/** Writes at the start of `room`, and gives that piece of it. */
const writeUtf8 = (text: string, room: Uint8Array) => room.subarray(0, new TextEncoder().encodeInto(text, room).written);

/** Held weakly: after a video it is large. */
let spare: WeakRef<Uint8Array> | undefined;

/** Good until the next call. Fresh memory for each step of a large payload would cost more than its cipher. */
function borrowRoom(size: number): Uint8Array {
  const room = spare?.deref();
  if (room && room.length >= size) return room;
  const larger = new Uint8Array(size);
  spare = new WeakRef(larger);
  return larger;
}

/** More than an envelope holds beside its value. */
const FRAME_BYTES = 128;

const SALTED = utf8ToBytes('Salted__');

/**
 * The envelope of the main back ends: Base64 of {iv, value, mac}. The partners write the mac but don't rely on it,
 * so it isn't read here either.
 */
function sealEnvelope(text: string, key: Uint8Array): string {
  const ivBytes = randomBytes(16);
  const iv = toBase64(ivBytes);
  const enciphered = cbc(key, ivBytes).encrypt(writeUtf8(text, borrowRoom(3 * text.length)));

  const room = borrowRoom(2 * enciphered.length + FRAME_BYTES);
  const start = writeUtf8(`{"iv":"${iv}","value":"`, room);
  const value = writeBase64(enciphered, room.subarray(start.length));
  const mac = bytesToHex(hmac.create(sha256, key).update(utf8ToBytes(iv)).update(value).digest());
  const end = writeUtf8(`","mac":"${mac}"}`, room.subarray(start.length + value.length));
  return toBase64(room.subarray(0, start.length + value.length + end.length));
}

function openEnvelope(envelope: string, key: Uint8Array): string {
  const { iv, value } = JSON.parse(atob(envelope));
  return fromUtf8(cbc(key, fromBase64(iv)).decrypt(fromBase64(value)));
}

/** OpenSSL's EVP_BytesToKey with MD5 and one iteration: 32 bytes of key, then 16 of IV. */
function deriveKeyAndIv(passphrase: Uint8Array, salt: Uint8Array) {
  let block = new Uint8Array();
  let stream = new Uint8Array();
  while (stream.length < 48) {
    block = md5(concatBytes(block, passphrase, salt));
    stream = concatBytes(stream, block);
  }
  return { key: stream.slice(0, 32), iv: stream.slice(32, 48) };
}

/** The supervision back end's form: OpenSSL's salted format. */
function sealSalted(text: string, passphrase: Uint8Array): string {
  const salt = randomBytes(8);
  const { key, iv } = deriveKeyAndIv(passphrase, salt);
  return toBase64(concatBytes(SALTED, salt, cbc(key, iv).encrypt(utf8ToBytes(text))));
}

function openSalted(sealed: string, passphrase: Uint8Array): string {
  const bytes = fromBase64(sealed);
  const salt = bytes.subarray(SALTED.length, SALTED.length + 8);
  const { key, iv } = deriveKeyAndIv(passphrase, salt);
  return fromUtf8(cbc(key, iv).decrypt(bytes.subarray(SALTED.length + 8)));
}

/** What a back end writes inside its envelope. */
export interface DecodedReply<Data = any> {
  status_code?: number | string;
  code?: number | string;
  message?: string;
  statusText?: string;
  data?: Data;
  errors?: any;
}

/** The status of a request that got no answer. */
export const NetworkErrorCode = 899;

/** No server of ours sends one: it comes from a proxy or a captive portal. */
export const isPage = (body: unknown): boolean => typeof body === 'string' && body.trimStart().startsWith('<');

export interface FilteredResponse<Data = any> {
  error: boolean;
  data: DecodedReply<Data>;
  statusText: string;
  errors: any;
}

function filter(reply: { body?: any }, open: (sealed: string) => string): FilteredResponse {
  const body = reply.body ?? {};
  const decoded = JSON.parse(body.response_data ? open(body.response_data) : body);
  return {
    error: Number(decoded.status_code) !== 200,
    data: decoded,
    statusText: decoded.statusText ?? '',
    errors: decoded.errors ?? null,
  };
}

export function buildEnvelopes(keys: { VELORA_CY_SET: string; SSVELORA_CY_SET: string }) {
  const mainKey = utf8ToBytes(keys.VELORA_CY_SET);
  const supervisionKey = utf8ToBytes(keys.SSVELORA_CY_SET);
  const decrypt = (envelope: string) => openEnvelope(envelope, mainKey);
  const ssdecrypt = (envelope: string) => openEnvelope(envelope, supervisionKey);

  return {
    encrypt: (text: string) => sealEnvelope(text, mainKey),
    decrypt,
    filterResponse: (reply: { body?: any }) => filter(reply, decrypt),
    ssencrypt: (text: string) => sealSalted(text, supervisionKey),
    ssnewdecrypt: (sealed: string) => openSalted(sealed, supervisionKey),
    // The main back end's envelope under the supervision key. Nothing that the app asks for comes so at present.
    ssdecrypt,
    ssfilterResponse: (reply: { body?: any }) => filter(reply, ssdecrypt),
  };
}

export function md5Encrypt(text: string | null | undefined): string {
  return text ? bytesToHex(md5(utf8ToBytes(text))) : '';
}

/** Packs a face vector the way the face service reads it: a serialised text with its length in front. */
export function serializeBase64(list: number[]): string {
  const json = JSON.stringify(list);
  return toBase64(utf8ToBytes(`s:${json.length}:${json};`));
}
