/*
 * Tests rules that reach across the areas of the back end, mostly by calling one running server
 * that the tests share. Since its data is shared too, a test creates the file, OTP or child that
 * it is about. The PDF test works on bytes alone, and the one about sample people starts from
 * records of its own.
 */
import { readdirSync, readFileSync } from 'node:fs';
import dayjs from 'dayjs';
import { endpointBases } from '../src/core/endpoints';
import { buildConfig } from './config';
import type { Beneficiary } from './data/beneficiaries';
import { joinedAreas } from './folders';
import { NEW_PAGE, pdfOf } from './pdf';
import { markPeople, type Samples } from './samples';
import { backendForTests } from './testing';

const backend = backendForTests();

test('every endpoint that the app calls is answered', () => {
  // The paths are relative, so the tests have to run from the project's root. The lookbehind
  // leaves out test files, whose calls aren't the app's.
  const source = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => /(?<!\.test)\.tsx?$/.test(file))
    .map(file => readFileSync(`src/${file}`, 'utf8'));
  const named = (pattern: RegExp) => new Set(source.flatMap(text => [...text.matchAll(pattern)].map(([, key]) => key)));
  // Tables name their endpoints by key; the registration's forms go by the keys of public files that are never fetched.
  const [direct, quoted] = [named(/\bApi\.(\w+)/g), named(/'(\w+)'/g)];
  const called = [...endpointBases()]
    .filter(([key, base]) => direct.has(key) || (quoted.has(key) && base !== 'CDN_URL'))
    .map(([key]) => key);
  // Keys of one address share one handler.
  const addressOf: Record<string, string> = buildConfig(backend.origin()).api;
  const answered = Object.keys(joinedAreas('routes.ts')).map(key => addressOf[key]);
  // Guards the next line, which an empty list would pass: if the quoted keys were no longer found,
  // `called` couldn't be larger than `direct`.
  expect(called.length).toBeGreaterThan(direct.size);
  expect(called.filter(key => !answered.includes(addressOf[key]))).toEqual([]);
});

// Both ends of a range are included, so 0-3 gives four bytes, and -6 means the last six. An end
// past the file is cut to it, a start past it gets 416, and an unknown unit is ignored, with the
// whole file as the answer.
test.each([
  ['bytes=0-3', 206, /^%PDF$/],
  ['bytes=-6', 206, /^%%EOF\n$/],
  ['bytes=1-99999', 206, /^PDF[^]*EOF\n$/],
  ['bytes=99999-', 416, /^$/],
  ['lines=1-2', 200, /^%PDF[^]*EOF\n$/],
])('a public file asked for with "%s" is answered with %i', async (range, status, content) => {
  const answer = await fetch(`${backend.origin()}/learning/guide%20activity-1.pdf`, { headers: { range } });
  expect([answer.status, await answer.text()]).toEqual([status, expect.stringMatching(content)]);
});

test("a PDF's table points at its objects, whatever its lines hold", () => {
  // Latin-1 gives one character for each byte, so the table's byte offsets work as indexes into
  // the text.
  const text = pdfOf('Café (1)', ['नाम \\ )', NEW_PAGE, 'word '.repeat(700)]).bytes.toString('latin1');
  const table = text.slice(Number(/startxref\n(\d+)/.exec(text)![1]));
  const starts = [...table.matchAll(/(\d{10}) 00000 n/g)].map(([, at]) => text.slice(Number(at)).split('\n')[0]);
  expect(starts).toEqual([1, 2, 3, 4, 5, 6, 7, 8].map(number => `${number} 0 obj`));
  // Each of the three Devanagari code points turns into a question mark. The backslash and the
  // bracket are escaped, as they would otherwise change or end the PDF's string.
  expect(text).toContain('(??? \\\\ \\))');
});

test("a centre's file is given to its staff and their officers only", async () => {
  const worker = await backend.as('9000000001');
  const { presigned_url, key } = (await worker('GET_PRESIGNED_URL', { activity_name: 'rally', file_type: 'png' })).data;
  await fetch(presigned_url, { method: 'PUT', body: 'picture' });

  const readers = { 9000000001: 200, 9000000002: 404, 9000000003: 200, 9000000004: 200, 9000000005: 404 };
  for (const [reader, status] of Object.entries(readers)) {
    const ask = await backend.as(reader);
    for (const endpoint of ['PRESIGNED_DOWNLOAD_BASE64', 'DOWNLOAD_PRESIGNED_PROFILE'] as const) {
      expect([reader, (await ask(endpoint, { media_path: key })).status_code]).toEqual([reader, status]);
    }
  }
});

test('an OTP gets one answer, for its purpose, and only until the next one', async () => {
  const ask = await backend.as('9000000001');
  const mobile_number = '9000000001';
  const send = () => ask('FORGOT_MPIN', { mobile_number }).then(backend.otp);
  const verify = async (otp: string) => (await ask('FORGOT_MPIN_VERIFY', { mobile_number, otp })).status_code;

  const first = await send();
  let second = await send();
  // Two OTPs may happen to be equal; the first would then still be valid, and the 422 expected for
  // it below wouldn't come.
  while (second === first) second = await send();
  // Refused for the wrong purpose, yet not used up: the same OTP still works below.
  expect((await ask('OTP_VERIFY', { mobile_number, otp: second })).status_code).toBe(422);
  await backend.dev('rules', [{ key: 'FORGOT_MPIN_VERIFY', loseAnswer: true }]);
  // A lost answer must not use up the OTP either, so the next try with it gets 200 and only the
  // one after that 422.
  await expect(verify(second)).rejects.toThrow();
  expect([await verify(first), await verify(second), await verify(second)]).toEqual([422, 200, 422]);
});

test('who has left is in no list and keeps her id, and entries that waited for her are still taken', async () => {
  const [ask, neighbour] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const child = { name: 'Test Kumar', beneficiary_type: 'children_3y_6y', dob: '2022-01-01', mobile: '9876500000' };
  const { beneficiary_id: id } = (await ask('CREATE_BENEFICIARY', child)).data;
  await ask('DELETE_BENEFICIARY', { b_id: id });
  expect((await ask('CREATE_BENEFICIARY', child)).data.beneficiary_id).not.toBe(id);
  expect((await ask('AWC_DETAILS')).data).not.toContainEqual(expect.objectContaining({ id }));

  const attendance = { date: '2026-07-14', awc_beneficiary_zovorad: [{ id, amh_flag: 'A' }] };
  const meal = { data_entered_date: '2026-07-14', data: [{ beneficiary_id: id, hcm_provided: 1 }] };
  // The worker's two entries for the child who has left are accepted; the neighbour's is refused,
  // as the child wasn't at her centre.
  const replies = [ask('AWC_SET_DETAILS', attendance), ask('SET_HCM_THR5', meal), neighbour('AWC_SET_DETAILS', attendance)];
  expect((await Promise.all(replies)).map(reply => reply.status_code)).toEqual([200, 200, 404]);
});

test('two areas that want different things of one sample person are found out, and ours do not', async () => {
  const wanting = (title: string, fields: object): Samples => ({ title, people: [{ name: 'Asha', note: '', fields: () => fields }] });
  // `hb` differs and is reported; both want the same `lmp`, which is no collision.
  const areas = [wanting('One', { hb: 9, lmp: 'x' }), wanting('Two', { hb: 11, lmp: 'x' })];
  const people = [{ id: 1, awc_id: 1001, name: 'Asha' } as Beneficiary];
  expect(markPeople(people, areas, dayjs())).toEqual(['"One" and "Two" both set hb of Asha.']);
  expect((await backend.dev('samples')).collisions).toEqual([]);
});
