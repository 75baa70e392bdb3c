import { HOME_VISIT, INFRA_VISIT, type StoredVisit, type VisitCategory, type VisitedPerson } from './types';

const LIMITS = new Map([
  [HOME_VISIT, 5],
  [INFRA_VISIT, 1],
]);

export const visitCount = (visits: StoredVisit[], type: string): number => visits.filter(visit => visit.type === type).length;

export const isFull = ({ category_title }: VisitCategory, visits: StoredVisit[]): boolean =>
  visitCount(visits, category_title) >= (LIMITS.get(category_title) ?? Infinity);

export const isSubmitted = ({ category_title, category_parent_id }: VisitCategory, visits: StoredVisit[]): boolean =>
  visits.some(visit => visit.type === category_title && visit.categoryParentId === String(category_parent_id));

export const canEnd = (visits: StoredVisit[]): boolean => visitCount(visits, INFRA_VISIT) > 0;

/** Who can still be visited in this meeting and matches the search. */
export const stillToVisit = (people: VisitedPerson[], visits: StoredVisit[], search: string): VisitedPerson[] =>
  people.filter(
    ({ beneficiary_id, beneficiary_name }) =>
      beneficiary_name &&
      beneficiary_name.toLowerCase().includes(search.toLowerCase()) &&
      !visits.some(visit => visit.beneficiary_id === String(beneficiary_id)),
  );
