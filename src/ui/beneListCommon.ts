import { Dimensions, StyleSheet, type TextStyle } from 'react-native';
import { COLOR, FONT_FAMILY, FONT_SIZE } from './tokens';

/** The look that the beneficiary screens share: tiles, list rows, profile, chooser sheet and dialogs. */

/** Read once: a later rotation doesn't resize the tiles. */
const W = Dimensions.get('window').width;

const font = (fontFamily: string, fontSize: number, color: string = COLOR.BLACK2): TextStyle => ({ fontFamily, fontSize, color });
const regular = (size: number, color?: string) => font(FONT_FAMILY.POPPINSREGULAR, size, color);
const medium = (size: number, color?: string) => font(FONT_FAMILY.POPPINSMEDIUM, size, color);
const semiBold = (size: number, color?: string) => font(FONT_FAMILY.POPPINSSEMIBOLD, size, color);
const heading = (size: number, color?: string) => font(FONT_FAMILY.MONTSERRATSEMIBOLD, size, color);

const row = { flexDirection: 'row', alignItems: 'center' } as const;
const spread = { ...row, justifyContent: 'space-between' } as const;
const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const disc = (size: number) => ({ width: size, height: size, borderRadius: size / 2, ...centred });
const raised = { boxShadow: '0 1px 6px rgba(34, 51, 80, 0.16)' };
const card = { marginHorizontal: 16, marginVertical: 8, padding: 16, borderRadius: 10, backgroundColor: COLOR.WHITE, ...raised };
const badge = { ...centred, paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10 } as const;
const line = { height: 1, backgroundColor: COLOR.ATHENS_GRAY };
const wideButton = { ...centred, minHeight: 44, paddingHorizontal: 16, borderRadius: 5 } as const;
const fill = { flex: 1 };

const frames = {
  safeAreaView: fill,
  safeAreaViewProfileData: { flex: 1, backgroundColor: COLOR.WILD_SAND },
  container: { flex: 1, backgroundColor: COLOR.WHITE },
  containerBeneProfile: { flex: 1, backgroundColor: COLOR.WILD_SAND },
  sectionContainer: { paddingHorizontal: 16, paddingVertical: 12 },
  innerSectionContainer: { paddingVertical: 8 },
  scrollView: { flexGrow: 1, paddingBottom: 24 },
  subTextContainer: { flexShrink: 1, marginTop: 4 },
  borderBottomVtLine: { borderBottomWidth: 1, borderColor: COLOR.ATHENS_GRAY },
} as const;

const rows = {
  pWomenName: medium(FONT_SIZE.f14),
  pWomenAgeKey: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  pWomenAgeValue: medium(FONT_SIZE.f12),
  name: { ...medium(FONT_SIZE.f14), flexShrink: 1 },
  relationName: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  subOptionText: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  subOptionNumber: medium(FONT_SIZE.f12),
  subTextList: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  BeneficiaryContent: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  BeneficiaryContentValue: medium(FONT_SIZE.f12),
  BeneficiaryContentWrapper: { ...row, flexWrap: 'wrap', columnGap: 6 },
  iconCircle: disc(40),
  adhaarStyle: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  deleteMain: { ...centred, flex: 1 },
  deleteCon: { ...centred, padding: 24 },
  deletingText: { ...regular(FONT_SIZE.f14), marginTop: 12, textAlign: 'center' },
  listButtonwrapper: { ...row, flexWrap: 'wrap', gap: 8, marginTop: 8 },
  listButton: { ...wideButton, borderRadius: 22, backgroundColor: COLOR.VERYLIGHTPINK },
  listButtonText: medium(FONT_SIZE.f12, COLOR.ROMAN_APPROX),
  collapsIcon: { ...disc(28), backgroundColor: COLOR.VERYLIGHTPINK },
  unverified: { ...regular(11, COLOR.RED), textAlign: 'right' },
  verified: { ...regular(11, COLOR.GREEN_2), textAlign: 'right' },
  partiallyVerified: { ...regular(11), textAlign: 'right' },
  fVerified: { ...regular(FONT_SIZE.f12), textAlign: 'right' },
  verifyiedCommonImageCss: { width: 16, height: 16 },
  migrationInProcessBadge: { ...badge, backgroundColor: COLOR.SUNGLOW },
  footer: { ...centred, padding: 16 },
  loadMoreBtn: { ...wideButton, ...row, gap: 8, backgroundColor: COLOR.ROMAN_APPROX },
  btnText: { ...heading(FONT_SIZE.f14, COLOR.WHITE), textAlign: 'center' },
  beneListSearchWidth: {
    width: '90%',
    minHeight: 44,
    alignSelf: 'center',
    ...row,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: COLOR.ATHENS_GRAY,
    backgroundColor: COLOR.WHITE,
  },
  beneListSearchPadding: { paddingVertical: 10 },
  input: { ...regular(FONT_SIZE.f14), flex: 1, minHeight: 42, padding: 0 },
  colorCodeParentCard: { ...card, padding: 12 },
  colorCodeHeadText: semiBold(FONT_SIZE.f12),
  horizonalLinefullWidth: { ...line, width: '100%' },
  imgNameGroupContainer: { ...row, gap: 12 },
  innerContentForImgName: { flex: 1 },
  innerContent: { ...row, gap: 8 },
  beneficiaryNameText: medium(FONT_SIZE.f14),
  ageOfBeneficiaryText: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  genderOfBeneficiaryText: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  aadharCardDetaislOfBene: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  wildBgColorCommon: { backgroundColor: COLOR.WILD_SAND },
} as const;

