import Constants from 'expo-constants';

export const appVersion: string = Constants.expoConfig?.version ?? '';
/** Only a phone's package has one. */
export const buildNumber: string = '0';

/** A page can't learn its own address without asking an outside service. */
export const ipAddress = async (): Promise<string> => '';
