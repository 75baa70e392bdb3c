import { useEffect } from 'react';
import { asText } from '../../../core/forms/checks';
import { useI18n } from '../../../core/i18n';
import { useNavigation } from '../../../core/navigation';
import { appStore } from '../../../core/store/appStore';
import { showError, showToast } from '../../../core/toast';
import { isEmpty, refusalOf, useFormState, type Form, type SubmitCheck } from '../../../ui/forms';
import { setcategoryField, setDeliveryDate, setresidentType } from '../../childrenSlice';
import type { RegistrationDraft } from '../../draft';
import type { ChildFormParams } from '../routes';
import { ChildCards } from './ChildCards';
import { childrenLimitOf } from './limit';

/** Without Aadhaar, the child's form shows the mother as she is typed here. */
const MOTHER_CHECKS: SubmitCheck[] = [
  { when: ({ name }) => isEmpty(name), text: 'Mother name is required' },
  { when: ({ gender }) => isEmpty(gender), text: 'Mother gender is required' },
  { when: ({ dob }) => isEmpty(dob), text: 'Mother date of birth is required' },
];

/** The children's section of a new mother's form. It keeps the slice, and so the children, in step with her values. */
export function MothersChildren({ form, draft }: { form: Form; draft: RegistrationDraft }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const [delivery, category, residence] = useFormState(form, ({ values }) =>
    [values.delivery_date, values.category, values.resident_type].map(asText),
  );
  useEffect(() => {
    appStore.dispatch(setDeliveryDate(delivery));
    appStore.dispatch(setcategoryField(category));
    appStore.dispatch(setresidentType(residence));
  }, [delivery, category, residence]);

  const open = (params: ChildFormParams) => {
    const { values } = form.getState();
    const refusal = draft.non_aadhaar && refusalOf(MOTHER_CHECKS, values);
    if (refusal) return showError(refusal);
    if (!delivery) return showToast({ type: 'error', title: t('Alert'), text: 'Enter delivery date to add child' });
    const nonAdhaarMotherData = {
      parent_name: asText(values.name),
      parent_dob: asText(values.dob),
      parent_gender: asText(values.gender),
    };
    navigation.navigate('AddChildDetailsForm', { ...params, ...(draft.non_aadhaar && { nonAdhaarMotherData }) });
  };

  return (
    <ChildCards limit={childrenLimitOf(draft)} onAdd={() => open({ mode: 'create' })} onEdit={childId => open({ mode: 'edit', childId })} />
  );
}
