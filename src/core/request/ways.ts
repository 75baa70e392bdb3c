export interface Request {
  url: string;
  payload: object;
}

/** In place of `openedAt`, where the back end itself holds one such record at most. */
export const ONE_AT_MOST = null;
type OpenedAt = number | typeof ONE_AT_MOST;

interface Rule {
  record?: string;
  openedAt?: OpenedAt;
  entered?: object;
}

/**
 * What a second save of the same record means, as one of the functions below says it. While the first is under way, an equal one
 * shares its reply, and one with other values waits for it. Without a way, what was entered differently is another record.
 *
 * `record` names the record, whatever its values; where nothing of the record itself does, the `useId` of its form.
 * `openedAt` is when the worker opened the form (`useOpenedAt`): of what was accepted since she may not know.
 * `entered` is what she has entered, where the look-up can't tell which of the record's saves has arrived.
 */
export interface Way {
  way?: Rule & { correct?: undefined };
}

/** One that must know what has arrived, and so needs a look-up. */
export interface ComparingWay<Found> {
  way?: Rule & { correct?: (arrived: Found) => Request | undefined };
}

/** Each takes the place of the one before, as the day's weight does. */
export const lastCounts = (record: string) => ({ way: { record } });

/**
 * The next one corrects what has arrived, such as a club. `correct` turns that into the one that is being sent, or gives undefined
 * where nothing can.
 */
export const nextCorrects = <Found>(record: string, correct: (arrived: Found) => Request | undefined, openedAt: OpenedAt) => ({
  way: { record, correct, openedAt },
});

/** Nothing corrects what has arrived, such as a vaccination: one with other values is held back once, and the worker told. */
export const firstCounts = (record: string, openedAt: OpenedAt, entered?: object) => ({
  way: { record, correct: () => undefined, openedAt, entered },
});

/**
 * Saved once, such as an officer's decision: whenever the same is pressed again, it shares the reply of the one that was accepted.
 * One with other values goes out, for the back end to judge.
 */
export const onceForAll = (record: string, entered?: object) => ({ way: { record, openedAt: 0, entered } });

/** The same for one opening of a form: what is entered in a later one is another record, such as a ticket, or another change. */
export const eachFormAdds = (openedAt: number, record?: string) => ({ way: { record, openedAt } });
