import { encrypt, ssencrypt } from '../config';
import { keyValueStore } from '../../platform/keyValueStore';
import { readSession, removeSession, writeSession, type UserSession } from '../session';
import { resetUser } from '../signOut';
import { contextState } from '../store/contextStore';
import { forgetSessionValues } from '../store/sharedValue';
import {
  Api,
  correctInTurn,
  dataOf,
  eachFormAdds,
  errorText,
  firstCounts,
  getOpened,
  isOutage,
  isSupervisionOutage,
  lastCounts,
  nextCorrects,
  noteSave,
  ONE_AT_MOST,
  postSave,
  postSealed,
  postSupervision,
  postSupervisionForBytes,
  saveInTurn,
  savesUnderWay,
} from '.';
import { aWhile } from '../../platform/waitForTests';

jest.mock('expo-constants', () => ({
  expoConfig: { extra: { settings: jest.requireActual('../../../settings/development.json') } },
}));
jest.mock('../../platform/appInfo', () => ({ appVersion: '7.1.0', ipAddress: async () => '' }));
jest.mock('../../platform/keyValueStore', () => {
  const entries = new Map<string, string>();
  return {
    keyValueStore: {
      getItem: async (key: string) => entries.get(key) ?? null,
      setItem: async (key: string, value: string) => void entries.set(key, value),
      removeItem: async (key: string) => void entries.delete(key),
    },
  };
});
jest.mock('../signOut', () => ({
  resetUser: jest.fn(async () => jest.requireActual('../session').removeSession()),
}));

type Answer = { status: number; body: unknown } | 'no answer';
const sealed = (status: number, reply: object): Answer => ({ status, body: { response_data: encrypt(JSON.stringify(reply)) } });
const good = sealed(200, { status_code: 200, data: 'good' });
const expired = sealed(401, { status_code: 401, code: 40100 });
const newTokens = (data: object): Answer => ({
  status: 200,
  body: { response_data: ssencrypt(JSON.stringify({ data })) },
});

/** Answers by address and token, and notes what was sent. */
let sent: { url: string; token: string }[];
function server(answer: (url: string, token: string) => Answer) {
  sent = [];
  globalThis.fetch = (async (url: string, { headers }: { headers: Record<string, string> }) => {
    const token = headers.Authorization;
    sent.push({ url, token });
    const reply = answer(url, token);
    if (reply === 'no answer') throw new TypeError('Network request failed');
    const text = typeof reply.body === 'string' ? reply.body : JSON.stringify(reply.body);
    return { status: reply.status, headers: new Headers(), text: async () => text, arrayBuffer: async () => Buffer.from(text) };
  }) as unknown as typeof fetch;
}

const session = { token: 'old', refreshToken: 'r1', idToken: 'i1', mobile_number: 9000000001 } as UserSession;
const ask = () => postSealed(Api.AWC_DETAILS, { awc_id: 1001 });
/** What the caller gets to hear in a moment. */
const heard = <Reply>(work: Promise<Reply>) => Promise.race([work, aWhile(20).then(() => 'nothing' as const)]);
const refreshes = () => sent.filter(({ url }) => url === Api.TOKEN_REFRESH_V2).length;

beforeEach(() => {
  forgetSessionValues();
  return writeSession(session);
});

test('requests that meet an expired token together share one refresh, and each is sent once more', async () => {
  server((url, token) => {
    if (url === Api.TOKEN_REFRESH_V2) return newTokens({ token: 'new' });
    return token === 'Bearer new' ? good : expired;
  });
  const replies = await Promise.all([ask(), ask(), ask()]);

  expect(replies.map(reply => reply.data.data)).toEqual(['good', 'good', 'good']);
  expect(refreshes()).toBe(1);
  expect(sent).toHaveLength(3 + 1 + 3);
  // A token that the reply lacks stays as it was.
  expect(await readSession()).toEqual({ ...session, token: 'new' });
});

