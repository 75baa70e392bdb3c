import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { faultText, isSavingIn, nextSaveEnd } from '../../core/request';
import { useIsInFront, useScreenShown } from '../screenShown';
import { FeatureOfScreen, useCounted } from './atWork';
import { useOnReconnect } from './connection';
import { useFailure } from './failures';

interface LoadOptions<Data> {
  /** What is asked for, as plain data (a month, an id). A new key asks again, and the old key's data is not shown. */
  key?: unknown;
  /** How it stands there, as far as the phone knows. A new one asks again as well, and what is shown stays meanwhile. */
  version?: unknown;
  /** False sends nothing and shows no spinner: for a screen that lacks what it would ask about. */
  enabled?: boolean;
  /**
   * "mount" doesn't ask again when the screen returns to the front, and "change" only for a new key or version, or after a
   * failure.
   */
  on?: 'focus' | 'mount' | 'change';
  /**
   * False doesn't ask once more after a save that was under way: for what begins something, such as an OTP, and for what
   * the worker changes on the screen.
   */
  afterSaves?: boolean;
  /** Names the part of its feature that it shows, where saves in the others change nothing of that. */
  part?: string;
  /**
   * Whether something of what is shown can be pressed only while it `isCurrent`. The screen then says that it is at work until
   * it is.
   */
  needsCurrent?: (shown: Data) => boolean | undefined;
  /** Asks again when the phone gets its network back. */
  onReconnect?: boolean;
  /** The spinner ends after this time; a late reply is still taken. */
  guardMs?: number;
  /** Hears that this time has run out. */
  onLate?: () => void;
  /** Hears nothing of a reply that was overtaken, or that came after the screen was closed. */
  onLoaded?: (data: Data) => void;
  /** As little, and nothing while another screen is in front: the notice at the foot waits for her return. */
  onFault?: (fault: string, error: unknown) => void;
  /** No notice of a failure at the screen's foot: the screen does without this, or shows the failure itself. */
  quiet?: boolean;
}

export interface Load<Data> {
  /** Undefined until a request has succeeded; a failed reload keeps it. */
  data: Data | undefined;
  /** The text of the last request's failure, until one succeeds. */
  fault: string | undefined;
  /** A request is under way and there is nothing to show yet. */
  isLoading: boolean;
  /** A request is under way, with or without something to show. */
  isBusy: boolean;
  /**
   * What is shown was asked for since the screen came to the front, and after the last save of its own feature, or `part`, had
   * ended: what it lacks isn't there, and may be added. Another feature's photo may be on its way for minutes.
   */
  isCurrent: boolean;
  /** Resolves when that request has ended, whichever way. */
  reload: () => Promise<void>;
  /** Changes what is shown without asking, as after a save. It holds against an answer that was asked for before. */
  setData: (change: (held: Data | undefined) => Data) => void;
}

interface Held<Data> {
  key: string | undefined;
  data?: Data;
  fault?: string;
  isBusy: boolean;
  /** A newer answer is on its way, or is asked for when the save that was under way has ended. */
  isOld?: boolean;
}

/**
 * Asks each time the screen comes to the front, and once more after a save that was under way then. `load` tells a failure
 * by rejecting with its text, which then stands at the screen's foot with a way to try again.
 */
export function useLoad<Data>(load: () => Promise<Data>, options: LoadOptions<Data> = {}): Load<Data> {
  const { enabled = true, on = 'focus', afterSaves = true, onReconnect = false, quiet } = options;
  const { needsCurrent, guardMs, onLate, onLoaded, onFault } = options;
  const key = JSON.stringify(options.key);
  const wanted = JSON.stringify([options.key, options.version]);
  /** What was wanted when it was last asked for; undefined once that has failed. */
  const asked = useRef<string>(undefined);
  const isShown = useScreenShown();
  const isInFront = useIsInFront();
  const feature = useContext(FeatureOfScreen);
  const [state, setState] = useState<Held<Data>>({ key, isBusy: true });
  const newest = useRef(0);
  /** The latest request that a save was under way with, once that has ended. A state, as the next one asks for what is wanted then. */
  const [outdated, setOutdated] = useState(0);
  const guard = useRef<ReturnType<typeof setTimeout>>(undefined);
  const changesMeanwhile = useRef<((held: Data | undefined) => Data)[]>([]);

  const ofKey = (held: Held<Data>): Held<Data> => (held.key === key ? held : { key, isBusy: true });
  const change = (fields: Partial<Held<Data>>) => setState(held => ({ ...ofKey(held), ...fields }));

  const reload = async () => {
    if (!enabled) return;
    newest.current += 1;
    asked.current = wanted;
    changesMeanwhile.current = [];
    const request = newest.current;
    const isOld = afterSaves && isSavingIn(options.part ?? feature);
    const saveEnded = afterSaves ? nextSaveEnd() : undefined;
    const end = (fields: Partial<Held<Data>>) => {
      if (request !== newest.current) return false;
      clearTimeout(guard.current);
      change({ isOld, ...fields, isBusy: false });
      return true;
    };

    // A screen opens busy, and isn't drawn again for being told so.
    setState(held => (held.key === key && held.isBusy ? held : { ...ofKey(held), isBusy: true }));
    clearTimeout(guard.current);
    if (guardMs) guard.current = setTimeout(() => end({ isOld: true }) && onLate?.(), guardMs);
    await (async () => load())().then(
      answer => {
        const data = changesMeanwhile.current.reduce<Data>((held, changed) => changed(held), answer);
        if (end({ data, fault: undefined })) onLoaded?.(data);
      },
      error => {
        if (!end({ fault: faultText(error) })) return;
        asked.current = undefined;
        if (isInFront()) onFault?.(faultText(error), error);
      },
    );
    // In the same moment that of an older request may end.
    void saveEnded?.then(() => setOutdated(latest => Math.max(latest, request)));
  };

  const dropRequest = useEffectEvent(() => {
    newest.current += 1;
    asked.current = undefined;
    clearTimeout(guard.current);
  });
  useEffect(() => () => dropRequest(), [key, enabled]);

  const isWanted = enabled && (isShown || on === 'mount');
  const askIfDue = () => void (isWanted && (on !== 'change' || asked.current !== wanted) && reload());
  const start = useEffectEvent(askIfDue);
  useEffect(() => start(), [isWanted, wanted]);
  // A screen that isn't in front asks at its return.
  const savesEnded = useEffectEvent(() => void (isWanted && outdated === newest.current && reload()));
  useEffect(() => savesEnded(), [outdated]);
  useOnReconnect(() => void (onReconnect && askIfDue()));

  const { data, fault, isBusy, isOld } = ofKey(state);
  const isCurrent = enabled && !isBusy && !isOld && fault === undefined;
  const isAwaited = isWanted && data !== undefined && fault === undefined && !isCurrent;
  useCounted('waits', Boolean(isAwaited && needsCurrent?.(data)));
  useFailure({ fault: enabled && !quiet ? fault : undefined, isBusy, reload });
  return {
    data,
    fault,
    isLoading: enabled && isBusy && data === undefined,
    isBusy: enabled && isBusy,
    isCurrent,
    reload,
    setData: next => {
      changesMeanwhile.current.push(next);
      setState(held => ({ ...ofKey(held), data: next(ofKey(held).data) }));
    },
  };
}
