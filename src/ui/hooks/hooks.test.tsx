import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { useState, type ComponentType, type ReactNode } from 'react';
import { removeSession, writeSession, type UserSession } from '../../core/session';
import { contextState } from '../../core/store/contextStore';
import { addToastHost, endToast, showError, toastOfHost } from '../../core/toast';
import { hideApp } from '../../platform/appInFrontForTests';
import { FeatureOfScreen, useLoad, useSubmit, useTimedMessage, type SubmitOptions } from '.';

jest.mock('../../platform/appInFront', () => require('../../platform/appInFrontForTests'));
jest.mock('../../platform/keyValueStore', () => ({
  keyValueStore: { getItem: async () => null, setItem: async () => undefined, removeItem: async () => undefined },
}));

/** A screen that a test brings to the front and takes away. */
function screen() {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, listener: () => void) => (listeners.add(listener), () => listeners.delete(listener)),
  };
  return {
    wrapper: ({ children }: { children: ReactNode }) => <NavigationContext value={navigation as never}>{children}</NavigationContext>,
    show: (focused: boolean) =>
      act(() => {
        isFocused = focused;
        [...listeners].forEach(listener => listener());
      }),
  };
}

/** Requests that the test answers, in any order. */
function backEnd() {
  const open: { resolve: (data: unknown) => void; reject: (error: Error) => void }[] = [];
  return {
    ask: jest.fn(() => new Promise((resolve, reject) => open.push({ resolve, reject }))),
    answer: (request: number, data?: unknown) => act(async () => open[request].resolve(data)),
    refuse: (request: number, error: Error) => act(async () => open[request].reject(error)),
  };
}

/** A save that has sent nothing yet, as while its photo is being uploaded. Gives its end. */
function beginSave(wrapper?: ComponentType<{ children: ReactNode }>) {
  let end = () => {};
  const { result } = renderHook(() => useSubmit(() => new Promise<void>(resolve => (end = resolve)), { about: 'Photo' }), { wrapper });
  act(() => void result.current.submit());
  return () => act(async () => end());
}

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
beforeEach(() => jest.useFakeTimers());

test('a load drops an overtaken reply, keeps its data through a failure, and forgets the failure on success', async () => {
  const { wrapper, show } = screen();
  const { ask, answer, refuse } = backEnd();
  const { result } = renderHook(() => useLoad(ask), { wrapper });
  expect(result.current).toMatchObject({ data: undefined, isLoading: true });

  show(false);
  show(true);
  await answer(1, 'new');
  await answer(0, 'old');
  expect(result.current).toMatchObject({ data: 'new', isLoading: false });

  act(() => void result.current.reload());
  expect(result.current).toMatchObject({ isLoading: false, isBusy: true });
  await refuse(2, new Error('Down'));
  expect(result.current).toMatchObject({ data: 'new', fault: 'Down', isBusy: false });

  act(() => void result.current.reload());
  act(() => result.current.setData(held => `${held}, saved`));
  await answer(3, 'asked before');
  expect(result.current).toMatchObject({ data: 'asked before, saved', fault: undefined });
  act(() => void result.current.reload());
  await answer(4, []);
  expect(result.current).toMatchObject({ data: [] });
});

test('what was asked for during a save may lack it, and is asked for once more when that has ended', async () => {
  const endSave = beginSave();
  const { ask, answer } = backEnd();
  const { result } = renderHook(() => useLoad(ask));
  await answer(0, 'without it');
  expect(result.current).toMatchObject({ data: 'without it', isBusy: false, isCurrent: false });
  await endSave();
  expect(result.current).toMatchObject({ data: 'without it', isBusy: true, isCurrent: false });
  await answer(1, 'with it');
  expect(result.current).toMatchObject({ data: 'with it', isCurrent: true });
});

test("another feature's save, such as a photo that takes minutes, keeps nobody from adding; after each that ends it is asked for again", async () => {
  const [own, other] = [{}, {}];
  const of =
    (feature: object) =>
    ({ children }: { children: ReactNode }) => <FeatureOfScreen value={feature}>{children}</FeatureOfScreen>;
  const [endOther, endOwn] = [beginSave(of(other)), beginSave(of(own))];
  beginSave(of(other));
  const { ask, answer } = backEnd();
  const { result } = renderHook(() => useLoad(ask), { wrapper: of(own) });
  await answer(0, 'list');
  expect(result.current).toMatchObject({ isCurrent: false });
  await endOwn();
  await answer(1, 'list');
  expect(result.current).toMatchObject({ isCurrent: true });
  await endOther();
  expect(ask).toHaveBeenCalledTimes(3);
});

