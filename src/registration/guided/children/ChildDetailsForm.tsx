import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useBackButton, useNavigation, type ScreenProps } from '../../../core/navigation';
import { useSession } from '../../../core/sessionIds';
import { appStore, type RootState } from '../../../core/store/appStore';
import { logEvent } from '../../../platform/analytics';
import { FormFields, FormPage, SubmitButton, useForm, type FormValues } from '../../../ui/forms';
import { setChildrenDetails, updateChildrenDetails } from '../../childrenSlice';
import type { RegistrationDraft } from '../../draft';
import { uniqueIdOf } from '../../shared/queueing';
import { UDID_CHECKS } from '../../shared/rules';
import { DraftScreen } from '../DraftScreen';
import { ProvenPerson } from '../ProvenPerson';
import { CHOICES_STAY } from '../rules';
import { childRecordOf, sourceOfMove, sourceOfNewMother, type ChildSource } from './childRecord';

/** Enters or changes one newborn of a mother. It only writes to the slice: the child travels with her. */
export function ChildDetailsForm({ route: { name, params } }: ScreenProps<'AddChildDetailsForm' | 'AddChildDetailsMigrateForm'>) {
  const mother = useSelector((state: RootState) => state.childrenDetails);
  const editedId = params.mode === 'edit' ? params.childId : undefined;
  const edited = mother.childrenPayload.find(({ id }) => id === editedId);

  useBackButton();
  useEffect(() => void logEvent('add_children0to6m_beneficiary'), []);

  const sourceOf = (draft: RegistrationDraft) =>
    name === 'AddChildDetailsForm' ? sourceOfNewMother(draft, mother, params, edited) : sourceOfMove(draft, params, edited);

  return (
    <DraftScreen title="Children (0-6 Months)">
      {draft => <Entries key={editedId} source={sourceOf(draft)} editedId={editedId} />}
    </DraftScreen>
  );
}

function Entries({ source, editedId }: { source: ChildSource; editedId?: string }) {
  const navigation = useNavigation();
  const session = useSession();

  const save = (values: FormValues) => {
    if (!session) return false;
    const child = childRecordOf(values, source, editedId ?? uniqueIdOf(session, Date.now()));
    appStore.dispatch(editedId ? updateChildrenDetails(child) : setChildrenDetails(child));
    navigation.goBack();
  };

  const { fields, start, rules, card, hasAadhaar } = source;
  const checks = { typeRules: CHOICES_STAY, checks: UDID_CHECKS };
  const form = useForm({ look: 'guided', fields, start, rules, ...checks, onSubmit: save, savesNothing: true });

  return (
    <FormPage look="guided">
      {card && <ProvenPerson {...card} />}
      <FormFields form={form} />
      <SubmitButton form={form} text="SAVE" enabled={({ isChanged }) => isChanged || !hasAadhaar} />
    </FormPage>
  );
}
