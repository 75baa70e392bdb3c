/** The browser encrypts nothing, and so has no key to lose. */
export const isKeyLost = async (): Promise<boolean> => false;
export const replaceKey = async (): Promise<void> => undefined;
