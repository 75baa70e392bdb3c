import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { BENEFICIARY_TYPES, BeneficiaryType } from '../../core/constants/beneficiaryLists';
import { asText } from '../../core/forms/checks';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { appStore, type RootState } from '../../core/store/appStore';
import { displayAadhaarMask } from '../../core/text/masks';
import { logEvent } from '../../platform/analytics';
import { FormPage, LongForm, refusalOf, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { useSubmit } from '../../ui/hooks';
import { clearChildrenDetails } from '../childrenSlice';
import { isUnderWay, type RegistrationDraft } from '../draft';
import { CATEGORIES } from '../onePage/categories';
import { IN_PROGRESS, queueRegistration } from '../shared/queueing';
import { ChildPhotoField } from './ChildPhotoField';
import { MothersChildren } from './children/MothersChildren';
import { DraftScreen } from './DraftScreen';
import { GUIDED_CATEGORIES } from './forms';
import { BeneficiaryNameSearchResultsForForm } from './nameHint/NameHint';
import { OtpVerificationBottomModal } from './otp/OtpVerificationBottomModal';
import { PARENTS, payloadOfDraft, startOfDraft } from './payload';
import { ProvenPerson, type Person } from './ProvenPerson';
import { GUIDED_FORM_OF, type GuidedFormRoute } from './routes';
import { GUIDED_RULES } from './rules';

/** The last step of a guided registration, for the category of its route. */
export function GuidedForm({ navigation, route }: ScreenProps<GuidedFormRoute>) {
  const type = BENEFICIARY_TYPES.find(one => GUIDED_FORM_OF[one] === route.name)!;
  const { title, family } = GUIDED_CATEGORIES[type];

  useEffect(() => {
    const { event } = CATEGORIES[type];
    if (event) logEvent(event);
  }, [type]);

  useBackButton(type === 'children_0m_6m' ? () => navigation.goToTab('BeneficiaryHome') : undefined);

  const leave = (draft: RegistrationDraft) => {
    if (type === 'lactating_mother') appStore.dispatch(clearChildrenDetails());
    navigation.goToTab(family === 'woman' && draft.non_aadhaar ? 'NewMore' : 'BeneficiaryHome');
  };

  return (
    <DraftScreen title={title} onArrow={leave}>
      {draft => <Entries type={type} draft={draft} />}
    </DraftScreen>
  );
}

const verifiedPerson = ({ ekycData, aadhaar_number, aadhaar_flag }: RegistrationDraft, isParent: boolean): Person => ({
  name: ekycData?.name,
  dob: ekycData?.dob,
  aadhaar: displayAadhaarMask(aadhaar_number),
  isVerified: true,
  ...(isParent && { relation: aadhaar_flag && PARENTS[aadhaar_flag], isMale: ekycData?.gender === 'M' }),
});

function Entries({ type, draft }: { type: BeneficiaryType; draft: RegistrationDraft }) {
  const category = GUIDED_CATEGORIES[type];
  const isChild = category.family === 'child';
  const hasAadhaar = isChild || !draft.non_aadhaar;

  const navigation = useNavigation();
  const session = useSession();
  const children = useSelector((state: RootState) => state.childrenDetails.childrenPayload);
  const [photo, setPhoto] = useState<string>();
  /** What is registered once the worker has confirmed it by a code. Until then nothing is being saved. */
  const [entered, setEntered] = useState<FormValues>();

  const held = { draft, children, hasPhoto: photo !== undefined };

  const save = async (values: FormValues) => {
    setEntered(undefined);
    if (!session) return false;
    const refusal = refusalOf(category.checksAfterOtp?.(held), values);
    if (refusal) throw new Error(refusal);
    const valcopy = payloadOfDraft(type, values, held, session);
    await queueRegistration(valcopy, CATEGORIES[type].queueType);
    isUnderWay.set(false);
    return valcopy;
  };
  const { submit, isSent, isDone } = useSubmit(save, {
    about: ({ name }) => asText(name),
    success: IN_PROGRESS.creation,
    after: valcopy => valcopy && navigation.navigate('BeneficiaryRegistrationSuccess', { valcopy }),
  });

  const form = useForm({
    look: 'guided',
    fields: category.fields,
    start: startOfDraft(type, draft),
    rules: {
      ...GUIDED_RULES,
      ...category.rules,
      name: {
        ...GUIDED_RULES.name,
        below: isChild ? undefined : ({ text, error }) => <BeneficiaryNameSearchResultsForForm name={text} isHidden={!!error} />,
      },
      mother_name: { ...GUIDED_RULES.mother_name, shown: !(isChild && draft.aadhaar_flag === 'M') },
    },
    typeRules: {
      ...category.typeRules,
      child_photo: { widget: () => <ChildPhotoField transactionId={draft.transaction_id} photo={photo} onChange={setPhoto} /> },
    },
    checks: category.checks?.(held),
    onSubmit: setEntered,
    savesNothing: true,
    reopens: 'atOnce',
    isAtRest: isDone,
  });

  const lacksPhoto = type === 'children_3y_6y' && !photo;
  return (
    <>
      <FormPage look="guided">
        {hasAadhaar && <ProvenPerson {...verifiedPerson(draft, isChild)} />}
        <LongForm form={form}>
          {type === 'lactating_mother' && <MothersChildren form={form} draft={draft} />}
          <SubmitButton form={form} enabled={({ isChanged }) => !isSent && (isChanged || !hasAadhaar || lacksPhoto)} />
        </LongForm>
      </FormPage>
      {entered && (
        <OtpVerificationBottomModal beneficiaryType={type} onClose={() => setEntered(undefined)} onVerified={() => void submit(entered)} />
      )}
    </>
  );
}
