import { decrypt } from '../../core/config';
import { BENEFICIARY_TYPES, isWithoutAadhaar } from '../../core/constants/beneficiaryLists';
import { currentLanguage, translate } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { Api } from '../../core/request';
import { outdateCategory, renewCategory, whileListsChange } from '../cache/lists';
import { countUnsent } from '../sync/unsentRecords';
import { post, uploadRun, type UploadQueue, type UploadResult } from '../sync/uploadRun';
import type { RegistrationRequest } from './queue';

const requestOf = (theData: string): RegistrationRequest => JSON.parse(decrypt(theData));

/** Why the service turned a registration down, as the phone keeps it: a line for each fault, or one text for all. */
function refusalOf({ response: { errors }, message }: UploadResult): string {
  const faults = Object.values<{ message?: string }>(errors ?? {}).flatMap(fault => fault.message ?? []);
  return JSON.stringify([{ message: faults.length > 0 ? faults.map(fault => `${translate(fault)}\n`) : message }]);
}

/** The text of a kept refusal. */
export function keptRefusalText(issueMsg: string | null): string {
  if (!issueMsg) return '';
  const [{ message }] = JSON.parse(issueMsg) as [{ message: string | string[] | null }];
  return [message ?? ''].flat().join('').trim();
}

/** The categories that gain somebody by it. */
function joinedBy({ beneficiary_type, age_unit, children_details }: RegistrationRequest): (string | undefined)[] {
  const hasChildren = Array.isArray(children_details) && children_details.length > 0;
  return [age_unit ? 'Orphan' : beneficiary_type, ...(hasChildren ? ['children_0m_6m'] : [])];
}

/** What was sent that neither badge nor lists show yet: how many, and the categories that gained somebody. */
let news = { sent: 0, categories: new Set<string | undefined>() };

const queue = {
  centre: 'awcId',
  sealed: ['theData'],
  atOnce: 1,
  send({ theData }) {
    news.sent += 1;
    const request = requestOf(theData);
    const url = isWithoutAadhaar(request) ? Api.CREATE_BENEFICIARY_NON_ADHAAR : Api.CREATE_BENEFICIARY;
    const joined = joinedBy(request);
    // The app may be closed before the last one is sent, and only then are the lists asked for.
    return whileListsChange(joined, async () => {
      const result = await post(url, request, [400, 404, 409, 422], currentLanguage());
      if (result.outcome === 'accepted') joined.forEach(outdateCategory);
      return result;
    });
  },
  after(result) {
    if (result.outcome === 'accepted') return 'remove';
    if (result.outcome === 'refused') return { syncAction: '3', issue_type: 'true', issueMsg: refusalOf(result) };
  },
  told({ outcome }, { theData }) {
    if (outcome === 'accepted') joinedBy(requestOf(theData)).forEach(type => news.categories.add(type));
  },
} satisfies Partial<UploadQueue>;

const registrations = uploadRun({ ...queue, kind: 'registration' });
const orphans = uploadRun({ ...queue, kind: 'orphan' });

/**
 * Sends the registrations that wait, and then brings up to date the lists that gained somebody. Whoever calls while it
 * runs joins it.
 */
export async function syncRegistrations({ orphansToo = false } = {}): Promise<void> {
  if (!isOnline()) return;
  await Promise.all([registrations.start(), orphansToo && orphans.start()]);

  // Of all who joined, the first to come here does the rest.
  const { sent, categories } = news;
  news = { sent: 0, categories: new Set() };
  for (const type of [...BENEFICIARY_TYPES, 'Orphan']) if (categories.has(type)) renewCategory(type);
  if (sent > 0 || categories.size > 0) await countUnsent();
}
