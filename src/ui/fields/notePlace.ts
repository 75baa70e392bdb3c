interface Size {
  width: number;
  height: number;
}

export interface Box extends Size {
  x: number;
  y: number;
}

const SCREEN_MARGIN = 12;
const GAP = 8;

/**
 * Where a note about an icon goes: centred on the icon as far as the screen allows, above it where there is room and
 * else below. A place above is told from the screen's foot, so that a long text grows away from the icon.
 */
export function placeNote(icon: Box, note: Size, screen: Size): { left: number } & ({ top: number } | { bottom: number }) {
  const centred = icon.x + icon.width / 2 - note.width / 2;
  const left = Math.min(Math.max(centred, SCREEN_MARGIN), screen.width - note.width - SCREEN_MARGIN);
  const fitsAbove = icon.y - note.height - GAP >= SCREEN_MARGIN;
  return fitsAbove ? { left, bottom: screen.height - icon.y + GAP } : { left, top: icon.y + icon.height + GAP };
}
