import { Api } from '../core/request';
import { refreshPerson } from './cache/lists';
import { dbase } from './mainDatabase';
import { postNewest, storeNewest } from './newest';
import { unseal } from './sealed';
import { post, uploadRun } from './sync/uploadRun';

interface ParentRecord {
  /** The child's. */
  beneficiary_id?: number | string;
  beneficiary_type?: string;
}

const send = (record: object) => post(Api.NON_BENEFICIARY_PROFILE_SAVE, record, [400, 404, 422]);

/** Parents who passed the eKYC for a child. The worker can't mend a refused record, so any answer ends its wait. */
const uploads = uploadRun({
  kind: 'parent',
  sealed: ['dataOne'],
  send: ({ dataOne }) => send(unseal(dataOne)),
  after: ({ outcome }) => (outcome === 'failed' ? undefined : 'remove'),
  told(_, { dataOne }) {
    const { beneficiary_type, beneficiary_id } = unseal<ParentRecord>(dataOne);
    void refreshPerson(beneficiary_type, beneficiary_id, { inBackground: true });
  },
});

export const syncParentRecords = uploads.start;

/**
 * Stores the record, which is then sent in the background; without an answer it goes with the next full sync. A phone that is
 * full can't keep it, but can still send it. Tells whether one of the two has it.
 */
export async function sendParentRecord(record: ParentRecord): Promise<boolean> {
  const child = String(record.beneficiary_id);
  try {
    await dbase.transaction(statements => storeNewest(statements, 'PARENT_AADHAAR', child, record));
    void syncParentRecords();
    return true;
  } catch {
    let isAnswered = false;
    const post = async () => {
      const { outcome, response } = await send(record);
      isAnswered = outcome !== 'failed';
      return response;
    };
    await postNewest(uploads, 'parent', child, post).catch(() => undefined);
    return isAnswered;
  }
}
