import { Refusal, refuseFields, type Call } from '../area';
import { objectFor } from '../storage/objects';

/** A record may come without a photo, but not with one that the centre never uploaded. */
export function checkPhoto({ body, user }: Call, field: string): void {
  try {
    if (body[field]) objectFor(user, body[field]);
  } catch (error) {
    throw error instanceof Refusal ? refuseFields({ [field]: 'The photo was not uploaded.' }) : error;
  }
}

export const stamp = ({ now }: Call) => ({ updated_by_type: 'AWW', updated_at: now.format('YYYY-MM-DD HH:mm:ss') });
