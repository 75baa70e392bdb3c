import dayjs from 'dayjs';
import { asText } from '../../../core/forms/checks';
import type { ListRecord } from '../../../storage/cache/lists';

export type PhotoKind = 'face' | 'child' | 'nominee';

/** These come from outside, and must not lead a name out of its folder. */
const plain = (value: unknown) => asText(value).replace(/[^A-Za-z0-9]/g, '');

/** The servers' times are India's, whatever the phone's zone. Empty without a time that can be read. */
function getTimestampFromIST(time: string | null | undefined): string {
  const moment = dayjs(time ? `${time.replace(' ', 'T')}+05:30` : null);
  return moment.isValid() ? `${moment.valueOf()}` : '';
}

/** Her own photos are named after her last face verification, so that each is fetched once. */
export function photoName(kind: PhotoKind, { id, face_verified_at, nominee_pin }: ListRecord): string {
  const stamp = getTimestampFromIST(face_verified_at);
  const ending = { face: stamp && `_${stamp}`, child: `-child3y6y-${stamp}`, nominee: plain(nominee_pin) }[kind];
  return `${plain(id)}${ending}.jpg`;
}

/** Of a folder's names, the earlier copies of this photo. A nominee's has none: its name could be anybody's. */
export function olderCopies(kind: PhotoKind, record: ListRecord, names: string[]): string[] {
  if (kind === 'nominee') return [];
  const ofKind = new RegExp(`^${plain(record.id)}${kind === 'face' ? '(_.*)?' : '-child3y6y-.*'}\\.jpg$`);
  return names.filter(name => ofKind.test(name) && name !== photoName(kind, record));
}
