import { StyleSheet } from 'react-native';
import { LOOK } from './look';
import { COLOR, FONT_FAMILY, FONT_SIZE } from './tokens';

/** How the categories of beneficiaries are offered: as the tiles of their home, and in the sheet that chooses one. */
export const beneListCommon = StyleSheet.create({
  // The tiles, two in a row
  tilesContainer: { flexDirection: 'row', flexWrap: 'wrap', padding: 8, paddingBottom: 84 },
  tile: { width: '50%', padding: 8 },
  bg: { ...LOOK.card, flexGrow: 1, justifyContent: 'space-between', gap: 8, padding: 12 },
  tileTitle: { ...LOOK.heading, fontSize: FONT_SIZE.f13 },
  countContainer: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  beneHomeCountBadge: {
    minWidth: 42,
    minHeight: 28,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 14,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  beneHomeCountBadgeTxt: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.WHITE },
  ovalTick: { ...LOOK.card, ...LOOK.disc(24), position: 'absolute', top: 8, end: 8 },
  beneHomeAddTypeButton: {
    ...LOOK.disc(58),
    position: 'absolute',
    bottom: 16,
    alignSelf: 'center',
    backgroundColor: COLOR.ROMAN_APPROX,
    boxShadow: '0 3px 8px rgba(34, 51, 80, 0.3)',
  },

  // The sheet, three in a row
  sheetHeading: { ...LOOK.heading, marginBottom: 20, textAlign: 'center' },
  contentContainer: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20 },
  sunMenuTouch: { width: '33.33%', alignItems: 'center', paddingHorizontal: 4 },
  pressed: { opacity: 0.6 },
  oval: { ...LOOK.disc(64), marginBottom: 8, backgroundColor: COLOR.VERYLIGHTPINK },
  subMenuText: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.BLACK2, textAlign: 'center' },
});
