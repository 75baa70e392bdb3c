import { Api, appConfig } from '../../core/config';

export const JOB_AIDS = { url: `${appConfig.APP_WEBVIEW}resources_mobile`, title: 'Job Aids' } as const;
export const WATCH_AND_LEARN = { url: Api.WATCH_AND_LEARN_URL, title: 'Watch & Learn' } as const;

const pathOf = (address: string) => address.split(/[?#]/)[0];

export const isDownload = (address: string): boolean => pathOf(address).toLowerCase().endsWith('.pdf');

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** A page names the file, in any script. Nothing in the name may lead out of the Download folder, hide it there or turn its ending around. */
export const downloadName = (address: string): string =>
  decoded(pathOf(address).split('/').at(-1)!)
    .replace(/[\\/:*?"<>|\p{Cc}\u202A-\u202E\u2066-\u2069]/gu, '')
    .replace(/^[. ]+/, '') || 'downloaded_file';
