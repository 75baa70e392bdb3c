import type { BrowserContext, Page } from '@playwright/test';

/**
 * Lets a journey call the app's own functions, by name, where the screens would take minutes: `app('addBeneficiary')`
 * inside the page. Of a name that several modules export, further names tell which is meant. Call it before the app is
 * opened. The page's `onModule`, if it has one, gets each module once it has run, and may change what it exports.
 */
export const openInsides = (page: Page | BrowserContext) =>
  page.addInitScript(() => {
    if ('app' in window) return;
    type Define = (factory: unknown, id: number, ...rest: unknown[]) => void;
    const modules = new Map<number, unknown>();
    // For the journey that asks what a start runs.
    type Call = (...args: any[]) => unknown;
    const [modulesThatRan, modulesAskedFor] = [new Set<number>(), new Set<number>()];
    Object.assign(window, { modulesThatRan, modulesAskedFor });
    const watched =
      (factory: Call, id: number): Call =>
      (global, require, ...rest) => {
        modulesThatRan.add(id);
        const noting = (wanted: number) => (modulesAskedFor.add(wanted), require(wanted));
        factory(global, Object.assign(noting, require), ...rest);
        const [, , module] = rest;
        (window as any).onModule?.(module);
      };
    let define: Define | undefined;
    // The app's bundle defines its modules through this one function.
    Object.defineProperty(window, '__d', {
      get: () => define,
      set: (original: Define) => {
        define = (factory, id, ...rest) => {
          modules.set(id, factory);
          original(watched(factory as Call, id), id, ...rest);
        };
      },
    });
    const found = new Map<string, number>();
    const exportOf = (id: number | undefined, name: string) => (id === undefined ? undefined : (window as any).__r(id)[name]);
    const app = (name: string, ...beside: string[]) => {
      const key = [name, ...beside].join();
      if (found.has(key)) return exportOf(found.get(key), name);
      const exported = [name, ...beside].map(one => new RegExp(`\\.${one}=|["']${one}["']`));
      const id = [...modules.keys()].find(id => exported.every(one => one.test(String(modules.get(id)))) && exportOf(id, name));
      if (id !== undefined) found.set(key, id);
      return exportOf(id, name);
    };
    Object.assign(window, { app });
  });
