/**
 * The width of one of several columns whose rows wrap. It is rounded down: a hair more than the whole, and a phone sends
 * the last one to the next row.
 */
export const columnWidth = (columns: number): `${number}%` => `${Math.floor(10_000 / columns) / 100}%`;
