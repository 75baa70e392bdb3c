import { StyleSheet } from 'react-native';
import { COLOR, FONT_FAMILY, FONT_SIZE } from './tokens';

// Many texts wear these as they are, and the browser works out a style that isn't in a sheet anew for each.
const TEXTS = StyleSheet.create({
  /** Over a section, or a card's content. */
  heading: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f16, color: COLOR.BLACK2 },
  /** Names a row or a figure. */
  label: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
  text: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
  /** The smaller line below a label or a heading: dark enough to be read in the sun. */
  note: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.STEEL_GREY },
});

/**
 * What looks the same on every screen. A style takes it in and adds what is its own:
 * `card: { ...LOOK.card, padding: 16 }`.
 */
export const LOOK = {
  /** A white surface on the grey ground of a screen. */
  card: {
    borderRadius: 12,
    backgroundColor: COLOR.WHITE,
    boxShadow: '0 2px 8px rgba(34, 51, 80, 0.08)',
  },
  /** One of a list, with a line below it. */
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLOR.SILVER_APPROX,
  },
  /** A field that can't be changed. What it holds is still there to be read. */
  lockedBox: { borderColor: COLOR.VERY_LIGHT_GREY, backgroundColor: COLOR.VERY_LIGHT_GREY },
  lockedText: { color: COLOR.STEEL_GREY },
  /** The round ground of an icon or of initials. */
  disc: (size: number) => ({ width: size, height: size, borderRadius: size / 2, alignItems: 'center', justifyContent: 'center' }) as const,
  ...TEXTS,
} as const;
