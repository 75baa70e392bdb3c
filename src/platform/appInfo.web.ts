import Constants from 'expo-constants';

export const appVersion: string = Constants.expoConfig?.version ?? '';

/** A page can't learn its own address without asking an outside service. */
export const ipAddress = async (): Promise<string> => '';
