import { Api } from '../../core/request';
import { isSignedIn, type UserSession } from '../../core/session';
import { today } from '../day/days';
import { postForCentre } from '../postForCentre';
import type { QueuedRow } from '../sync/rowChanges';
import { post, uploadRun, type UploadResult } from '../sync/uploadRun';
import {
  changeFamily,
  deleteFamily,
  FamilyGone,
  opened,
  withoutMark,
  withoutWaiting,
  type Family,
  type FamilyHeadRecord,
  type FamilyMemberRecord,
  type FamilyRow,
} from './families';

/** Puts a family back to what the back end holds, unless the worker changed it meanwhile. Rejects when refused. */
export async function refreshFamily(familyId: string): Promise<void> {
  const body = { family_id: familyId, date: today() };
  const head = await postForCentre<FamilyHeadRecord>(Api.FAMILY_MEMBER_LIST, body, { outlivesSession: true });
  await changeFamily(familyId, ({ syncAction }) => (syncAction || !head ? undefined : { head, newMembers: [], deletions: [] }));
}

const save = (people: object[]) => post(Api.FAMILY_SAVE, people, [400, 404, 422]);

type Step = (family: Family) => Partial<Family>;

/** Finished steps that couldn't be written, as on a full phone, by family. They must be before anything more of it is sent. */
const unwritten = new Map<string, Step[]>();

async function write(familyId: string, step: Step): Promise<Family | undefined> {
  const steps = [...(unwritten.get(familyId) ?? []), step];
  unwritten.set(familyId, steps);
  try {
    const family = await changeFamily(familyId, before => ({
      ...steps.reduce((now, next) => ({ ...now, ...next(now) }), before),
      objection: null,
    }));
    unwritten.delete(familyId);
    return family;
  } catch (error) {
    if (error instanceof FamilyGone) unwritten.delete(familyId);
    throw error;
  }
}

/** Notes a finished step; once nothing waits any more, the family is fetched as the back end now has it. */
async function note({ family_id }: FamilyHeadRecord, step: Step): Promise<void> {
  const family = await write(family_id, step);
  // A failed fetch is made up for when the family is next opened.
  if (family?.syncAction === '') await refreshFamily(family_id).catch(() => undefined);
}

/** Families that the back end has deleted and a full phone still holds, by key. */
const gone = new Set<number>();

async function removeGone(key: number): Promise<void> {
  gone.add(key);
  await deleteFamily(key);
  gone.delete(key);
}

async function sendHead({ head }: Family): Promise<UploadResult> {
  const result = await save([head]);
  const id = result.response.data.data?.[0]?.id;
  if (result.outcome === 'accepted') {
    await note(head, now => ({
      syncAction: withoutMark(now.syncAction, 'h'),
      head: { ...now.head, id },
      newMembers: now.newMembers.map(member => ({ ...member, head_id: id })),
    }));
  }
  return result;
}

/** Takes members out of those that wait. The worker may have given up others of them meanwhile. */
function noteMembers({ head }: Family, sent: FamilyMemberRecord[]): Promise<void> {
  const texts = new Set(sent.map(member => JSON.stringify(member)));
  return note(head, now => withoutWaiting(now, member => texts.has(JSON.stringify(member))));
}

/** All in one list, of which the back end takes nobody when it refuses one. Then they go one by one. */
async function sendMembers(family: Family): Promise<UploadResult> {
  const { newMembers } = family;
  const ofAll = await save(newMembers);
  if (ofAll.outcome === 'accepted') await noteMembers(family, newMembers);
  if (ofAll.outcome !== 'refused' || newMembers.length === 1) return ofAll;

  const refusals: UploadResult[] = [];
  let result = ofAll;
  for (const member of newMembers) {
    result = await save([member]);
    if (result.outcome === 'failed') return result;
    if (result.outcome === 'refused') refusals.push(result);
    // At once: the app may be closed before the next one is answered.
    else await noteMembers(family, [member]);
  }
  return refusals[0] ?? result;
}

/**
 * A deletion that fails isn't tried again: the person is back with the next fetch, and the screens tell why. One that met
 * the session's end waits on, since the sign-out would wipe that word unread.
 */
async function sendDeletions({ id: key, head, deletions }: Family, session: UserSession, membersWereAdded = false): Promise<UploadResult> {
  let result!: UploadResult;
  let refusal: Family['refusal'] = null;
  const failed: Family['deletions'] = [];
  for (const deletion of deletions) {
    result = await post(Api.FAMILY_MEMBER_DELETE_V1, deletion, []);
    if (result.outcome !== 'accepted') {
      // By now she may have signed in again.
      if (!isSignedIn(session)) return result;
      failed.push(deletion);
      refusal = result.response.data;
    } else if (deletion.parent_id === '1') {
      await removeGone(key).catch(() => undefined);
      return result;
    } else {
      // At once: the app may be closed before the next one is answered.
      await write(head.family_id, now => {
        const left = now.deletions.filter(({ id, parent_id }) => id !== deletion.id || parent_id === '1');
        return { deletions: left, syncAction: left.length > 0 ? now.syncAction : withoutMark(now.syncAction, 'd') };
      });
    }
  }
  if (membersWereAdded && failed.length === 0) await save([head]);

  await note(head, now => ({
    syncAction: now.deletions.length > failed.length ? now.syncAction : withoutMark(now.syncAction, 'd'),
    refusal,
  }));
  return result;
}

/** One step, or two where both concern members. What then still waits is taken by the next round of the run. */
async function sendFamily(family: Family, session: UserSession): Promise<UploadResult> {
  const { syncAction, newMembers, head } = family;
  if (gone.has(family.id)) {
    await removeGone(family.id);
    throw new Error('Nothing of this family is left to send');
  }
  if (unwritten.has(head.family_id)) {
    await write(head.family_id, () => ({}));
    throw new Error('What was sent of the family is noted only now: the next round takes the rest');
  }
  if (syncAction.includes('h')) return sendHead(family);
  if (newMembers.length === 0) return sendDeletions(family, session);
  const added = await sendMembers(family);
  return added.outcome !== 'failed' && syncAction.includes('d') ? sendDeletions(family, session, added.outcome === 'accepted') : added;
}

/** Sends the families' changes. */
export const syncFamilies = uploadRun<FamilyRow & QueuedRow>({
  kind: 'family',
  sealed: ['dataOne', 'dataTwo', 'dataThree'],
  send: (row, session) => sendFamily(opened(row), session),
  after: ({ outcome, status, message }) => (outcome === 'refused' ? { issue_type: status, issueMsg: message } : undefined),
}).start;
