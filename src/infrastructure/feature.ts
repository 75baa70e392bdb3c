import type { Feature } from '../core/feature';

export default {
  screens: {
    AWC: () => require('./building/AWC').AWC,
    CheckListView: () => require('./checklist/CheckListView').CheckListView,
    DateSelectionView: () => require('./checklist/DateSelectionView').DateSelectionView,
    ManageChecklistScreen: () => require('./checklist/ManageChecklistScreen').ManageChecklistScreen,
  },
} satisfies Feature;
