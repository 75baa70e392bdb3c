import { useLayoutEffect, useRef, useState, useSyncExternalStore, type RefObject } from 'react';
import { Keyboard, type View } from 'react-native';
import type { FormValues } from '../../core/forms/definition';
import { useI18n } from '../../core/i18n';
import { useFormProgress } from '../../core/navigation';
import { useSubmit } from '../hooks';
import { createFormStore, type FormState, type FormStore } from './formStore';
import type { FormSetup } from './setup';

export interface Form extends FormStore {
  setup: FormSetup;
  /** The fields that are drawn, by their names. */
  views: RefObject<Map<string, View | null>>;
  /** Presses while it runs, or after its success, do nothing. */
  submit: () => Promise<void>;
  isBusy: boolean;
  /** Lets a form that was saved be submitted again. */
  reopen: () => void;
}

/** A form that lives as long as its component. Typing doesn't draw that component again. */
export function useForm(setup: FormSetup): Form {
  const { t } = useI18n();
  const [store] = useState(() => createFormStore(setup));
  const views = useRef(new Map<string, View | null>());
  // Some messages are put together in the user's language when they are found.
  useLayoutEffect(() => store.follow(setup), [store, setup, t]);
  // The store has the values. They are passed on for `about`.
  const { submit, isSent, isDone, reopen } = useSubmit((_: FormValues) => store.handOver(), { ...setup, holdsNothing: true });
  useFormProgress(() => (isDone ? 'saved' : store.getState().isChanged && !setup.isAtRest ? 'filled' : undefined), {
    speaksForItself: true,
  });
  const send = () => {
    Keyboard.dismiss();
    return submit(store.getState().values);
  };
  return { ...store, setup, views, submit: send, reopen, isBusy: isSent };
}

/** Follows a piece of a form's state, and draws again only when that piece differs. The piece is plain data. */
export function useFormState<Piece>(form: FormStore, pick: (state: FormState) => Piece): Piece {
  const written = useSyncExternalStore(form.subscribe, () => JSON.stringify({ piece: pick(form.getState()) }));
  return JSON.parse(written).piece;
}
