/** Where each value's arc starts on a circle of the given length, and how long it is. A gap parts those that show. */
export function arcsOf(values: number[], circle: number, gap: number): { start: number; length: number }[] {
  const sizes = values.map(value => (value > 0 ? value : 0));
  const total = sizes.reduce((sum, size) => sum + size, 0);
  const shown = sizes.filter(Boolean).length;
  const space = shown > 1 ? gap : 0;

  let next = 0;
  return sizes.map(size => {
    const arc = { start: next, length: size && (size / total) * (circle - shown * space) };
    if (size) next += arc.length + space;
    return arc;
  });
}
