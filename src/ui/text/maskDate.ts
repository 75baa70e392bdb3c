/** Puts the digits of `text` into the places of a format such as "DD/MM/YYYY"; a separator comes with the digit after it. */
export function maskDate(text: string, format: string): string {
  const digits = text.replace(/\D/g, '');
  let used = 0;
  let masked = '';
  for (const place of format) {
    if (used === digits.length) break;
    masked += /[A-Za-z]/.test(place) ? digits[used++] : place;
  }
  return masked;
}
