import { openAuthSessionAsync } from 'expo-web-browser';

export const redirectUrl = 'com.veloratracker:/oauth2redirect';

/** Opens a page of the identity provider where its own session lives, and comes back with the redirect. */
export async function visitProvider(url: string): Promise<void> {
  await openAuthSessionAsync(url, redirectUrl);
}

/** On the phone the redirect reaches the running app itself. */
export const completesSignIn = (): boolean => false;