const expiredThere: Answer = { status: 401, body: { response_data: ssencrypt('{"code":401}') } };

test.each<[string, Answer]>([
  ['in its envelope', expiredThere],
  ['without one', { status: 401, body: { message: 'jwt expired' } }],
])('what the supervision server refuses for an expired token, %s, is sent once more, a file’s request too', async (_, refusal) => {
  server((url, token) => {
    if (url === Api.TOKEN_REFRESH_V2) return newTokens({ token: 'new' });
    return token === 'new' ? { status: 200, body: 'good' } : refusal;
  });
  const replies = await Promise.all([postSupervision(Api.GET_CHECKLIST, {}), postSupervisionForBytes(Api.GET_RECORDING, {})]);
  expect(replies).toEqual([expect.objectContaining({ failed: false }), new TextEncoder().encode('good')]);
  expect([refreshes(), sent.length]).toEqual([1, 5]);
});

test.each<[string, Answer, object | 'nothing', number]>([
  ['gets no answer', 'no answer', { failed: true, status: 899 }, 1],
  ['is refused', { status: 401, body: {} }, 'nothing', 1],
  ['brings a token that is refused as well', newTokens({ token: 'new' }), { failed: true, status: 401 }, 2],
])('a supervision request whose token has expired, and whose refresh %s', async (_, refresh, expected, times) => {
  server(url => (url === Api.TOKEN_REFRESH_V2 ? refresh : expiredThere));
  const reply = await heard(postSupervision(Api.save_visit_data, {}));
  expect(reply).toEqual(expected === 'nothing' ? expected : expect.objectContaining(expected));
  expect(sent.filter(({ url }) => url === Api.save_visit_data)).toHaveLength(times);
});

test('a full phone works on with tokens that it can’t store, and drops them with the sign-out', async () => {
  const write = jest.spyOn(keyValueStore, 'setItem').mockRejectedValue(new Error('database or disk is full'));
  server((url, token) => {
    if (url === Api.TOKEN_REFRESH_V2) return newTokens({ token: 'new' });
    return token === 'Bearer new' ? good : expired;
  });
  expect([(await ask()).error, (await ask()).error, refreshes()]).toEqual([false, false, 1]);
  await resetUser().catch(() => undefined);
  expect(await readSession()).toBeNull();
  write.mockRestore();
});

test.each<[string, Answer, 'signed in' | 'signed out', number | undefined]>([
  ['gets no answer', 'no answer', 'signed in', 899],
  ['meets a broken gateway', { status: 502, body: '<html>' }, 'signed in', 899],
  ['meets a broken back end', { status: 500, body: {} }, 'signed in', 899],
  ['meets a captive portal', { status: 200, body: '<html>' }, 'signed in', 899],
  ['meets a proxy that lets nobody through', { status: 403, body: '<html>' }, 'signed in', 899],
  ['is refused', { status: 401, body: {} }, 'signed out', undefined],
  ['brings no token', newTokens({}), 'signed out', undefined],
])('a refresh that %s', async (_, refresh, state, status) => {
  server(url => (url === Api.TOKEN_REFRESH_V2 ? refresh : expired));
  const reply = await heard(ask());

  expect(reply === 'nothing' ? undefined : reply.data.status_code).toBe(status);
  expect((await readSession()) ? 'signed in' : 'signed out').toBe(state);
});

test.each<[string, Answer, 'signed in' | 'signed out']>([
  ['with another code', sealed(401, { status_code: 401, code: 40101 }), 'signed in'],
  ['without an envelope', { status: 401, body: {} }, 'signed out'],
])('a 401 %s leaves the worker %s', async (_, answer, state) => {
  server(() => answer);
  expect(await heard(ask())).toEqual(state === 'signed in' ? expect.objectContaining({ error: true }) : 'nothing');
  expect((await readSession()) ? 'signed in' : 'signed out').toBe(state);
  expect(refreshes()).toBe(0);
});

