import dayjs from 'dayjs';
import { Api } from '../core/request';
import { dbase } from './mainDatabase';
import { post, uploadRun } from './sync/uploadRun';

/** A face match at ration distribution, as the back end is told of it. */
interface FaceMatch {
  beneficiary_id: number | string;
  face_verified_status: unknown;
  /** Epoch milliseconds followed by the centre's id. */
  unique_id: string;
  /** "YYYY-MM-DD HH:mm:ss" */
  face_verified_date: string;
  more_info: { phone_number: string };
  net_status: string;
}

export interface FaceLog {
  beneficiary_id: string;
  benefName: string;
  logdata: FaceMatch;
  /** "2" once written and "3" once tried: both wait. "1" when the back end has it. */
  isSync: '1' | '2' | '3';
  issueMsg: string;
  /** Unix seconds of the match. */
  unq_id: number;
}

/** Notes a face match that was made without network. */
export const insertFaceLog = (match: FaceMatch, benefName: string): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run(
      `INSERT INTO logs (beneficiary_id, type, logdata, benefName, datalogTwo, isSync, issueMsg, unq_id)
         VALUES (?, 'faceToFace', ?, ?, ?, '2', '', ?)`,
      [String(match.beneficiary_id), JSON.stringify(match), benefName, match.net_status, dayjs().unix()],
    );
  });

export const getFaceLogData = async (): Promise<FaceLog[]> =>
  (await dbase.statement(statements => statements.all<FaceLog & { logdata: string }>('SELECT * FROM logs ORDER BY rowid'))).map(row => ({
    ...row,
    logdata: JSON.parse(row.logdata),
  }));

/** Tells the back end of the face matches made without network. */
export const syncFaceMatches = uploadRun({
  kind: 'faceMatch',
  sealed: ['logdata'],
  tellsAttempts: true,
  send: ({ logdata }) => post(Api.OFFLINE_FACEMATCH_LOG, JSON.parse(logdata), []),
  after: ({ outcome, message }) => (outcome === 'accepted' ? { isSync: '1', issueMsg: '' } : { isSync: '3', issueMsg: message }),
}).start;
