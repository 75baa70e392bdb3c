import { decrypt } from '../../core/config';
import type { FilteredResponse } from '../../core/envelope';
import { Api } from '../../core/request';
import { serverDateOfToday } from '../../core/serverDate';
import { refreshPerson } from '../cache/lists';
import { announceDayChange, type ChecklistRow } from '../day/checklist';
import { asOpenValue, repeatActivities, type ActivityEntry, type DayRecordRow } from '../day/dayRecords';
import { dayKey, dayOfKey, today } from '../day/days';
import { subjectOf, type FacePhoto } from '../day/photos';
import { dbase } from '../mainDatabase';
import { postNewest } from '../newest';
import { unseal } from '../sealed';
import { owedRows } from '../waitingRows';
import type { QueuedRow, RowChange } from './rowChanges';
import { countUnsent } from './unsentRecords';
import { post, uploadRun, type UploadQueue, type UploadResult } from './uploadRun';

const SENT = 2;
const REFUSED = 3;

/** The flag and the message that a reply leaves in a day's record. Only failed ones wait on. */
const marked =
  (flag: string, whenRefused = REFUSED) =>
  ({ outcome, status, message }: UploadResult) => ({
    [flag]: { accepted: SENT, refused: whenRefused, failed: 0 }[outcome],
    issue_type: outcome === 'failed' ? status : 0,
    issueMsg: outcome === 'accepted' ? '' : message,
  });

const dayRecords = {
  centre: 'awc_id',
  sealed: ['data'],
  tellsAttempts: true,
  // The worker can't mend such a record, so a refused one is done with.
  after: marked('sync_status', SENT),
} satisfies Partial<UploadQueue>;

type DayRecord = QueuedRow & DayRecordRow;

export const syncActivities = uploadRun<DayRecord>({
  ...dayRecords,
  kind: 'activities',
  async send({ data, date, time }, { awc_id, id }) {
    const entries: ActivityEntry[] = unseal(data);
    // Only a help for the next days, for which a full phone has no room.
    await repeatActivities(awc_id, entries).catch(() => undefined);
    const awc_activity_tracking = entries.map(entry => ({
      activity_performed: entry.activity_performed,
      activity_id: entry.id,
      isSave: true,
    }));
    const body = { date, time, awc_id, aww_id: id, awc_activity_tracking, offline_mode: 1 };
    return post(Api.GET_AWC_ACTIVITY_V2, body, [400, 404, 422]);
  },
}).start;

export const openDayUploads = uploadRun<DayRecord>({
  ...dayRecords,
  kind: 'openDay',
  send: ({ data, date, time }, { awc_id, id }) =>
    post(
      Api.SET_AWC_OPEN_STATUS,
      { awc_opened: asOpenValue(decrypt(data)), date, time, awc_id, aww_id: id, offline_mode: 1, reason: 'offline' },
      [400, 422],
    ),
});

/** Attendance and morning snacks. */
export const checklistUploads = uploadRun<QueuedRow & ChecklistRow>({
  kind: 'attendance',
  sealed: ['theData'],
  tellsAttempts: true,
  send: ({ timeStamp, syncData }, session) =>
    post(
      Api.AWC_SET_DETAILS,
      {
        awc_id: session.awc_id,
        date: dayOfKey(timeStamp),
        state_id: session.state_id,
        district_id: session.district_id,
        project_id: session.project_id,
        sector_id: session.sector_id,
        status: session.status === 'active' ? 1 : 0,
        awc_code: session.awc_code,
        awc_name: session.awc_name,
        aww_id: session.id,
        awc_beneficiary_zovorad: JSON.parse(syncData!),
        offline_mode: 1,
      },
      [400, 404, 422],
    ),
  after: marked('isSync'),
  told: announceDayChange,
});

export const syncOpenDay = openDayUploads.start;

export async function syncAttendance(): Promise<void> {
  // Under a wrong clock today's list looks like another day's, and the next save would start from an empty one.
  const isDaySure = Boolean(await serverDateOfToday().catch(() => undefined));
  await dbase
    .transaction(async statements => {
      if (isDaySure) await statements.run('DELETE FROM daily_checklist WHERE isSync = 2 AND timeStamp <> ?', [dayKey(today())]);
      // Older apps stored days without a change as waiting.
      await statements.run(`UPDATE daily_checklist SET isSync = 1 WHERE isSync = 0 AND ${owedRows('attendance')} IS NOT TRUE`);
    })
    .catch(() => undefined);
  await checklistUploads.start();
}

/** The centre's group photos. */
export const syncCentrePhotos = uploadRun({
  kind: 'centrePhoto',
  sealed: ['dataOne'],
  tellsAttempts: true,
  send: ({ dataOne }) => post(Api.SAVE_AWC_PHOTO, unseal(dataOne), [400, 404, 422]),
  after: marked('syncAction'),
  told: ({ outcome }) => outcome === 'accepted' && countUnsent(),
}).start;

/** Photos of beneficiaries' faces. A refused one isn't sent again: her next photo takes its place. */
const facePhotoUploads = uploadRun({
  kind: 'facePhoto',
  sealed: ['dataOne'],
  send: ({ dataOne }) => post(Api.THR_UPLOAD_IMAGE_V1, unseal(dataOne), [400, 404, 422]),
  after({ outcome, status }): RowChange | undefined {
    if (outcome === 'accepted') return { syncAction: '' };
    if (outcome === 'refused') return { issue_type: status };
  },
  told({ outcome }, { dataOne }) {
    if (outcome !== 'accepted') return;
    const { beneficiary_type, beneficiary_id } = unseal<FacePhoto>(dataOne);
    void refreshPerson(beneficiary_type, beneficiary_id, { inBackground: true });
  },
});

export const syncFacePhotos = facePhotoUploads.start;

/** Posts a photo that was just taken. An older one of hers isn't sent meanwhile, nor once this one was accepted. */
export const postFacePhoto = (upload: FacePhoto, send: (marksOlder: boolean) => Promise<FilteredResponse>): Promise<FilteredResponse> =>
  postNewest(facePhotoUploads, 'facePhoto', subjectOf(upload), send);