test.each<[string, string, Answer]>([
  ['an expired token', Api.AWC_DETAILS, expired],
  ['a refused token', Api.AWC_DETAILS, { status: 401, body: {} }],
  ['a refused refresh', Api.TOKEN_REFRESH_V2, { status: 401, body: {} }],
])('%s of an ended session doesn’t concern the same worker’s next one', async (_, late, answer) => {
  const next = { ...session, token: 'next', signInId: 'next' };
  server(url => {
    if (url !== late) return expired;
    void writeSession(next);
    return answer;
  });
  expect(await heard(ask())).toBe('nothing');
  expect(await readSession()).toEqual(next);
  expect(sent.map(({ token }) => token)).not.toContain('Bearer next');
});

test('a 401 to a request without a session begins no sign-out', async () => {
  await removeSession();
  jest.mocked(resetUser).mockClear();
  server(() => ({ status: 401, body: {} }));
  expect((await getOpened(Api.LANG_TRANSLATIONS, { mode: 'openapi' })).error).toBe(true);
  expect(resetUser).not.toHaveBeenCalled();
});

test.each<[string, number, number | undefined, string]>([
  ['a captive portal', 200, 899, 'Network is not reachable.'],
  ['a proxy that finds nothing', 404, undefined, 'Something went wrong'],
  ['a broken gateway', 502, undefined, 'Something went wrong'],
])('the page of %s is told as a failure, and never passes for an answer', async (_, httpStatus, status, text) => {
  server(() => ({ status: httpStatus, body: '<html>' }));
  const reply = await ask();
  expect([reply.error, reply.data.status_code, errorText(reply)]).toEqual([true, status, text]);
  const ofSupervision = await postSupervision(Api.GET_CHECKLIST, {});
  expect(ofSupervision).toMatchObject({ status: status ?? 0, message: text });
  expect([isOutage(reply), isSupervisionOutage(ofSupervision)]).toEqual([true, true]);
});

test('a refusal without a message still has a text', async () => {
  server(() => sealed(500, { status_code: 500, message: '', errors: { name: { message: '' } } }));
  expect(errorText(await ask())).toBe('Something went wrong');
});

test('a back end that demands a newer app raises the update, and the caller hears nothing', async () => {
  server(() => sealed(422, { status_code: 422, code: 30068 }));
  expect(await heard(ask())).toBe('nothing');
  expect(contextState().isForceUpdate).toBe(true);
});

test.each<[string, Parameters<typeof postSealed>[2], Answer, unknown]>([
  ['a reply', {}, good, 'nothing'],
  ['a failure', {}, 'no answer', 'nothing'],
  ['what marks a stored record', { outlivesSession: true }, good, expect.objectContaining({ error: false })],
  ['what anybody may ask', { mode: 'openapi' }, good, expect.objectContaining({ error: false })],
])('after the next worker has signed in, the last one hears of %s', async (_, options, answer, expected) => {
  server(() => {
    void writeSession({ ...session, signInId: 'next' });
    return answer;
  });
  expect(await heard(postSealed(Api.AWC_DETAILS, {}, options))).toEqual(expected);
});

test.each([
  ['before a request', 899],
  ['after its reply', 200],
])('a session that the phone fails to read %s is no sign-out', async (_, status) => {
  const read = jest.spyOn(keyValueStore, 'getItem');
  const fail = () => void read.mockRejectedValue(new Error('Busy'));
  server(() => (fail(), good));
  if (status === 899) fail();
  expect(await heard(ask())).toMatchObject({ data: { status_code: status } });
  read.mockRestore();
});

test('a request for a stored record ends also when nobody is there to send it', async () => {
  await removeSession();
  await expect(postSealed(Api.AWC_DETAILS, {}, { outlivesSession: true })).rejects.toThrow();
});

