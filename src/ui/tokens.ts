/** The colours, faces, sizes and radii from which every screen takes its look. Sizes are design sizes: they aren't scaled to the screen. */

export const COLOR = {
  GREY: '#808080',
  WHITE: '#FFFFFF',
  BLACK: '#000000',
  BLACK2: '#333333',
  /** Over the screen behind a dialog, a sheet or a wait. */
  DIMMED: '#00000080',
  RED: '#FF0000',
  GREEN: '#4cd137',
  GREEN_2: '#137333',
  YELLOW: '#FFFF00',
  BLUE: '#4169E1',
  VERYLIGHTPINK: '#FEF2F2',
  STEEL: '#6B7785',
  ACTIVE: '#FC5E2E',
  BROWN: '#964B00',
  ALTO_APPROX: '#DCDCDC',
  BLUE_LIGHT: '#467DFC',
  /** What is pressed or chosen: buttons, links, ticks. */
  PRIMARY: '#D85C54',
  /** The programme's own, for bars, signs and pictures. What is pressed has `PRIMARY`. */
  ROMAN_APPROX: '#D85C54',
  MERCURY_SOLID: '#E5E5E5',
  SILVER_APPROX: '#CCCCCC',
  REGENT_GRAY: '#818F9C',
  ATHENS_GRAY: '#EBECF0',
  CLOUD_BURST: '#223350',
  WILD_SAND: '#F6F6F6',
  SUNGLOW: '#FFBD2E',
  SUNGLOW2: '#FFC94D',
  JUNGLE_GREEN: '#29C941',
  OUTRAGEOUS_ORANGE: '#FC5E2E',
  UNVERIFIED: '#B3261E',
  LIGHT_BLUE: '#527CDC',
  MEDIUN_GRAY: '#757575',
  QUATERNARY: '#FFE4E4',
  SALMON_RED: '#F26D6D',
  ICE_BLUE: '#E8F1FB',
  SOFT_LAVENDER_BLUE: '#E8EEFC',
  STEEL_GREY: '#5F6B7A',
  NATURAL_GREY: '#707070',
  LIGHT_GREY: '#D9D9D9',
  CHARCOAL_BLACK: '#1F2329',
  CHARCOAL_SLATE: '#3A4350',
  OFF_WHITE_GREY: '#FAFAFA',
  SOFT_NEUTRAL_GREY: '#EFEFEF',
  MEDIUM_LIGHT_GREY: '#9C9C9C',
  VERY_LIGHT_GREY: '#F2F2F2',
  MUTED_GREY: '#9a9a9a',
  SILVER_GREY: '#BDBDBD',
  VERY_LIGHT_BLUE: '#F4F7FE',
  DARK_GREY: '#4A4A4A',
  PALE_GREEN: '#DDEFE4',
  SUBTLE_BACKGROUND_GREY: '#F5F5F7',
  ALERT_RED: '#DD2C16',
  SUCCESS_GREEN: '#00A63E',
  NEW_BLUE_LIGHT: '#F4F7FE',
};

export const FONT_FAMILY = {
  POPPINSBOLD: 'Poppins-Bold',
  POPPINSMEDIUM: 'Poppins-Medium',
  POPPINSREGULAR: 'Poppins-Regular',
  POPPINSSEMIBOLD: 'Poppins-SemiBold',
  MONTSERRATBOLD: 'Montserrat-Bold',
  MONTSERRATMEDIUM: 'Montserrat-Medium',
  MONTSERRATREGULAR: 'Montserrat-Regular',
  MONTSERRATSEMIBOLD: 'Montserrat-SemiBold',
};

export const FONT_SIZE = { f10: 10, f12: 12, f13: 13, f14: 14, f16: 16, f18: 18, f20: 20, f22: 22, f24: 24, f27: 27 };

/** The smallest side of anything that can be pressed. */
export const TOUCH_SIZE = 44;

// The second set: navy and orange, for the supervision screens and the learning resources.

export const Color = {
  lightAssentsAccent1Primary: '#001a53',
  colorGray_300: '#7a7a7a',
  lightGreyscaleTextSecondary: '#616161',
  lightAssentsVeloraDarkGreen: '#28854c',
  lightAssentsAccent1Primary1: '#f58634',
  colorWhitesmoke_100: '#f6f6f6',
  errorPrimary: '#e31217',
  colorPapayawhip: '#ffecd6',
};
