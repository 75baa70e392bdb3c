import { appVersion, ipAddress } from '../../platform/appInfo';

let phoneAddress = '';
// Asked for once; requests sent before the answer carry none.
void ipAddress().then(address => {
  phoneAddress = address;
});

export function getHeaders(token = '', lang = 'en'): Record<string, string> {
  return {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    Authorization: `Bearer ${token}`,
    'Accept-Language': lang,
    'Cache-Control': 'no-cache',
    'App-Version': appVersion,
    'Verified-Aadhaar-App': '7.1',
    'IP-Address': phoneAddress,
  };
}

/** The supervision back end takes the bare token. */
export function ssgetHeaders(token = '', lang = 'en'): Record<string, string> {
  return {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    Authorization: token,
    'Accept-Language': lang,
  };
}
