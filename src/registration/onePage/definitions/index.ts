import type { BeneficiaryType } from '../../../core/constants/beneficiaryLists';
import { children0m6mFormDefinition, children3y6yFormDefinition, children6m3yFormDefinition } from './children';
import type { CategoryDefinition } from './common';
import { adolescentGirlFormDefinition } from './girls';
import { lactatingMotherFormDefinition, pregnantWomanFormDefinition } from './mothers';

export const DEFINITIONS: Record<BeneficiaryType, CategoryDefinition> = {
  pregnant_woman: pregnantWomanFormDefinition,
  lactating_mother: lactatingMotherFormDefinition,
  children_0m_6m: children0m6mFormDefinition,
  children_6m_3y: children6m3yFormDefinition,
  children_3y_6y: children3y6yFormDefinition,
  adolescent_girl: adolescentGirlFormDefinition,
};
