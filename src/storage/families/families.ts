import dayjs from 'dayjs';
import { dbase } from '../mainDatabase';
import { seal, unseal } from '../sealed';

interface Person {
  /** The back end's id; a person added on the phone has none until the family is fetched again. */
  id?: number;
  /** Deleted on the phone. */
  isDeleted?: boolean;
  name?: string;
  gender?: string;
  dob?: string;
  aadhar_number?: string;
  [field: string]: unknown;
}
export type FamilyMemberRecord = Person;
export interface FamilyHeadRecord extends Person {
  family_id: string;
  /** These three are the back end's. */
  family_number?: string | number;
  member_count?: number;
  created_at?: string;
  members: FamilyMemberRecord[];
}

interface FamilyDeletionRecord {
  head_id: number;
  id: number;
  /** "1" for the head, "2" for a member. */
  parent_id: '1' | '2';
  family_id: string;
  dob?: string;
  gender?: string;
  name?: string;
}

/**
 * What of a family the back end hasn't got yet: "h" its head, "m" members, "d" deletions, in the order in which they
 * came up; "" when nothing waits.
 */
export type Pending = '' | 'h' | 'm' | 'd' | 'hm' | 'md' | 'dm';

export interface Family {
  /** The key on this phone. */
  id: number;
  syncAction: Pending;
  head: FamilyHeadRecord;
  newMembers: FamilyMemberRecord[];
  deletions: FamilyDeletionRecord[];
  /** The back end's reply to a deletion that failed. */
  refusal: { message?: string } | null;
  /** Why the back end turned down what waits. It is sent again all the same, but holds up no sign-out. */
  objection: string | null;
}

/** A family as its row holds it. */
export interface FamilyRow {
  id: number;
  syncAction: string;
  dataOne: string;
  dataTwo: string | null;
  dataThree: string | null;
  customThree: string | null;
  issue_type: string | null;
  issueMsg: string | null;
}

/** The back end's list may leave the members out. */
const withMembers = (head: FamilyHeadRecord): FamilyHeadRecord => ({ ...head, members: head.members ?? [] });

export const opened = (row: FamilyRow): Family => ({
  id: row.id,
  syncAction: row.syncAction as Pending,
  head: withMembers(unseal(row.dataOne)),
  newMembers: row.dataTwo ? unseal(row.dataTwo) : [],
  deletions: row.dataThree ? unseal(row.dataThree) : [],
  refusal: row.customThree ? JSON.parse(row.customThree) : null,
  objection: row.issue_type ? (row.issueMsg ?? '') : null,
});

const sealList = (list: object[]) => (list.length > 0 ? seal(list) : null);

/** Keys made in one go differ by their index. */
export const newKey = (index = 0): number => Date.now() * 1000 + index;

const OF_ALL = "FROM vl_common_table WHERE type = 'FAMILY_LIST' ORDER BY rowid";
const ALL_ROWS = `SELECT * ${OF_ALL}`;

/** All families, in the order in which they were stored. */
export const allFamilies = async (): Promise<Family[]> =>
  (await dbase.statement(statements => statements.all<FamilyRow>(ALL_ROWS))).map(opened);

/** A family in a list, which is opened when it is first looked at: that takes longer than reading it. */
export interface ListedFamily {
  id: number;
  /** Undefined when its row can't be opened, which must not take the rest of the list along. */
  head: () => FamilyHeadRecord | undefined;
}

function listed({ id, dataOne }: Pick<FamilyRow, 'id' | 'dataOne'>): ListedFamily {
  let head: FamilyHeadRecord | undefined;
  return {
    id,
    head() {
      try {
        return (head ??= withMembers(unseal(dataOne)));
      } catch {
        return undefined;
      }
    },
  };
}

/** The same families, or the `first` of them, for whoever looks at few. */
export const listedFamilies = async (first = -1): Promise<ListedFamily[]> =>
  (await dbase.statement(({ all }) => all<Pick<FamilyRow, 'id' | 'dataOne'>>(`SELECT id, dataOne ${OF_ALL} LIMIT ?`, [first]))).map(listed);

/** Stores a family that the worker has just recorded, with its head only, and gives its id. */
export const insertFamilyHead = (head: FamilyHeadRecord): Promise<string> =>
  dbase.transaction(async statements => {
    await statements.run("INSERT INTO vl_common_table (id, type, timeStamp, syncAction, dataOne) VALUES (?, 'FAMILY_LIST', ?, 'h', ?)", [
      newKey(),
      dayjs().unix(),
      seal(head),
    ]);
    return head.family_id;
  });

