import { decrypt, encrypt } from '../core/config';

/** How the main database holds its records: JSON in the payload envelope. */
export const seal = (value: unknown): string => encrypt(JSON.stringify(value));

export const unseal = <Value>(text: string): Value => JSON.parse(decrypt(text));
