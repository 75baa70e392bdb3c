import { dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { FamilySurveyCandidate } from '../people';

/** Those of the worker's centre, unless `body` asks for others. Rejects with the reply's text. */
export async function loadCandidates(url: string, body?: object): Promise<FamilySurveyCandidate[]> {
  const { awc_id, project_id } = sessionIds();
  const candidates = dataOf(await postSealed<unknown>(url, body ?? { awc_id, project_id }));
  return Array.isArray(candidates) ? candidates : [];
}