test('without any answer both back ends are told as out of reach', async () => {
  server(() => 'no answer');
  expect(await ask()).toMatchObject({ error: true, data: { code: 30024, status_code: 899, message: 'Network is not reachable.' } });
  expect(await postSupervision(Api.GET_CHECKLIST, {})).toMatchObject({ failed: true, status: 899, message: 'Network is not reachable.' });
  expect(sent[1].token).toBe('old');
});

test('a file whose reply breaks off is no file', async () => {
  const headers = new Headers({ 'Content-Length': '1000' });
  globalThis.fetch = async () => ({ status: 200, headers, arrayBuffer: async () => new ArrayBuffer(999) }) as Response;
  await expect(postSupervisionForBytes(Api.GET_RECORDING, {})).rejects.toThrow('Network is not reachable.');
});

test.each<[string, object, boolean]>([
  ['a status', { status_code: 422 }, false],
  ['a code alone', { code: 40105 }, false],
  ['neither', {}, true],
  ['the status of a breakdown', { status_code: 500 }, true],
])('a failure that names %s is an outage: %s', async (_, reply, expected) => {
  server(() => sealed(200, reply));
  expect(isOutage(await ask())).toBe(expected);
});

test.each<[string, Answer, object]>([
  ['created', { status: 201, body: { response_data: ssencrypt('{}') } }, { failed: false }],
  ['with nothing to say', { status: 200, body: '' }, { failed: false }],
  ['bare', { status: 200, body: { data: 7 } }, { failed: false, data: 7 }],
  [
    'a failure inside',
    { status: 200, body: { response_data: ssencrypt('{"status_code":500,"message":"Late"}') } },
    { failed: true, message: 'Late' },
  ],
  ['a bare refusal', { status: 403, body: { message: 'Too far away' } }, { failed: true, status: 403, message: 'Too far away' }],
])('a supervision reply that is %s', async (_, answer, expected) => {
  server(() => answer);
  expect(await postSupervision(Api.save_visit_data, {})).toMatchObject(expected);
});

test.each<[string, Answer, boolean]>([
  ['nothing', sealed(200, { data: [] }), false],
  ['nothing, and is refused', sealed(403, { message: 'Not yours' }), true],
  ['its success by a code', sealed(200, { code: 20001 }), false],
  ['its failure', sealed(200, { status_code: 500 }), true],
])('a reply that the HTTP status tells of, and that says %s inside', async (_, answer, error) => {
  server(() => answer);
  expect((await postSealed(Api.SS_NON_UID_PENDINGLIST, {}, { toldByHttp: true })).error).toBe(error);
});

test('what follows a save finds it ended', async () => {
  const work = Promise.resolve();
  noteSave(work);
  await work;
  expect(savesUnderWay()).toBeUndefined();
});

test('who waits for a save without an end does so for a quarter of an hour', async () => {
  jest.useFakeTimers();
  noteSave(new Promise(() => undefined));
  const ended = jest.fn();
  void savesUnderWay()?.then(ended);
  await jest.advanceTimersByTimeAsync(899_999);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalled();
  expect(savesUnderWay()).toBeUndefined();
  jest.useRealTimers();
});

