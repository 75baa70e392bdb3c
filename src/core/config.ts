import Constants from 'expo-constants';
import { buildApi } from './endpoints';
import { buildEnvelopes } from './envelope';
import { buildAppConfig, checkSettings } from './settings';

/** The running app's configuration, endpoint table and payload envelopes. All are fixed for a run. */
export const appConfig = buildAppConfig(checkSettings(Constants.expoConfig?.extra?.settings));
export const Api = buildApi(appConfig);
export const { encrypt, decrypt, filterResponse, ssencrypt, ssnewdecrypt } = buildEnvelopes(appConfig);
