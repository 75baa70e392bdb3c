import { Color, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';

export const NAVY = Color.lightAssentsAccent1Primary;
export const ORANGE = Color.lightAssentsAccent1Primary1;
export const GREEN = Color.lightAssentsVeloraDarkGreen;
export const RED = Color.errorPrimary;
export const BLUE = '#527CDC';
export const BRIGHT_GREEN = '#2BCA3C';
export const GROUND = Color.colorWhitesmoke_100;

/** The officers' screens are set in Montserrat. */
export const TYPE = {
  title: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f14, color: '#181818' },
  label: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: '#181818' },
  text: { fontFamily: FONT_FAMILY.MONTSERRATMEDIUM, fontSize: FONT_SIZE.f13, color: '#5C5C5C' },
  note: { fontFamily: FONT_FAMILY.MONTSERRATMEDIUM, fontSize: 11, color: '#747474' },
  figure: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f22, color: NAVY },
} as const;

/** In a field. What it asks for may be in Hindi, whose letters Montserrat lacks. */
export const TYPED = { ...TYPE.label, fontFamily: FONT_FAMILY.POPPINSMEDIUM } as const;

/** The frame of what is typed or picked. */
export const FIELD = { minHeight: TOUCH_SIZE, paddingHorizontal: 12, borderWidth: 1, borderColor: '#D7D7D7', borderRadius: 8 } as const;

/** The room around a card that is a row of a list. */
export const ROW = { marginHorizontal: 15, marginVertical: 7 } as const;