describe('a save whose answer is lost', () => {
  afterEach(() => void jest.useRealTimers());

  const refused = sealed(422, { status_code: 422, message: 'Saved already' });
  // What the back end answers at each try, and whether the record is found at each look.
  test.each<[string, Answer[], (boolean | number | 'no end')[], boolean[]]>([
    ['is found at once', ['no answer'], [true], [true]],
    ['has not arrived, and goes again', ['no answer', good], [false, false], [false, true]],
    ['is found at the next press', ['no answer'], [false, true], [false, true]],
    ['has arrived after both looks, and its repeat is refused', ['no answer', refused], [false, false, true], [false, true]],
    ['is refused for another reason', ['no answer', refused], [false, false, false], [false, false]],
    ['goes no second time before a look has succeeded', ['no answer'], [899, 899, true], [false, false, true]],
    ['goes no second time while a look has no end', ['no answer'], ['no end', 'no end', true], [false, false, true]],
    ['goes again when the back end has nothing to show', ['no answer', good], [404, 404], [false, true]],
    ['is looked for no more once it has arrived', ['no answer', good, good], [false, false], [false, true, true]],
  ])('%s', async (name, answers, looks, successes) => {
    jest.useFakeTimers();
    const [replies, found] = [[...answers], [...looks]];
    server(() => replies.shift()!);
    const lookUp = async () => {
      const answer = found.shift();
      if (typeof answer === 'boolean') return answer;
      if (answer === 'no end') return new Promise<never>(() => undefined);
      return dataOf({ error: true, data: { status_code: answer }, statusText: '', errors: null });
    };
    const press = async (time: string) => !(await postSave(Api.HOMEVISIT_DUE_SAVE, { name, time, update_b_uniqueid: time }, lookUp)).error;
    const outcomes = [];
    for (const time of successes.map((_, press) => `10:0${press}`)) {
      const outcome = press(time);
      await jest.advanceTimersByTimeAsync(100_000);
      expect(savesUnderWay()).toBeUndefined();
      outcomes.push(await outcome);
    }
    expect([outcomes, replies, found]).toEqual([successes, [], []]);
  });

  // The first try, with 5, gets no answer and can't be looked up; then she corrects it to 6.
  const [ADD, CHANGE] = [Api.SAKHI_CLUB_SAVE, Api.SAKHI_CLUB_UPDATE];
  test.each<[string, { hasArrived: boolean; correction?: string; secondForm?: string }, string[]]>([
    ['replaces what has arrived', { hasArrived: true, correction: CHANGE }, [ADD, CHANGE]],
    ['is held back where nothing can replace that', { hasArrived: true }, [ADD]],
    ['goes as it is when nothing has arrived', { hasArrived: false, correction: CHANGE }, [ADD, ADD]],
    ['is another record in another form', { hasArrived: true, correction: CHANGE, secondForm: 'b' }, [ADD, ADD]],
  ])('and that is corrected %s', async (_, { hasArrived, correction, secondForm = 'a' }, urls) => {
    let stored: number | undefined;
    const press = (count: number, record: string) =>
      postSave(
        ADD,
        { count },
        async () => stored === count && { count },
        nextCorrects(record, () => (correction ? { url: correction, payload: { count } } : undefined), ONE_AT_MOST),
      );
    server(() => (sent.length === 1 ? 'no answer' : good));
    await press(5, 'a');
    if (hasArrived) stored = 5;
    expect((await press(6, secondForm)).error).toBe(urls.length === 1);
    expect(sent.map(({ url }) => url)).toEqual(urls);
  });
});

