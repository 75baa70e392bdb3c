import type { ThrHcmListRecord } from '../row';

const nameOf = (row: ThrHcmListRecord): string => (row.name ?? '').toLowerCase();

/** Hides nobody: the names that start with the text come first. An emptied field sorts by name; an untouched one doesn't. */
export function searchedFirst(rows: ThrHcmListRecord[], typed: string | undefined): ThrHcmListRecord[] {
  if (typed === undefined) return rows;
  const text = typed.trim().toLowerCase();
  if (!text) return [...rows].sort((one, other) => nameOf(one).localeCompare(nameOf(other)));
  return [...rows.filter(row => nameOf(row).startsWith(text)), ...rows.filter(row => !nameOf(row).startsWith(text))];
}
