import type { Feature } from '../core/feature';

const categoryForm = () => require('./onePage/CategoryForm').CategoryForm;
const details = () => require('./details/BeneficiaryInfoScreen').BeneficiaryInfoScreen;

export default {
  screens: {
    PregnantWomen: categoryForm,
    LactatingWoman: categoryForm,
    Children_0m_6m: categoryForm,
    Childrend_6m_3y: categoryForm,
    Childrend_3y_6y: categoryForm,
    AdolescentGirl: categoryForm,
    Orphan: () => require('./orphan/Orphan').Orphan,

    PregnantWomenForm2: details,
    LactatingWoman2: details,
    Children_0m_6m2: details,
    Childrend_6m_3y2: details,
    Childrend_3y_6y2: details,
    AdolescentGirl2: details,
    SelectedDate: () => require('./details/SelectedDate').SelectedDate,
  },
} satisfies Feature;