describe('a save that is entered again while the first is under way', () => {
  const [ADD, CHANGE] = [Api.SAKHI_CLUB_SAVE, Api.SAKHI_CLUB_UPDATE];
  const answers = { accepts: good, refuses: sealed(422, { status_code: 422 }), 'gives no answer': 'no answer' } as const;
  // What the back end does with each save, the counts that are pressed together, and what has reached it in the end.
  test.each<[string, (keyof typeof answers)[], number[][], { correction?: string }, string[], number | undefined]>([
    ['joins it', [], [[5, 5]], {}, [ADD], 5],
    ['corrects it', [], [[5, 6]], { correction: CHANGE }, [ADD, CHANGE], 6],
    ['and back again ends as entered', [], [[5, 6, 5]], { correction: CHANGE }, [ADD, CHANGE, CHANGE], 5],
    ['is held back where nothing can correct it', [], [[5, 6]], {}, [ADD], 5],
    ['takes its place after a refusal', ['refuses'], [[5, 6]], {}, [ADD, ADD], 6],
    ['takes its place when it never arrived', ['gives no answer'], [[5, 6]], {}, [ADD, ADD], 6],
    [
      'and never arrives leaves it to the next one',
      ['accepts', 'gives no answer'],
      [[5, 6], [7]],
      { correction: CHANGE },
      [ADD, CHANGE, CHANGE],
      7,
    ],
  ])('%s', async (_, given, presses, { correction }, urls, expected) => {
    let stored: number | undefined;
    const save = (count: number) =>
      postSave(
        ADD,
        { members: count },
        async () => stored === count && { count },
        nextCorrects('club', () => (correction ? { url: correction, payload: { members: count } } : undefined), ONE_AT_MOST),
      );
    // Each record that is accepted is the one that was sent.
    const entered = presses.flat().filter((count, place, counts) => count !== counts[place - 1]);
    server(() => {
      const answer = answers[given[sent.length - 1] ?? 'accepts'];
      if (answer === good) stored = entered[sent.length - 1];
      return answer;
    });
    for (const together of presses) await Promise.all(together.map(save));
    expect([sent.map(({ url }) => url), stored]).toEqual([urls, expected]);
  });

  test('joins one that has ended only from a form that was opened before', async () => {
    server(() => good);
    const save = (openedAt: number) => postSave(ADD, { note: 'The same' }, undefined, eachFormAdds(openedAt));
    const opened = Date.now() - 1;
    await save(opened);
    await save(opened);
    expect(sent).toHaveLength(1);
    // The form is emptied as soon as the save has ended.
    await save(Date.now());
    expect(sent).toHaveLength(2);
    expect(savesUnderWay()).toBeUndefined();
  });

  test('is held back once where nothing can correct it, and adds to the first at the next press', async () => {
    server(() => good);
    const openedAt = Date.now() - 1;
    const save = async (packets: number) =>
      !(await postSave(ADD, { packets }, async () => packets === 20, firstCounts('stock', openedAt))).error;
    expect([await save(20), await save(30), await save(30)]).toEqual([true, false, true]);
    expect(sent).toHaveLength(2);
  });

  test('is held back once, and no longer, when the first was counted a second time in vain', async () => {
    server(() => (sent.length === 1 ? 'no answer' : good));
    const openedAt = Date.now() - 1;
    const noAnswer = Object.assign(new Error('No answer'), { isOutage: true });
    const save = async (cartons: number, count: Promise<() => Promise<boolean>>) =>
      !(await postSave(ADD, { cartons }, count, firstCounts('cartons', openedAt))).error;
    const outcomes = [
      await save(20, Promise.resolve(jest.fn(async () => true).mockRejectedValueOnce(noAnswer))),
      await save(20, Promise.reject(noAnswer)),
      await save(
        30,
        Promise.resolve(async () => false),
      ),
      await save(
        30,
        Promise.resolve(async () => false),
      ),
    ];
    expect([outcomes, sent.length]).toEqual([[false, true, false, true], 2]);
  });

  test.each([
    ['is being held back', false],
    ['has been held back', true],
  ])('finds that it has arrived, while another one %s for it', async (_, isTold) => {
    server(() => (sent.length === 1 ? 'no answer' : good));
    const look = jest.fn(async (tins: number) => tins === 20).mockRejectedValueOnce(new Error());
    const save = async (tins: number) => !(await postSave(ADD, { tins }, () => look(tins), firstCounts('tins', ONE_AT_MOST))).error;
    const first = await save(20);
    const other = save(30);
    if (isTold) await other;
    expect([first, await save(20), await other]).toEqual([false, true, false]);
    expect(sent).toHaveLength(1);
  });

  test.each([
    ['sacks', 'a look-up has failed'],
    ['boxes', 'a third one was held back for it'],
    ['crates', 'it is being sent again'],
  ])('is another one, though equal, in a form that was opened after the first had been accepted: %s, when %s', async (record, since) => {
    server(() => good);
    const look = jest.fn(async (count: number) => count === 20);
    if (since === 'a look-up has failed') look.mockRejectedValueOnce(Object.assign(new Error('No answer'), { isOutage: true }));
    const save = async (count: number, openedAt: number) =>
      !(await postSave(ADD, { [record]: count }, () => look(count), firstCounts(record, openedAt))).error;
    const opened = Date.now() - 1;
    const first = await save(20, opened);
    const openedLater = Date.now();
    await aWhile();
    const other = save(30, opened);
    if (since === 'it is being sent again') void save(20, opened);
    else await other;
    expect([first, await save(20, openedLater), await other]).toEqual([true, true, false]);
    expect(sent).toHaveLength(2);
  });

  test('is known by what was entered where the look-up only tells that one has arrived', async () => {
    let hasMoved = false;
    server(() => {
      hasMoved = true;
      return good;
    });
    const move = async (child: string, transaction_id: number) => {
      const options = firstCounts('mother', ONE_AT_MOST, { child });
      return !(await postSave(ADD, { child, transaction_id }, async () => hasMoved, options)).error;
    };
    expect(await Promise.all([move('Lav', 1), move('Lav', 2), move('Kush', 3)])).toEqual([true, true, false]);
    expect(sent).toHaveLength(1);
  });

  test('joins none that a success has refused', async () => {
    server(() => good);
    const openedAt = Date.now() - 1;
    const save = () => postSave(ADD, { note: 'Refused' }, undefined, { ...eachFormAdds(openedAt), isAccepted: () => false });
    await save();
    await save();
    expect(sent).toHaveLength(2);
  });
});

