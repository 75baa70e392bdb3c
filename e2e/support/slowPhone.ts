import type { Page } from '@playwright/test';

/** Runs in the page: at once where the app runs already, else as soon as it has been loaded. */
function slowWrites(milliseconds: number) {
  function begin() {
    const inside = window as any;
    const store = inside.app?.('keyValueStore');
    // The identity provider's page has none.
    if (!store) return;
    const isSlowed = 'writeTakes' in inside;
    inside.writeTakes = milliseconds;
    if (isSlowed) return;
    const writing = () => new Promise<void>(done => (inside.writeTakes > 0 ? setTimeout(done, inside.writeTakes) : done()));

    // Every write into a database is a transaction, and lies on the phone once that ends.
    const files = inside.app('SQLiteDatabase').prototype;
    const { execAsync } = files;
    files.execAsync = async function (sql: string) {
      if (sql === 'COMMIT') await writing();
      return execAsync.call(this, sql);
    };

    // A phone's store is a database as well: it does one thing after the other.
    let last: Promise<unknown> = Promise.resolve();
    for (const [name, method] of Object.entries<(...given: unknown[]) => unknown>({ ...store })) {
      const reads = ['getItem', 'entriesOf'].includes(name);
      store[name] = (...given: unknown[]) => {
        const result = last.then(() => (reads ? undefined : writing())).then(() => method(...given));
        last = result.catch(() => undefined);
        return result;
      };
    }
  }
  if (document.readyState === 'loading') addEventListener('DOMContentLoaded', begin);
  else begin();
}

/**
 * From now on, and after each start, a write into a database or the key-value store takes its time, by the page's clock, so
 * that a journey can run it forward. What is asked of the same store meanwhile waits. 0 makes the phone fast again. With
 * `kill`, what was still being written is lost.
 */
export async function slowPhone(page: Page, milliseconds: number) {
  await page.addInitScript(slowWrites, milliseconds);
  await page.evaluate(slowWrites, milliseconds);
}
