import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { RegistrationType } from '../../storage/registrations/queue';
import type { FormValues } from '../../ui/forms';

interface Category {
  queueType: RegistrationType;
  /** The analytics event of opening the form. */
  event?: string;
  /** Travel along with a new registration. */
  ofNewRecord?: FormValues;
}

const OF_WOMAN = { religious_minority: 0, accept_nutrition: 1 };
export const OF_OLDER_CHILD = { decease: 0, accept_nutrition: 1 };

/** The service knows the queue types in exactly these spellings. */
export const CATEGORIES: Record<BeneficiaryType, Category> = {
  pregnant_woman: { queueType: 'PregnantWoman', ofNewRecord: OF_WOMAN },
  lactating_mother: { queueType: 'LactatingWoman', event: 'add_lactating_women_beneficiary', ofNewRecord: OF_WOMAN },
  adolescent_girl: { queueType: 'Adolescent_girl', event: 'add_adolescent_girl_beneficiary', ofNewRecord: OF_WOMAN },
  children_0m_6m: { queueType: 'Children_0m_6m', event: 'add_children0to6m_beneficiary' },
  children_6m_3y: { queueType: 'Children_6m_3y', event: 'add_children6mto3y_beneficiary', ofNewRecord: OF_OLDER_CHILD },
  children_3y_6y: {
    queueType: 'Childrend_3y_6y',
    event: 'add_children3to6y_beneficiary',
    ofNewRecord: { ...OF_OLDER_CHILD, going_to_school: 0 },
  },
};
