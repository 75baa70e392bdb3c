import type { ReactNode } from 'react';
import { BeneficiaryLine, Fact } from '../../kit';
import type { VisitedPerson } from './types';

const GENDERS: Partial<Record<string, string>> = { M: 'Male', F: 'Female' };

export const Visited = ({ person, age, end }: { person: VisitedPerson; age?: string; end?: ReactNode }) => (
  <BeneficiaryLine type={person.beneficiary_type} name={person.beneficiary_name} end={end}>
    <Fact icon="gender-male-female" text={GENDERS[person.gender ?? '']} />
    <Fact icon="cake-variant-outline" text={age} />
  </BeneficiaryLine>
);
