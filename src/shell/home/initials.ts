/** The first letters of a name's first and last word. */
export function initialsOf(name: string): string {
  const words = name.split(' ');
  const first = words[0].charAt(0);
  const last = words.length > 1 ? words[words.length - 1].charAt(0) : '';
  return (first + last).toUpperCase();
}