test('a correction sends back the newest record, also when another save begins while that is being asked for', async () => {
  const stored = { name: 'Asha', mobile: '9876510010' };
  server(() => {
    stored.mobile = '9876510011';
    return good;
  });
  const ask = jest.fn(async () => {
    const found = { ...stored };
    if (ask.mock.calls.length === 1) void postSave(Api.UPDATE_BENEFICIARY, { mobile: '9876510011' });
    return found;
  });
  const correct = async (newest: typeof stored) => ({ ...newest, name: 'Asha Devi' });
  expect(await correctInTurn('12', ask, correct)).toEqual({ name: 'Asha Devi', mobile: '9876510011' });
});

test('a correction that waits for another save keeps a field that is saved meanwhile', async () => {
  const stored = { name: 'Asha', mobile: '10' };
  server(() => good);
  const save = async (fields: object, arrives: Promise<unknown>) => {
    const reply = await postSave(
      Api.UPDATE_BENEFICIARY,
      fields,
      arrives.then(() => undefined),
      lastCounts('Asha'),
    );
    Object.assign(stored, fields);
    return reply;
  };
  const takes = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
  const first = save({}, takes(5));
  const correction = correctInTurn(
    'Asha',
    async () => ({ ...stored }),
    newest => save({ ...newest, name: 'Asha Devi' }, takes(1)),
  );
  await Promise.all([first, correction, takes(1).then(() => save({ mobile: '11' }, takes(40)))]);
  expect(stored).toEqual({ name: 'Asha Devi', mobile: '11' });
});

test("a correction waits for her own photo, and not for another woman's", async () => {
  server(() => good);
  let end = () => {};
  const taken = new Promise<undefined>(resolve => (end = () => resolve(undefined)));
  // The last is of a child who isn't registered yet.
  for (const about of ['12', '14', '']) void postSave(Api.CHILD_PHOTO_SAVE, { about }, taken, { about });
  const correct = (about: string) =>
    correctInTurn(
      about,
      async () => 'newest',
      async data => data,
    );
  const hers = correct('12');
  // What she corrects after it mustn't arrive first.
  const next = saveInTurn('12', async () => 'next');
  expect(await heard(correct('13'))).toBe('newest');
  expect([await heard(hers), await heard(next)]).toEqual(['nothing', 'nothing']);
  end();
  expect(await Promise.all([hers, next])).toEqual(['newest', 'next']);
});
