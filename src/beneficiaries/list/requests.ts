import { askForCentreUsers } from '../../accounts';
import { Api, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { askForList, type ListRecord } from '../../storage/cache/lists';

export const askForRows = (type: string, options: { refresh?: boolean } = {}): Promise<string | undefined> =>
  type === 'AWC_User' ? askForCentreUsers(options) : askForList(type, options);

/** Goes out with the press on a row. The profile asks for what it shows by itself, so the answer isn't read. */
export function askForMoreDetails({ id, beneficiary_type, child_sam_mam_type, dob, created_at }: ListRecord): void {
  const body = {
    beneficiary_type,
    beneficiary_id: id,
    child_sam_mam_type,
    dob,
    created_at: created_at?.slice(0, 10) || undefined,
    awc_id: sessionIds().awc_id,
  };
  void postSealed(Api.GET_BENEFICIARY_MORE_DETAILS, body, { inBackground: true });
}
