import { getRandomValues } from 'expo-crypto';

// The phone's JavaScript engine has no random source of its own; the ciphers look for it here.
globalThis.crypto ??= {} as Crypto;
globalThis.crypto.getRandomValues ??= getRandomValues as Crypto['getRandomValues'];
