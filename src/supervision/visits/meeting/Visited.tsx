import type { ReactNode } from 'react';
import { genderWord } from '../../../core/text/labels';
import { BeneficiaryLine, Fact } from '../../kit';
import type { VisitedPerson } from './types';

export const Visited = ({ person, age, end }: { person: VisitedPerson; age?: string; end?: ReactNode }) => (
  <BeneficiaryLine type={person.beneficiary_type} name={person.beneficiary_name} end={end}>
    <Fact icon="gender-male-female" text={genderWord(person.gender)} />
    <Fact icon="cake-variant-outline" text={age} />
  </BeneficiaryLine>
);