export class FamilyGone extends Error {}

/**
 * Changes a family as it stands now, whatever happened to it since the caller read it: a new list gives it another
 * key. Gives the changed family, or undefined when `change` left it alone. Rejects when the phone has it no more.
 */
export const changeFamily = (familyId: string, change: (family: Family) => Partial<Family> | undefined): Promise<Family | undefined> =>
  dbase.transaction(async statements => {
    const rows = await statements.all<FamilyRow>(ALL_ROWS);
    const row = rows.findLast(({ dataOne }) => String(unseal<FamilyHeadRecord>(dataOne).family_id) === String(familyId));
    if (!row) throw new FamilyGone('The phone has this family no more');
    const before = opened(row);
    const changes = change(before);
    if (!changes) return undefined;
    // What was objected to has been changed, unless the change says otherwise.
    const family = { ...before, objection: null, ...changes };
    const issue = family.objection === null ? [null, null] : [row.issue_type, family.objection];
    await statements.run(
      `UPDATE vl_common_table SET syncAction = ?, dataOne = ?, dataTwo = ?, dataThree = ?, customThree = ?,
           issue_type = ?, issueMsg = ?
         WHERE type = 'FAMILY_LIST' AND id = ?`,
      [
        family.syncAction,
        seal(family.head),
        sealList(family.newMembers),
        sealList(family.deletions),
        family.refusal && JSON.stringify(family.refusal),
        ...issue,
        family.id,
      ],
    );
    return family;
  });

const withMark = (pending: Pending, mark: 'm' | 'd') => (pending.includes(mark) ? pending : pending + mark) as Pending;
export const withoutMark = (pending: Pending, mark: 'h' | 'm' | 'd') => pending.replace(mark, '') as Pending;

/** What is left of a family when these members no longer wait. */
export function withoutWaiting({ syncAction, newMembers }: Family, isDone: (member: FamilyMemberRecord) => boolean) {
  const left = newMembers.filter(member => !isDone(member));
  return { newMembers: left, syncAction: left.length > 0 ? syncAction : withoutMark(syncAction, 'm') };
}

/** Adds a member to a family, here and for the back end. */
export async function addFamilyMember(familyId: string, member: FamilyMemberRecord): Promise<void> {
  await changeFamily(familyId, ({ syncAction, head, newMembers }) => {
    const { id: head_id, family_number, category, minority_in_state, resident_of_awc_area } = head;
    const ofFamily = { head_id, family_number, category, minority_in_state, resident_of_awc_area };
    return {
      syncAction: withMark(syncAction, 'm'),
      head: { ...head, members: [...head.members, member] },
      newMembers: [...newMembers, { ...member, ...ofFamily }],
    };
  });
}

/** Marks the head or a member as deleted, here and for the back end. */
export async function deleteFromFamily(deletion: FamilyDeletionRecord): Promise<void> {
  await changeFamily(deletion.family_id, ({ syncAction, head, deletions }) => ({
    syncAction: withMark(syncAction, 'd'),
    head:
      deletion.parent_id === '1'
        ? { ...head, isDeleted: true }
        : {
            ...head,
            members: head.members.map(member => (member.id === deletion.id ? { ...member, isDeleted: true } : member)),
          },
    deletions: [...deletions, deletion],
  }));
}

/** Whom the back end has turned down, and so doesn't know: a head who was never sent has no members that were. */
export const isRefused = ({ objection, head, newMembers }: Family, person: Person): boolean =>
  objection !== null && (person === head ? !head.id : newMembers.some(({ mmid }) => mmid && mmid === person.mmid));

/** Gives up a member who was refused. The others of her family can be given up next. */
export async function removeRefusedMember(familyId: string, { mmid }: FamilyMemberRecord): Promise<void> {
  const isShe = (member: FamilyMemberRecord) => member.mmid === mmid;
  await changeFamily(familyId, family => {
    const left = withoutWaiting(family, isShe);
    return {
      ...left,
      head: { ...family.head, members: family.head.members.filter(member => !isShe(member)) },
      objection: /[hm]/.test(left.syncAction) ? family.objection : null,
    };
  });
}

export const deleteFamily = (key: number): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run("DELETE FROM vl_common_table WHERE type = 'FAMILY_LIST' AND id = ?", [key]);
  });
