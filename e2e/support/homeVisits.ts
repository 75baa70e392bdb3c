import type { Page } from '@playwright/test';

/** In place of the video service's posters. */
export const servePosters = (page: Page) =>
  page.route(/ytimg\.com/, route => route.fulfill({ contentType: 'image/svg+xml', body: '<svg xmlns="http://www.w3.org/2000/svg"/>' }));

export const question = (page: Page, name: string) => page.getByRole('group', { name });
export const reply = (page: Page, name: string, option: string) => question(page, name).getByText(option, { exact: true }).click();
