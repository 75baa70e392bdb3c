import type { FilteredResponse } from '../../core/envelope';
import { isOnline } from '../../core/network';
import { Api, postPlain, SOMETHING_WRONG } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { contextState } from '../../core/store/contextStore';
import { withLimit } from '../../core/timing';
import { logEvent } from '../../platform/analytics';
import { areFacesServed } from '../faceFetches';
import type { ThrHcmListRecord } from '../row';

export interface MatchResult {
  type: 'result';
  isMatched: boolean;
  /** What the server said about a video. */
  reply?: { code: number; message: string };
}

/** Why the phone can't start a match. */
export interface MatchAlert {
  type: 'alert';
  heading: string;
  text: string;
}

type VideoEnd = MatchResult | { type: 'fault'; message: string };

const MATCHED = 20001;
/** The video shows no face that can be read. */
export const BAD_VIDEO = 40103;
const NOT_MATCHED = [40102, BAD_VIDEO, 40104];
const REFUSED = 30001;

export function alertWithout(vector: number[] | null, hour: number): MatchAlert {
  if (vector) {
    return {
      type: 'alert',
      heading: 'The saved photo is corrupted',
      text: ' Please update the beneficiary’s photo from their profile. Try THR distribution after the photo is updated.',
    };
  }
  return {
    type: 'alert',
    heading: 'FRS data not available at the moment',
    text: areFacesServed(hour) ? 'Please try again after sometime.' : 'Please try again during 8 AM - 8 PM.',
  };
}

export function readVideoReply({ error, data }: FilteredResponse): VideoEnd {
  const reply = { code: Number(data.code), message: data.message ?? '' };
  if (!error && reply.code === MATCHED) return { type: 'result', isMatched: true, reply };
  if (error ? reply.code === REFUSED : NOT_MATCHED.includes(reply.code)) return { type: 'result', isMatched: false, reply };
  return { type: 'fault', message: reply.message || SOMETHING_WRONG };
}

/** Has the server compare a video with the receiver's stored face. */
export async function matchVideo(row: ThrHcmListRecord, vector: number[] | null, profile_video: string): Promise<VideoEnd> {
  const { awc_id, aww_id, state_id, district_id, project_id } = sessionIds();
  const fields = {
    awc_id,
    aww_id,
    awc_code: contextState().userData?.awc_code,
    offline_mode: 0,
    state_id,
    district_id,
    project_id,
    beneficiary_id: row.beneficiary_id,
    beneficiary_type: row.beneficiary_type,
    vector_image: vector ? JSON.stringify(vector) : '',
    profile_video,
  };
  logEvent('THR_Face_Matching_Low_Device');
  const reply = isOnline() && (await withLimit(postPlain(Api.THR_MATCH_VIDEO, fields, { lang: 'en' })));
  const end: VideoEnd = reply ? readVideoReply(reply) : { type: 'fault', message: 'Network is not reachable.' };

  if (end.type === 'result' && end.isMatched) logEvent('THR_Face_Matching_Low_Device_Success');
  else logEvent('THR_Face_Matching_Low_Device_Failed', { error: end.type === 'fault' ? end.message : end.reply?.message });
  return end;
}
