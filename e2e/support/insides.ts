import type { Page } from '@playwright/test';

/**
 * Lets a journey call the app's own functions, by name, where the screens would take minutes: `app('addBeneficiary')`
 * inside the page. Call it before the app is opened.
 */
export const openInsides = (page: Page) =>
  page.addInitScript(() => {
    type Define = (factory: unknown, id: number, ...rest: unknown[]) => void;
    const modules = new Map<number, string>();
    let define: Define | undefined;
    // The app's bundle defines its modules through this one function.
    Object.defineProperty(window, '__d', {
      get: () => define,
      set: (original: Define) => {
        define = (factory, id, ...rest) => {
          modules.set(id, String(factory));
          original(factory, id, ...rest);
        };
      },
    });
    const app = (name: string) => {
      const exported = new RegExp(`\\.${name}=|["']${name}["']`);
      const ids = [...modules.keys()].filter(id => exported.test(modules.get(id)!));
      return ids.map(id => (window as any).__r(id)[name]).find(Boolean);
    };
    Object.assign(window, { app });
  });
