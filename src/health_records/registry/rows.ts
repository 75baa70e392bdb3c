/*
 * Turns a register record into labelled lines of text and builds the request that fetches it.
 * Tables list the rows in the order of display, and filled looks up each field and words its
 * value. A row's own shows function decides what stands for a missing value, with dashes as the
 * default.
 */
import { groupedHealthId } from '../../core/text/masks';

/** A mother's entries in the national register of maternal and child health, shown as they come. */
export type RchProfileRecord = Record<string, string | number | boolean | null | undefined>;
type Value = RchProfileRecord[string];

/**
 * Zero counts as missing here, as do an empty text, null and false: 0 gives '---'.
 */
const orDashes = (value: Value) => (value ? String(value) : '---');
const orBlank = (value: Value) => (value ? String(value) : '');
/**
 * Zero is a real answer for these rows: 0 gives '0', while null gives an empty text.
 */
const keepsZero = (value: Value) => (value === 0 ? '0' : orBlank(value));

interface Row {
  label: string;
  /**
   * The key in the record. For visit rows it lacks the prefix that visitRows adds.
   */
  field: string;
  shows?: (value: Value) => string;
  /** Else each word of the label starts with a capital. */
  keepsCase?: boolean;
}

const NAME_AND_NUMBER: Row[] = [
  { label: 'Name', field: 'PW_Name', shows: keepsZero },
  { label: 'ABHA id', field: 'Mother_HealthIdNumber' },
];
const EXPECTED_DELIVERY: Row = { label: 'Expected Delivery Date', field: 'EDD_Date', shows: orBlank };
const DELIVERY_DATE: Row = { label: 'Delivery Date', field: 'Delivery_date' };
const DELIVERY_TYPE: Row = { label: 'Delivery Type', field: 'Delivery_Type' };

/**
 * The keys double as MotherType, so a new kind of mother is added here first. "Delivery place"
 * reads Delivery_Place_Name for a pregnant woman but Delivery_Place for a lactating mother, who
 * has the name in a row of its own.
 */
const PROFILE_ROWS = {
  pregnant_woman: [
    ...NAME_AND_NUMBER,
    { label: 'Last Menstrual Period', field: 'LMP_Date', shows: orBlank },
    EXPECTED_DELIVERY,
    { label: 'Date of TT1 Dose', field: 'TT1' },
    { label: 'Date of TT2 Dose', field: 'TT2' },
    { label: 'Date of TT Booster', field: 'TTB' },
    DELIVERY_DATE,
    { label: 'Delivery place', field: 'Delivery_Place_Name' },
    DELIVERY_TYPE,
  ],
  lactating_mother: [
    ...NAME_AND_NUMBER,
    EXPECTED_DELIVERY,
    DELIVERY_DATE,
    { label: 'Delivery place', field: 'Delivery_Place' },
    { label: 'Delivery Place Name', field: 'Delivery_Place_Name' },
    DELIVERY_TYPE,
    { label: 'Still_Birth', field: 'Still_Birth', shows: keepsZero },
    ...['PNC1_Type', 'PNC1_Date', 'PNC1_DangerSign_Mother', 'PNC1_PPC'].map(field => ({ label: field, field, keepsCase: true })),
  ],
} satisfies Record<string, Row[]>;
export type MotherType = keyof typeof PROFILE_ROWS;

const VISIT_ROWS: Row[] = [
  { label: 'ANM Name', field: 'ANM_Name', keepsCase: true },
  { label: 'ANM Contact', field: 'ANM_Contact_No', keepsCase: true },
  { label: 'Asha name', field: 'ASHA_Name' },
  { label: 'Asha Contact', field: 'ASHA_Contact_No' },
  { label: 'Hemoglobin', field: 'Hb_gm' },
  { label: 'Folic Acid', field: 'FA_Given' },
  { label: 'Iron Folic Acid', field: 'IFA_Given' },
];

/**
 * The prefix is joined to the field before the lookup: for visit 2, 'ANC2_' and 'Hb_gm' read
 * ANC2_Hb_gm, and 11 becomes '11'. A field that is not in the record goes to shows as undefined.
 */
const filled = (rows: Row[], record: RchProfileRecord, prefix = '') =>
  rows.map(({ label, field, shows = orDashes, keepsCase }) => ({ label, value: shows(record[prefix + field]), keepsCase }));
export type FilledRows = ReturnType<typeof filled>;

/**
 * Without a record the empty default still yields all rows, filled with placeholders.
 */
export const profileRows = (type: MotherType, record: RchProfileRecord = {}) => filled(PROFILE_ROWS[type], record);

export const visitRows = (visit: number, record: RchProfileRecord = {}) => filled(VISIT_ROWS, record, `ANC${visit}_`);

/** The register knows a number only with its hyphens. Anything but a stored number of 14 characters is asked as null. */
export const registryRequest = (stored: string, beneficiary_type: MotherType) => ({
  health_id: stored.length === 14 ? groupedHealthId(stored) : null,
  beneficiary_type,
});
