import { decrypt } from '../../core/config';
import { readSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { totalUnsyncHeaderCount } from '../../core/store/userSlice';
import type { DistributionType } from '../cache/distributionQueue';
import type { ChecklistRow } from '../day/checklist';
import { unsentDayRecords } from '../day/dayRecords';
import { dayOfKey } from '../day/days';
import { dbase } from '../mainDatabase';
import { unseal } from '../sealed';
import { owedRows } from '../waitingRows';

interface CommonRow {
  id: number;
  type: string;
  timeStamp: number;
  syncAction: string;
  dataOne: string | null;
  dataTwo: string | null;
  customOne: string;
  customTwo: string | null;
  issue_type: string | null;
  issueMsg: string | null;
}

/** A queued registration, opened: `theData` is the request as JSON. */
interface QueuedRegistration {
  id: number;
  theData: string;
  type: string;
  timeStamp: string;
  awcId: string;
  /** "add" while it waits, "3" once it was turned down. */
  syncAction: string;
  issue_type: string | null;
  issueMsg: string | null;
}

type UnsentCentrePhoto = CommonRow & { base64_image: string };
type UnsentRations = CommonRow & { date: string; data: object[]; beneficiary_type: DistributionType };

/** The days' lists of attendance and morning snacks that wait or were turned down, still sealed. */
async function unsentChecklists(): Promise<{ attendance_ms: ChecklistRow[] }> {
  return {
    attendance_ms: await dbase.statement(statements =>
      statements.all<ChecklistRow>(`SELECT * FROM daily_checklist WHERE ${owedRows('attendance')}`),
    ),
  };
}

export async function unsentRegistrations(): Promise<{ beneficiary: QueuedRegistration[] }> {
  const session = await readSession();
  const rows = await dbase.statement(statements =>
    statements.all<QueuedRegistration>(`SELECT * FROM add_benificiary WHERE awcId = ? AND (${owedRows('registration', 'orphan')})`, [
      session?.awc_id ?? null,
    ]),
  );
  return { beneficiary: rows.map(row => ({ ...row, theData: decrypt(row.theData) })) };
}

/** Centre photos and ration records that wait or were turned down. */
async function unsentPhotosAndRations(): Promise<{ awc_pic: UnsentCentrePhoto[]; thr_hcm: UnsentRations[] }> {
  const rows = await dbase.statement(statements =>
    statements.all<CommonRow>(`SELECT * FROM vl_common_table WHERE ${owedRows('centrePhoto', 'rations')}`),
  );
  return {
    awc_pic: rows
      .filter(({ type, dataOne }) => type === 'AWC_PIC' && dataOne)
      .map(row => ({ ...row, base64_image: decrypt(row.dataOne!) })),
    thr_hcm: rows
      .filter(({ type, dataTwo }) => type === 'thr_hcm_module' && dataTwo)
      .map(row => ({
        ...row,
        date: dayOfKey(row.timeStamp),
        data: unseal<object[]>(row.dataTwo!),
        beneficiary_type: row.customTwo as DistributionType,
      }))
      .filter(({ data }) => data.length > 0),
  };
}

/** What the back end hasn't got or has turned down, in the four groups that the pending-records screen reads. */
export type UnsyncedRecordLists = [
  { current: Awaited<ReturnType<typeof unsentPhotosAndRations>> },
  { current: Awaited<ReturnType<typeof unsentDayRecords>> },
  { current: Awaited<ReturnType<typeof unsentChecklists>> },
  { current: Partial<Awaited<ReturnType<typeof unsentRegistrations>>> },
];

/** Counts what the headers' badge shows. A group that can't be read counts as empty. */
export async function countUnsent(): Promise<void> {
  const days = await unsentDayRecords().catch(() => ({ activity: [], open_close: [] }));
  const checklists = await unsentChecklists().catch(() => ({ attendance_ms: [] }));
  const registrations = await unsentRegistrations().catch(() => ({ beneficiary: undefined }));
  const { awc_pic, thr_hcm } = await unsentPhotosAndRations().catch(() => ({ awc_pic: [], thr_hcm: [] }));
  const photos = [...new Map(awc_pic.map(row => [JSON.stringify(row), row])).values()];

  const arr: UnsyncedRecordLists = [
    { current: { awc_pic: photos, thr_hcm } },
    { current: days },
    { current: checklists },
    { current: registrations },
  ];
  const total_count =
    photos.length +
    thr_hcm.length +
    days.activity.length +
    days.open_close.length +
    checklists.attendance_ms.length +
    (registrations.beneficiary?.length ?? 0);
  appStore.dispatch(totalUnsyncHeaderCount({ arr, total_count }));
}
