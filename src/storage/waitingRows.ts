import type { TableName } from './tables';

const NOT_EMPTY = (column: string) => `COALESCE(${column}, '') NOT IN ('', '[]')`;

/**
 * Which rows the back end still has to get or has turned down, by table, as SQL conditions: what the worker counts as
 * saved, or must yet be told of.
 */
export const OWED_ROWS: Partial<Record<TableName, string>> = {
  daily_checklist: `isSync IN ('0', '3') AND ${NOT_EMPTY('syncData')}`,
  add_benificiary: "syncAction IN ('add', '3')",
  vl_awc_beneficiary: 'sync_status IN (0, 3)',
  vl_common_table: `
    (type IN ('AWC_PIC', 'thr_hcm_module') AND syncAction IN ('0', '3'))
    OR (type IN ('THR_HCM_IMAGE', 'PARENT_AADHAAR') AND syncAction = '0')
    OR (type = 'FAMILY_LIST' AND syncAction <> '')`,
  logs: "isSync IN ('2', '3')",
};

/**
 * Which rows the back end hasn't got yet, by table, as SQL conditions. Rows that it turned down for good carry another
 * flag or its message, and wait no more.
 */
export const WAITING_ROWS: Partial<Record<TableName, string>> = {
  daily_checklist: `isSync = 0 AND ${NOT_EMPTY('syncData')}`,
  add_benificiary: "syncAction = 'add'",
  vl_awc_beneficiary: 'sync_status = 0',
  vl_common_table: `
    (type IN ('AWC_PIC', 'thr_hcm_module', 'PARENT_AADHAAR') AND syncAction = 0)
    OR (type = 'THR_HCM_IMAGE' AND syncAction = 0 AND COALESCE(issue_type, '') = '')
    OR (type = 'FAMILY_LIST' AND syncAction <> '' AND COALESCE(issue_type, '') = '')`,
};