const tiles = {
  containerMainBeneHome: { flex: 1, backgroundColor: COLOR.WHITE },
  containerBeneHome: { paddingHorizontal: 15 },
  tilesContainer: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 16, marginTop: 6, padding: 5 },
  // Two tiles, their gap and both paddings fill the screen's width exactly.
  tile: { width: (W - 10 - 16 - 2 * 15) / 2, margin: 0 },
  bg: {
    ...centred,
    width: (W - 10) / 2,
    height: (((W - 10) / 2) * 120) / 157,
    padding: 8,
    borderRadius: 20,
    backgroundColor: COLOR.WHITE,
    ...raised,
  },
  bgActive: { backgroundColor: COLOR.ROMAN_APPROX },
  pregnantWoman: { ...heading(FONT_SIZE.f12), textAlign: 'center', textTransform: 'uppercase' },
  cautionText: { ...regular(FONT_SIZE.f10, COLOR.REGENT_GRAY), textAlign: 'center' },
  cautionTextActive: { ...regular(FONT_SIZE.f10, COLOR.WHITE), textAlign: 'center' },
  ovalTick: { ...disc(20), position: 'absolute', top: -4, end: -4, backgroundColor: COLOR.WHITE },
  shape: { ...disc(19.8), backgroundColor: COLOR.ROMAN_APPROX },
  countContainer: { ...spread, width: '100%' },
  countLabel: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  count: heading(FONT_SIZE.f14),
  beneHomeCountBadge: { ...centred, marginTop: 6, width: '38%', height: 18, borderRadius: 9, backgroundColor: COLOR.ROMAN_APPROX },
  beneHomeCountBadgeTxt: { ...heading(FONT_SIZE.f12, COLOR.WHITE), lineHeight: 16, textAlign: 'center' },
  beneHomeAddButtonWithInfoContainer: { position: 'absolute', end: 20, bottom: 20, ...row, gap: 10 },
  beneHomeAddInfoText: { ...medium(FONT_SIZE.f12), flexShrink: 1, padding: 8, borderRadius: 8, backgroundColor: COLOR.WHITE },
  beneHomeAddTypeButton: { ...disc(60), backgroundColor: COLOR.ROMAN_APPROX, ...raised },
  beneHomeAddTypeButtonTxt: { fontSize: 30, lineHeight: 36, color: COLOR.WHITE },
  welcomeTo: regular(FONT_SIZE.f16),
  veloraZovorad: heading(FONT_SIZE.f20, COLOR.ROMAN_APPROX),
  chooseFromBelowTo: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  oval: { ...disc(44), backgroundColor: COLOR.VERYLIGHTPINK },
  ovalActive: { ...disc(44), backgroundColor: 'rgba(255, 255, 255, 0.25)' },
  ovalOuter: { ...disc(52) },
  ovalWrapper: { ...centred, marginBottom: 8 },
} as const;

const chooserSheet = {
  wrapper: { flex: 1, justifyContent: 'flex-end', backgroundColor: '#000000AA' },
  labelContainer: { ...centred, marginTop: 6 },
  contentContainer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    padding: 16,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: COLOR.WHITE,
  },
  sunMenuTouch: { flex: 1, minWidth: 96, alignItems: 'center', padding: 8 },
  subMenuText: { ...heading(FONT_SIZE.f12), textAlign: 'center' },
  style1: { ...heading(FONT_SIZE.f12), textAlign: 'center', textTransform: 'uppercase' },
  style2: { ...regular(FONT_SIZE.f10, COLOR.REGENT_GRAY), textAlign: 'center' },
} as const;

