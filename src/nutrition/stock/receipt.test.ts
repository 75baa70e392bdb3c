import * as fc from 'fast-check';
import { Api } from '../../core/request';
import { forgetSessionValues } from '../../core/store/sharedValue';
import { saveReceipt } from './receipt';

jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
const { postSealed }: { postSealed: jest.Mock } = jest.requireMock('../../core/request/calls');

const received_date = '2026-07-15';
const reply = (error: boolean, data: object) => ({ error, data, statusText: '', errors: null });
const outage = reply(true, { status_code: 899, message: 'Network is not reachable.' });

/** Three deliveries come on one day, two of them equal. */
const DELIVERED = { 20: 2, 30: 1 };
type Packets = keyof typeof DELIVERED;
const KINDS: Packets[] = [20, 30];

const turns = fc.nat(3);
const request = fc.record({ lost: fc.constantFrom('', '', 'on its way', 'answer'), there: turns, back: turns });
const press = fc.record({ packets: fc.constantFrom(...KINDS), isOpenedAnew: fc.boolean(), waits: fc.boolean(), pause: turns });

test('each delivery of a day is stored once, whatever gets lost and however often it is entered', async () => {
  let now = 0;
  jest.spyOn(Date, 'now').mockImplementation(() => (now += 1));
  const pass = async (count: number) => {
    for (let turn = 0; turn < count; turn += 1) await new Promise(setImmediate);
  };
  const property = fc.asyncProperty(fc.array(press), fc.infiniteStream(request), async (presses, requests) => {
    forgetSessionValues();
    const stored = { 20: 0, 30: 0 };
    let isLossy = true;
    postSealed.mockImplementation(async (url, { pw_rec_count: packets }: { pw_rec_count: Packets }) => {
      const { lost, there, back } = requests.next().value;
      await pass(there);
      if (isLossy && lost === 'on its way') return outage;
      if (url === Api.ADD_STOCK_RECEIVED) stored[packets] += 1;
      const data = KINDS.flatMap(pw_rec_count => Array(stored[pw_rec_count]).fill({ received_date, pw_rec_count }));
      await pass(back);
      return isLossy && lost ? outage : reply(false, { status_code: 200, data });
    });

    // She enters the second of two equal ones once she knows of the first.
    const known = { 20: 0, 30: 0 };
    const learn = (packets: Packets, count: number) => (known[packets] = Math.max(known[packets], count));
    let form = { delivery: '', openedAt: 0 };
    const enter = async (packets: Packets, isOpenedAnew = false) => {
      const before = known[packets];
      if (before === DELIVERED[packets]) return;
      const delivery = `${packets} ${before}`;
      if (isOpenedAnew || form.delivery !== delivery) form = { delivery, openedAt: Date.now() };
      await saveReceipt({ snp_type: 'thr', received_date, counts: { pw_rec_count: packets } }, form.openedAt).then(
        () => learn(packets, before + 1),
        // She is asked to look at the register.
        ({ message }) => /already/.test(message) && KINDS.forEach(kind => learn(kind, stored[kind])),
      );
    };

    const entered: Promise<void>[] = [];
    for (const { packets, isOpenedAnew, waits, pause } of presses) {
      entered.push(enter(packets, isOpenedAnew));
      await (waits ? entered.at(-1) : pass(pause));
    }
    await Promise.all(entered);
    isLossy = false;
    for (const packets of [...KINDS, ...KINDS, ...KINDS]) await enter(packets);
    expect(stored).toEqual(DELIVERED);
  });
  await fc.assert(property, { numRuns: 200, seed: 1 });
});
