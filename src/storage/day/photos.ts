import { dbase } from '../mainDatabase';
import { dropHeld, storeNewest } from '../newest';
import { unseal } from '../sealed';
import { today } from './days';

/** The centre's group photo with its place and time, as it is sent. */
interface CentrePhoto {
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

/** Stores the centre's photo of today; a second one takes the place of the first and waits again. */
export const saveCentrePhoto = (photo: CentrePhoto): Promise<void> =>
  dbase.transaction(statements => storeNewest(statements, 'AWC_PIC', today(), photo, photo.isApiCall ? 1 : 0));

/** Today's photo of the centre, or null. */
export async function centrePhotoOfToday(): Promise<CentrePhoto | null> {
  const [row] = await dbase.statement(statements =>
    statements.all<{ dataOne: string }>("SELECT dataOne FROM vl_common_table WHERE type = 'AWC_PIC' AND customOne = ?", [today()]),
  );
  return row ? unseal(row.dataOne) : null;
}

/** A beneficiary's face, as it is sent. */
export interface FacePhoto {
  beneficiary_id?: number | string;
  beneficiary_type?: string;
}

/** Whose photo it is. */
export const subjectOf = ({ beneficiary_id }: FacePhoto) => String(beneficiary_id);

/** Queues the photo of a beneficiary's face; it is sent as it is given. Tells whether it was kept. */
export const queueFacePhoto = (upload: FacePhoto): Promise<boolean> =>
  dbase
    .transaction(statements => storeNewest(statements, 'THR_HCM_IMAGE', subjectOf(upload), upload))
    .then(
      () => true,
      () => false,
    );

/** Her face was verified another way: an older photo, judged after it, would take that back. */
export const dropFacePhoto = async (beneficiaryId: number | string | undefined): Promise<void> => {
  await dbase.transaction(statements => dropHeld(statements, 'THR_HCM_IMAGE', subjectOf({ beneficiary_id: beneficiaryId })));
};