const dialogs = {
  modelContainer: { ...centred, flex: 1, backgroundColor: 'rgba(0,0,0,.5)' },
  modelInnerView: { width: W - 85, padding: 20, borderRadius: 10, backgroundColor: COLOR.WHITE },
  modalText: { ...regular(FONT_SIZE.f14), textAlign: 'center' },
  modalTopText: { ...semiBold(FONT_SIZE.f16), textAlign: 'center' },
  modalSubText: { ...regular(FONT_SIZE.f12, COLOR.STEEL_GREY), textAlign: 'center' },
  centeredView: { ...centred, flex: 1 },
  modalView: { margin: 20, padding: 24, borderRadius: 10, alignItems: 'center', backgroundColor: COLOR.WHITE, ...raised },
  button: wideButton,
  buttonOpen: { backgroundColor: COLOR.ROMAN_APPROX },
  buttonClose: { backgroundColor: COLOR.REGENT_GRAY },
  textStyle: { ...heading(FONT_SIZE.f14, COLOR.WHITE), textAlign: 'center' },
} as const;

const profile = {
  neonOrangeCardView: { ...card, backgroundColor: '#FFF1E8' },
  lastUpdated: regular(FONT_SIZE.f10, COLOR.STEEL_GREY),
  splashText: heading(FONT_SIZE.f16),
  historyView: { ...row, gap: 6, minHeight: 44 },
  historyText: medium(FONT_SIZE.f12, COLOR.LIGHT_BLUE),
  key: { ...regular(FONT_SIZE.f12, COLOR.STEEL_GREY), flex: 1 },
  val: { ...medium(FONT_SIZE.f12), flex: 1 },
  beneficiaryNameTextProfile: { ...semiBold(FONT_SIZE.f16), textAlign: 'center' },
  topBeneProfileSpalshSc: { width: '100%', minHeight: 180 },
  lastUpdatedOuterViewBeneP: { ...spread, paddingHorizontal: 16 },
  beneProfileBasicCardParent: card,
  beneProfileBasicCardTxt: semiBold(FONT_SIZE.f14),
  beneProfileBasicCardRow: { ...spread, paddingVertical: 6, gap: 12 },
  beneProfileBitMoreCardParent: { ...card, padding: 20 },
  historyTextRowViewBeneP: { ...spread, minHeight: 44 },
  profileImageContainerParent: { ...centred, marginTop: -50 },
  topImageBackgroundProfile: { width: '100%', height: 180 },
  profileImageContainer: { ...disc(104), backgroundColor: COLOR.WHITE, ...raised },
  profileImage: { width: 96, height: 96, borderRadius: 48 },
  profileImageContainerSecondary: { ...disc(64), backgroundColor: COLOR.WHITE },
  headerProfileTxt: heading(FONT_SIZE.f16, COLOR.WHITE),
  headerStyle: { backgroundColor: 'transparent' },
  ovalWrapperBeneProfile: { ...disc(96), backgroundColor: COLOR.VERYLIGHTPINK },
  ovalBeneProfile: { ...disc(88), backgroundColor: COLOR.VERYLIGHTPINK },
  bene3To6YearCapPicProfile: { position: 'absolute', end: 0, bottom: 0, ...disc(32), backgroundColor: COLOR.LIGHT_BLUE },
  beneIdContainer: { ...row, alignSelf: 'center', gap: 6 },
  beneID: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  age: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  beneAge: medium(FONT_SIZE.f12),
  rowAligned: row,
  timelineCardContainer: { ...card, padding: 12 },
  vlORKSDRAContainer: { ...badge, alignSelf: 'flex-start', backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  vlOrKSDRAText: medium(FONT_SIZE.f10, COLOR.LIGHT_BLUE),
  enrollTextTitle: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  profileBasicDetalisVal: medium(FONT_SIZE.f12),
  completeFont: medium(FONT_SIZE.f12),
  completeText: medium(FONT_SIZE.f12, COLOR.GREEN_2),
  dateFont: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
} as const;

const referral = {
  beneProfileReferalParent: card,
  beneProfileRefferalTxt: semiBold(FONT_SIZE.f14),
  beneRefferal: { ...spread, gap: 8 },
  beneRefferalHealth: { ...medium(FONT_SIZE.f12), flexShrink: 1 },
  beneRefferalDate: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  beneRefferalStatus: { ...badge, backgroundColor: COLOR.PALE_GREEN },
  beneRefferalStatusTxt: medium(FONT_SIZE.f10),
  beneRefferalToTxt: regular(FONT_SIZE.f12),
} as const;

const identity = {
  aadhaarNotFoundRowView: { ...spread, minHeight: 44, gap: 8 },
  aadhaarNotFoundComTxt: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  addTextArrowParentView: { ...row, minHeight: 44, gap: 6 },
  addTextChildText: medium(FONT_SIZE.f12, COLOR.LIGHT_BLUE),
  childAadharText: regular(FONT_SIZE.f12),
  createAbhaCardView: { ...card, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  createAbhaInsideContent: { ...row, gap: 12 },
  careProfileSuccessCardView: { ...card, backgroundColor: COLOR.PALE_GREEN },
  carProNotLinkTxt: regular(FONT_SIZE.f12),
  carProLinkNowBtn: { ...wideButton, backgroundColor: COLOR.LIGHT_BLUE },
  mobileAbhaAadNewCard: card,
  horizontalLineStyle1: { ...line, marginVertical: 8 },
  horizontalLineDottedStyle1: { marginVertical: 8, borderBottomWidth: 1, borderStyle: 'dashed', borderColor: COLOR.SILVER_APPROX },
  abhaUserNameNDHM: regular(FONT_SIZE.f12),
  bProfileMotherAadhTxt: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  newAbhaIdhealthCard: { ...card, padding: 12 },
  abhanNumberNewText: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  abhanNumberNewVal: medium(FONT_SIZE.f14),
  viewHealthRcordLink: { ...medium(FONT_SIZE.f12, COLOR.LIGHT_BLUE), textDecorationLine: 'underline' },
  horizontalLineForAbha: { ...line, marginVertical: 12 },
  texteKYC: regular(FONT_SIZE.f12),
  buttonStyle: { ...wideButton, backgroundColor: '#527CDC' },
  buttonDisable: { ...wideButton, backgroundColor: '#9C9C9C' },
  eKYCText: medium(FONT_SIZE.f14),
  eKYC: { ...row, gap: 8 },
  eKYC2Text: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
} as const;

const nominee = {
  leftContainerNomi: { ...row, flex: 1, gap: 12 },
  profileImageNominee: { width: 44, height: 44, borderRadius: 22 },
  nomineeLabel: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  nomineeName: medium(FONT_SIZE.f14),
  rightContainer: { alignItems: 'flex-end' },
  relationNomi: regular(FONT_SIZE.f12, COLOR.STEEL_GREY),
  numberForAadhaar: medium(FONT_SIZE.f12),
} as const;

const infoBox = {
  infoTextContainer: {
    marginHorizontal: 16,
    padding: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: '#FFD8D5',
    backgroundColor: '#FFE4E4',
  },
  infoTextTitle: semiBold(FONT_SIZE.f14),
  infoTextSubTitle: regular(FONT_SIZE.f12),
} as const;

const uploadAndMarks = {
  ksdraFileCard: { ...spread, gap: 12, padding: 12, borderWidth: 1, borderRadius: 10, borderColor: COLOR.ATHENS_GRAY },
  pdfJpgAcceptText: regular(FONT_SIZE.f10, COLOR.STEEL_GREY),
  fileValueNameKdr: { ...medium(FONT_SIZE.f12), flexShrink: 1 },
  BrowseWithIconCard: { ...row, minHeight: 44, gap: 6 },
  BrowseTextValueColor: medium(FONT_SIZE.f12, COLOR.LIGHT_BLUE),
  fileHeadingWidth: { width: '85%' },
  fileHeadingIconWidth: { width: '15%', alignItems: 'flex-end' },
  asteriskMark: { start: 3, color: COLOR.RED },
  error: { ...regular(FONT_SIZE.f12, COLOR.RED), padding: 5 },
} as const;

export const beneListCommon = StyleSheet.create({
  ...frames,
  ...rows,
  ...tiles,
  ...chooserSheet,
  ...dialogs,
  ...profile,
  ...referral,
  ...identity,
  ...nominee,
  ...infoBox,
  ...uploadAndMarks,
});
