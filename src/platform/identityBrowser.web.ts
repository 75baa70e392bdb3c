import { maybeCompleteAuthSession } from 'expo-web-browser';

export const redirectUrl = `${window.location.origin}/oauth2redirect`;

/** The provider's session lies in this very browser's cookies, so no window is needed. */
export async function visitProvider(url: string): Promise<void> {
  await fetch(url, { credentials: 'include' });
}

/** True in the sign-in window when the provider has sent it back: it hands over its address and shows nothing. */
export const completesSignIn = (): boolean =>
  window.location.pathname === '/oauth2redirect' && maybeCompleteAuthSession().type === 'success';
