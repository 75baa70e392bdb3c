import { outdatedNoted } from '../../core/apiExpiry';
import type { FilteredResponse } from '../../core/envelope';
import {
  firstCounts,
  holds,
  lastCounts,
  ONE_AT_MOST,
  postSave,
  type ComparingWay,
  type LookUp,
  type SaveOptions,
  type Way,
} from '../../core/request';
import { standingSignIn } from '../../core/session';
import {
  addRecord,
  beneficiaryFromBackEnd,
  isInCategory,
  refreshPerson,
  removeRecord,
  renewCategory,
  whileListsChange,
  type Person,
} from './lists';

interface Effect {
  /** Once accepted it takes her off her category, or back into it. Of two with different entries the first counts. */
  moves?: 'off' | 'back';
  /** The other categories in which it adds or changes somebody, such as her infants. */
  alsoIn?: readonly string[];
}

type Options<Data> = Effect & SaveOptions<Data>;
type Arrived<Found> = Record<string, unknown> | LookUp<Found>;
type Given<Data, Found> =
  | [arrived?: undefined, options?: Options<Data> & (Way | (ComparingWay<Found> & Required<Pick<Effect, 'moves'>>))]
  | [arrived: Arrived<Found>, options?: Options<Data> & ComparingWay<Found>];

function lookUpOf({ beneficiary_type, id }: Person, moves: Effect['moves'], arrived?: Arrived<unknown>) {
  if (typeof arrived === 'function') return arrived;
  if (moves) return async () => (await isInCategory(beneficiary_type, id)) === (moves === 'back');
  return arrived && (async () => holds(await beneficiaryFromBackEnd(id), arrived));
}

/** A refusal may come from what the phone doesn't know yet, and after an outage the save may have arrived all the same. */
function bringUpToDate({ beneficiary_type, id }: Person, { moves, alsoIn = [] }: Effect, isAccepted: boolean): void {
  if (!moves) void refreshPerson(beneficiary_type, id);
  else if (!isAccepted) renewCategory(beneficiary_type);
  else void (moves === 'off' ? removeRecord : addRecord)(beneficiary_type, id);
  for (const type of alsoIn) renewCategory(type);
}

/**
 * `postSave` for whatever changes a beneficiary. It brings up to date all that the phone shows of her, and an app that is
 * closed meanwhile asks for her lists again.
 *
 * `arrived` tells whether a save without an answer has arrived: the values that her record has then, or a look-up; a move needs
 * none. Her saves arrive in the order in which they were made, but for those with a way of their own.
 */
export function savePerson<Data = any, Found = unknown>(
  person: Person,
  url: string,
  payload: object,
  ...[arrived, { moves, alsoIn = [], ...options } = {}]: Given<Data, Found>
): Promise<FilteredResponse<Data>> {
  const { beneficiary_type, id } = person;
  const usual = moves ? firstCounts(`${url} ${id}`, ONE_AT_MOST, {}) : id ? lastCounts(`profile ${id}`) : {};
  const lookUp = lookUpOf(person, moves, arrived) as LookUp<Found> | undefined;
  return whileListsChange([beneficiary_type, ...alsoIn], async () => {
    // The save has its place among hers at once, and goes out when the phone has noted that her lists are outdated.
    const noted = outdatedNoted().then(() => lookUp);
    const about = alsoIn.length > 0 ? undefined : `${id}`;
    const signIn = standingSignIn();
    const reply = await postSave<Data, Found>(url, payload, noted, { about, ...usual, ...options });
    // Within the change, or its end would note the lists as good. One that outlives its session leaves the next worker's alone.
    if (standingSignIn() === signIn) bringUpToDate(person, { moves, alsoIn }, !reply.error);
    return reply;
  });
}
