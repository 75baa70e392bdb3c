import dayjs from 'dayjs';
import type { Statements } from '../../platform/database';
import { dbase } from '../mainDatabase';
import { seal, unseal } from '../sealed';
import { today } from './days';

/** The centre's group photo with its place and time, as it is sent. */
export interface CentrePhoto {
  /** "YYYY-MM-DD" */
  date: string;
  awc_id: number | null;
  aww_id: number | null;
  offline_mode: 0;
  /** The JPEG. */
  base64_image: string;
  mime_type: string;
  /** The back end has it already. */
  isApiCall: boolean;
  latitude: number;
  longitude: number;
}

const insertPhoto = (statements: Statements, type: 'AWC_PIC' | 'THR_HCM_IMAGE', syncAction: number, body: object) =>
  statements.run(
    `INSERT INTO vl_common_table (id, type, timeStamp, syncAction, dataOne, customOne)
       VALUES (?1, ?2, ?1, ?3, ?4, ?5)`,
    [dayjs().unix(), type, syncAction, seal(body), today()],
  );

/** Stores the centre's photo of today; a second one takes the place of the first and waits again. */
export async function saveCentrePhoto(photo: CentrePhoto): Promise<void> {
  const syncAction = photo.isApiCall ? 1 : 0;
  await dbase.transaction(async statements => {
    const { changes } = await statements.run(
      "UPDATE vl_common_table SET syncAction = ?, timeStamp = ?, dataOne = ? WHERE type = 'AWC_PIC' AND customOne = ?",
      [syncAction, dayjs().unix(), seal(photo), today()],
    );
    if (changes === 0) await insertPhoto(statements, 'AWC_PIC', syncAction, photo);
  });
}

/** Today's photo of the centre, or null. */
export async function centrePhotoOfToday(): Promise<CentrePhoto | null> {
  const [row] = await dbase.transaction(statements =>
    statements.all<{ dataOne: string }>(
      "SELECT dataOne FROM vl_common_table WHERE type = 'AWC_PIC' AND customOne = ?",
      [today()],
    ),
  );
  return row ? unseal(row.dataOne) : null;
}

/** Queues the photo of a beneficiary who was handed a ration; it is sent as it is given. Tells whether it was kept. */
export const thrHcmImageClick = (upload: object): Promise<boolean> =>
  dbase
    .transaction(statements => insertPhoto(statements, 'THR_HCM_IMAGE', 0, upload))
    .then(
      () => true,
      () => false,
    );
