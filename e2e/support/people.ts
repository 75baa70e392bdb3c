import { expect, type BrowserContext, type Page } from '@playwright/test';
import type { Backend } from './backend';

/** What no save is to blame for: addresses that are signed anew, what the phone counts, and how far the servers' own work is. */
const PASSING = '_data$|^disable15daysThr$|^transaction_status$';

/**
 * Each field in which a list that the phone holds differs from the back end's. The list is asked for first, as an opened
 * screen does it, so it may be one that the phone knows to be wrong.
 */
const staleFields = (page: Page) =>
  page.evaluate(async passing => {
    const { app, isNotCompared } = window as any;
    // On a slow line answers wait for the journey's clock, and on a rough day the app is closed between a save and its end.
    if (isNotCompared) return [];
    // Neither another site's page nor a closed app has lists, and an officer's are of another kind.
    if (!app?.('refreshPerson') || !(await app('readSession')()) || app('contextState')().currentUserRole !== 'AWW') return [];
    // An update that is demanded signs her out soon, and what is asked until then is never answered.
    if (app('contextState')().isForceUpdate) return [];
    // A slow phone would take a minute to store the lists.
    Object.assign(window, { writeTakes: 0 });

    const stale: string[] = [];
    const textOf = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? ''));
    async function compare(name: string, held: () => any[] | undefined, ask: () => Promise<void>, request: object) {
      if (!held()) return;
      await ask();
      const fresh: any[] = await app('listFromBackEnd')(request, false);
      const rows = new Map(held()!.map(row => [String(row.id), row]));
      for (const row of fresh) {
        const who = `${name}: ${row.name} (${row.id})`;
        const old = rows.get(String(row.id));
        rows.delete(String(row.id));
        if (!old) stale.push(`${who} is missing`);
        for (const field of old ? Object.keys(row) : []) {
          const [is, was] = [row, old].map(one => textOf(one[field]));
          if (is !== was && !new RegExp(passing).test(field)) stale.push(`${who} has ${field} "${was}" and not "${is}"`);
        }
      }
      for (const [id, { name: gone }] of rows) stale.push(`${name}: ${gone} (${id}) is still there`);
    }
    const [listOf, rationListOf] = [app('listOf', 'refreshPerson'), app('rationListOf')];
    for (const type of app('BENEFICIARY_TYPES')) {
      const request = { listKey: type, lang: app('currentLanguage')() };
      await compare(
        `register, ${type}`,
        () => listOf(type),
        () => app('askForList')(type),
        request,
      );
      const askForRations = () => app('askForRationLists')({ types: [type] });
      await compare(`rations, ${type}`, () => rationListOf(type), askForRations, { ...request, snpList: true });
    }
    return stale;
  }, PASSING);

/** What changes a person by another way than `savePerson` leaves a list wrong until midnight. */
export async function expectListsUpToDate(context: BrowserContext, backend: Backend): Promise<void> {
  await backend.rules();
  await context.unrouteAll({ behavior: 'ignoreErrors' });
  await context.setOffline(false);
  for (const page of context.pages()) {
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    // Some are still on their way.
    await expect.poll(() => staleFields(page), { message: 'what the phone holds of people is wrong' }).toEqual([]);
  }
}
