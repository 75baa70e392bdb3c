import type { Page } from '@playwright/test';

/**
 * Hands a registration over as the registration forms do, without the ten minutes of filling one in. Call it before
 * the app is opened; what it gives registers somebody as soon as the app runs.
 */
export async function registrationDesk(page: Page) {
  // The app's bundle defines its modules through this one function, so the forms' way in can be picked up there.
  await page.addInitScript(() => {
    type Define = (factory: (...given: any[]) => void, ...rest: unknown[]) => void;
    let define: Define | undefined;
    Object.defineProperty(window, '__d', {
      get: () => define,
      set: (original: Define) => {
        define = (factory, ...rest) =>
          original((...given) => {
            factory(...given);
            const { addBeneficiary } = given[4].exports;
            if (addBeneficiary) Object.assign(window, { addBeneficiary });
          }, ...rest);
      },
    });
  });
  return (registration: object, form: string) =>
    page.evaluate(([request, type]) => (window as any).addBeneficiary(request, type), [registration, form] as const);
}
