export const convertMToKm = (metres: number): string =>
  metres >= 1000 ? `${(metres / 1000).toFixed(1)} kilometers` : `${metres} meters`;

export const getFileNameFromUrl = (url: string | null | undefined): string =>
  url ? url.slice(url.lastIndexOf('/') + 1) : '';

/** Puts the values into a text's places "{0}", "{1}" ...; a place without a value stays. */
export const fillPlaces = (text: string, ...values: string[]): string =>
  text.replace(/\{(\d+)\}/g, (place, index) => values[index] ?? place);
