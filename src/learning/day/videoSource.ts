import { appConfig } from '../../core/config';

const SHORT_LINK = appConfig.VIDEO_SHORT_LINK_DOMAIN;

type Path = string | null | undefined;

/** Any other path names a file on the content server. */
export const isOnlineVideo = (path: Path): boolean => ['youtube', SHORT_LINK].some(sign => path?.includes(sign));

const IN_QUERY = /[?&]v=([^&]*)/;
const IN_PATH = new RegExp(`(?:shorts|embed|${SHORT_LINK.replaceAll('.', '\\.')})/([^?&]*)`);

/** The id of an online video; empty for every other path, and for an address that names no video. */
export function videoIdOf(path: Path): string {
  if (!path || !isOnlineVideo(path)) return '';
  return (IN_QUERY.exec(path) ?? IN_PATH.exec(path))?.[1].trim() ?? '';
}
