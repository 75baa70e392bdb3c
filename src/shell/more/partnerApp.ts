import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { openURL } from 'expo-linking';
import { appConfig } from '../../core/config';
import { currentLanguage } from '../../core/i18n';
import { readSession } from '../../core/session';
import type { AppConfig } from '../../core/settings';
import { appVersion } from '../../platform/appInfo';
import { phoneIdentity } from '../../platform/phoneIdentity';

interface Handover {
  centre: number | null | undefined;
  lang: string;
  phone: { system: string; uniqueId: string; brand: string };
  version: string;
}

/** The link that the partner's anthropometry app understands: ten parameters in this order, the empty one included. */
function partnerLink(config: AppConfig, { centre, lang, phone, version }: Handover): string {
  const startedAt = String(config.timest);
  const parameters = {
    angwId: String(centre ?? ''),
    apiEndpointTail: '',
    baseURL: config.API_URLk9r,
    bearer: bytesToHex(hmac(sha256, utf8ToBytes(startedAt), utf8ToBytes(config.PARTNER.secret))),
    clientid: config.PARTNER.clientId,
    deviceDetails: JSON.stringify({
      device_type: phone.system,
      device_unique_id: phone.uniqueId,
      device_brand: phone.brand,
      build_number: version,
    }),
    lang,
    ts: startedAt,
    tusSecret: config.tusSecret,
    tusURL: config.PARTNER.uploadUrl,
  };
  const query = Object.entries(parameters).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return `velorasecure://open?${query.join('&')}`;
}

/** Hands over to the partner's app, or to the page where it can be had. The link holds secrets: it is never logged. */
export async function openPartnerApp(): Promise<void> {
  const session = await readSession();
  const link = partnerLink(appConfig, {
    centre: session?.awc_id,
    lang: currentLanguage(),
    phone: await phoneIdentity(),
    version: appVersion,
  });
  await openURL(link)
    .catch(() => openURL(appConfig.PARTNER.downloadPage))
    .catch(() => undefined);
}
