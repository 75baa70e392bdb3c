import { buildApi } from '../src/core/endpoints';
import { buildAppConfig, checkSettings } from '../src/core/settings';
import development from '../settings/development.json';

/** The development settings, with every server at the address that this back end has. */
export function buildConfig(origin: string) {
  const settings = JSON.stringify(development).replaceAll(development.hosts.mainApi, origin);
  const config = buildAppConfig(checkSettings(JSON.parse(settings)));
  return { ...config, api: buildApi(config) };
}

export type Config = ReturnType<typeof buildConfig>;