test('what the worker changes on the screen is not asked for again by the end of a save', async () => {
  const endSave = beginSave();
  const { ask, answer } = backEnd();
  const { result } = renderHook(() => useLoad(ask, { afterSaves: false }));
  await answer(0, 'list');
  act(() => result.current.setData(held => `${held}, ticked`));
  await endSave();
  expect(ask).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ data: 'list, ticked', isCurrent: true });
});

test('a load that fails behind another screen says so only on its own', async () => {
  const { wrapper, show } = screen();
  const { ask, refuse } = backEnd();
  const onFault = jest.fn();
  const { result } = renderHook(() => useLoad(ask, { on: 'mount', onFault }), { wrapper });
  show(false);
  await refuse(0, new Error('Down'));
  expect([result.current.fault, onFault.mock.calls]).toEqual(['Down', []]);
  show(true);
  act(() => void result.current.reload());
  await refuse(1, new Error('Down'));
  expect(onFault.mock.calls).toEqual([['Down', new Error('Down')]]);
});

test("a new key never shows the old one's data, and a reply after the guard time is still taken", async () => {
  const { ask, answer } = backEnd();
  const { result, rerender } = renderHook((key: string) => useLoad(ask, { key, guardMs: 10_000 }), { initialProps: 'May' });
  await answer(0, 'of May');
  rerender('June');
  expect(result.current).toMatchObject({ data: undefined, isLoading: true });

  await wait(10_000);
  expect(result.current).toMatchObject({ data: undefined, fault: undefined, isLoading: false, isCurrent: false });
  await answer(1, 'of June');
  expect(result.current).toMatchObject({ data: 'of June', isCurrent: true });
});

test('a save runs once however often it is pressed, and again only after a failure', async () => {
  const { ask, answer, refuse } = backEnd();
  const onFault = jest.fn();
  const { result } = renderHook(() => useSubmit(ask, { savesNothing: true, onFault }));
  const pressTwice = () => act(() => void [result.current.submit(), result.current.submit()]);

  pressTwice();
  await refuse(0, new TypeError('x is undefined'));
  expect(onFault.mock.calls).toEqual([['Something went wrong']]);
  pressTwice();
  await answer(1, false);
  pressTwice();
  await answer(2);
  pressTwice();
  expect(ask).toHaveBeenCalledTimes(3);
  expect(result.current).toMatchObject({ isSending: false, isDone: true });
});

test('a save knows what was entered just before its press, though nothing was drawn between', async () => {
  const { ask, refuse } = backEnd();
  const sent: string[] = [];
  const { result, unmount } = renderHook(() => {
    const [ticks, setTicks] = useState('');
    const save = useSubmit(() => (sent.push(ticks), ask()), { savesNothing: true });
    return { ...save, tick: (name: string) => setTicks(held => held + name) };
  });
  act(() => {
    result.current.tick('a');
    void result.current.submit();
  });
  // Nor has the failure been drawn when she presses again.
  await act(async () => {
    await refuse(0, new Error('Not now.'));
    await wait(0);
    result.current.tick('b');
    void result.current.submit();
  });
  await refuse(1, new Error('Not now.'));
  // The screen closes in the same go.
  act(() => {
    void result.current.submit();
    unmount();
  });
  expect(sent).toEqual(['a', 'ab', 'ab']);
});

type Told = SubmitOptions & { fails?: boolean };

type Place = 'in front' | 'covered' | 'closed' | 'closed sheet' | 'closed by a sign-out' | 'about another';

