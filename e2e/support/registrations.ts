import type { Page } from '@playwright/test';
import { openInsides } from './insides';

/**
 * Hands a registration over as the registration forms do, without the ten minutes of filling one in. Call it before
 * the app is opened; what it gives registers somebody as soon as the app runs.
 */
export async function registrationDesk(page: Page) {
  await openInsides(page);
  return (registration: object, form: string) =>
    page.evaluate(([request, type]) => (window as any).app('addBeneficiary')(request, type), [registration, form] as const);
}
