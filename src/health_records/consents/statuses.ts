/*
 * Maps the status words of consents and facilities to the text, colours and icon of a badge, and
 * tells which facility statuses give access to records.
 */
import type { IconName } from '../../ui/Icon';

export interface BadgeLook {
  text: string;
  ink: string;
  ground: string;
  icon?: IconName;
}

/**
 * Without "as const" the icon would widen to string and no longer fit IconName when spread into
 * the table.
 */
const REFUSED = { ink: '#C9453E', ground: '#FEEEF1', icon: 'close-circle' } as const;
const WAITING = { ink: '#8F640E', ground: '#FFF1D4' };
const EMPTY = { ink: '#9C9C9C', ground: '#EFEFEF' };

/**
 * The undefined in the type makes callers handle a status that has no entry.
 */
export const CONSENT_BADGES: Record<string, BadgeLook | undefined> = {
  GRANTED: { text: 'Granted On', ink: '#218B5B', ground: '#EDFEF4', icon: 'check-circle' },
  DENIED: { text: 'Denied On', ...REFUSED },
  EXPIRED: { text: 'Expired On', ink: '#6E6E6E', ground: '#EFEFEF', icon: 'clock-remove' },
  REQUESTED: { text: 'Requested On', ...WAITING, icon: 'clock' },
  REVOKED: { text: 'Revoked On', ...REFUSED },
};

export const FACILITY_BADGES: Record<string, BadgeLook | undefined> = {
  'DATA REQUESTED': { text: 'Pending', ...WAITING },
  'DATA NOT AVAILABLE': { text: 'No Data', ...EMPTY },
  'CONSENT REVOKED': { text: 'Revoked', ...EMPTY },
};

/**
 * Neither of these two statuses has an entry in FACILITY_BADGES, so such a facility gets no badge
 * from there.
 */
export const sharesRecords = (status: string): boolean => status === 'DATA AVAILABLE' || status === 'CONSENT GRANTED';