test.each<[string, Place, Told, string | undefined, string[], string[]]>([
  ['succeeds', 'in front', { about: 'Munni Devi' }, undefined, ['after'], []],
  ['succeeds', 'covered', { about: 'Munni Devi' }, 'Munni Devi: Data saved successfully', [], ['after']],
  ['succeeds', 'closed', { about: 'Munni Devi' }, 'Munni Devi: Data saved successfully', [], []],
  ['gives a number', 'closed', { about: 'Ticket', success: number => `No. ${number}` }, 'Ticket: No. 7', [], []],
  ['fails', 'covered', { about: 'Munni Devi', fails: true }, 'Munni Devi: Not now.', [], ['Not now.']],
  ['fails', 'closed sheet', { about: 'Munni Devi', fails: true }, 'Munni Devi: Not now.', [], []],
  ['succeeds', 'closed by a sign-out', { about: 'Munni Devi' }, undefined, [], []],
  ['fails', 'closed by a sign-out', { about: 'Munni Devi', fails: true }, undefined, [], []],
  ['fails, of somebody without a name,', 'covered', { about: undefined, fails: true }, 'Not now.', [], ['Not now.']],
  ['fails, but saves nothing,', 'covered', { savesNothing: true, fails: true }, undefined, [], ['Not now.']],
  ['succeeds', 'about another', { about: 'Munni Devi' }, 'Munni Devi: Data saved successfully', [], []],
  ['fails', 'about another', { about: 'Munni Devi', fails: true }, 'Munni Devi: Not now.', [], []],
  ['fails, but saves nothing,', 'about another', { savesNothing: true, fails: true }, undefined, [], []],
])('a save that %s with its screen %s: %j', async (_, place, { fails, ...told }, toast, then, back) => {
  endToast();
  const host = () => undefined;
  const removeHost = addToastHost(host);
  const { wrapper, show } = screen();
  await writeSession({ mobile_number: 9000000001 } as UserSession);
  const { ask, answer, refuse } = backEnd();
  const steps: string[] = [];
  const options = { ...told, after: () => void steps.push('after'), onFault: (fault: string) => void steps.push(fault) };
  const { result, rerender, unmount } = renderHook((key: number) => useSubmit(ask, { ...options, key }), { wrapper, initialProps: 1 });

  act(() => void result.current.submit());
  if (place === 'about another') {
    rerender(2);
    expect(result.current.isSending).toBe(false);
  }
  if (place === 'covered' || place === 'closed') show(false);
  if (place.startsWith('closed')) unmount();
  if (place === 'closed by a sign-out') await removeSession();
  await (fails ? refuse(0, new Error('Not now.')) : answer(0, 7));
  expect([toastOfHost(host)?.text, steps]).toEqual([toast, then]);
  if (place === 'covered') show(true);
  expect(steps).toEqual([...then, ...back]);
  removeHost();
});

test.each([
  ['comes', () => hideApp(), () => showError('Not now.')],
  ['stands', () => showError('Not now.'), () => hideApp()],
])('a toast that %s while another app is in front has its full time at the return', async (_, first, then) => {
  const host = () => undefined;
  const removeHost = addToastHost(host);
  first();
  then();
  await wait(60_000);
  hideApp(false);
  await wait(3999);
  expect(toastOfHost(host)?.text).toBe('Not now.');
  await wait(1);
  expect(toastOfHost(host)).toBeNull();
  removeHost();
});

test("a failure's toast goes with the next try", async () => {
  const { ask, answer, refuse } = backEnd();
  const host = () => undefined;
  const removeHost = addToastHost(host);
  const { result } = renderHook(() => useSubmit(ask, { savesNothing: true }));

  act(() => void result.current.submit());
  await refuse(0, new Error('Not now.'));
  expect(toastOfHost(host)).toMatchObject({ type: 'error' });
  act(() => void result.current.submit());
  await answer(1);
  expect(toastOfHost(host)).toBeNull();
  removeHost();
});

test.each([
  ['in front', 1, 1],
  ['covered', 0, 1],
  ['closed', 0, 0],
])(
  'with its screen %s the message box closes, and is followed %i times then, %i times once the worker is back',
  async (place, then, back) => {
    const { wrapper, show } = screen();
    const after = jest.fn();
    const { result, unmount } = renderHook(useTimedMessage, { wrapper });
    void result.current('Saved', { ms: 2000, after });
    if (place === 'covered') show(false);
    if (place === 'closed') unmount();

    await wait(1999);
    expect(contextState()).toMatchObject({ showAlert: true, messageToShow: 'Saved' });
    await wait(1);
    expect(contextState().showAlert).toBe(false);
    expect(after).toHaveBeenCalledTimes(then);
    show(true);
    expect(after).toHaveBeenCalledTimes(back);
  },
);
