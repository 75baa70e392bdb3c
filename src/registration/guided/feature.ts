import type { Feature } from '../../core/feature';
import { childrenSlice } from '../childrenSlice';
import { GUIDED_FORM_OF } from './routes';

const guidedForm = () => require('./GuidedForm').GuidedForm;
const childForm = () => require('./children/ChildDetailsForm').ChildDetailsForm;

export default {
  screens: {
    ...Object.fromEntries(Object.values(GUIDED_FORM_OF).map(route => [route, guidedForm])),
    AddChildDetailsForm: childForm,
    AddChildDetailsMigrateForm: childForm,
  },
  slices: [childrenSlice],
} satisfies Feature;
