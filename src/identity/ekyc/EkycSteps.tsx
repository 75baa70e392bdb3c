import { useState, type ReactNode } from 'react';
import { useNavigation } from '../../core/navigation';
import { refreshPerson, type ListRecord } from '../../storage/cache/lists';
import { useIsOnline } from '../../ui/hooks';
import { FullScreenLoader } from '../../ui/loaders';
import { EkycPage, type EkycOutcome } from '../../ui/media';
import { ResultPage } from '../../ui/results/ResultPage';
import { COLOR } from '../../ui/tokens';
import { EkycInstructions } from '../guide/EkycInstructions';
import type { StepAfterInstructions } from '../guide/instructions';
import { ModalPage } from '../ModalPage';
import { askEkycAddress, EKYC_PLACES, type EkycPlace } from './ekycAddress';
import { EkycError, type EkycErrorKind } from './EkycErrorPopup';
import { keepParentAadhaar, parentAadhaarOf, type Relation } from './parentAadhaar';
import { RelationshipInstructions, RelationshipInstructionsConfirm, type ParentDraft } from './RelationshipInstructions';
import { BENEFICIARY_EKYC, errorKindOf, needsFace, stepAfterParent } from './rules';
import { useStepsWithAddress } from './useStepsWithAddress';

/** "done" is also the end where the instructions have no step to offer, as offline. */
export type EkycEnd = 'faceNeeded' | 'done' | 'left';

interface Props {
  beneficiary: ListRecord;
  place?: EkycPlace;
  /** An address that the opener has asked for already; else PROCEED asks. A parent's is always asked for anew. */
  address?: string;
  /** Takes the steps away. */
  onEnd: (end: EkycEnd) => void;
}

type Step =
  | { type: 'instructions' | 'parent' | 'success' }
  | { type: 'confirm'; isFormGone?: true }
  | { type: 'page'; address: string }
  | { type: 'error'; address: string; kind: EkycErrorKind };

const pageAt = (address: string): Step => ({ type: 'page', address });

/** A beneficiary's eKYC from the instructions to its result, over the whole window for as long as it is drawn. */
export function EkycSteps({ beneficiary, place = 'profile', address, onEnd }: Props) {
  const { childTypes, okayText, keepsInstructions } = EKYC_PLACES[place];
  const navigation = useNavigation();
  const isOnline = useIsOnline();
  const { step, isWaiting, goTo, goWithAddress } = useStepsWithAddress<Step>({ type: 'instructions' });
  const [draft, setDraft] = useState<ParentDraft>({ number: '' });
  const changeDraft = (fields: Partial<ParentDraft>) => setDraft(held => ({ ...held, ...fields }));

  const leave = () => onEnd('left');
  const giveUp = () => (keepsInstructions ? goTo({ type: 'instructions' }) : leave());
  const askForPage = () => goWithAddress(() => askEkycAddress(beneficiary, place), pageAt);

  function afterInstructions(next: StepAfterInstructions) {
    if (next === 'ekyc') return address ? goTo(pageAt(address)) : askForPage();
    if (next !== 'parentAadhaar') return onEnd(next === 'face' ? 'faceNeeded' : 'done');
    setDraft({ number: '' });
    goTo({ type: 'parent' });
  }

  function afterParent(relation_with_child: Relation, aadhar_number: string) {
    keepParentAadhaar({ relation_with_child, aadhar_number, beneficiary_id: beneficiary.beneficiary_id! });
    const next = stepAfterParent(beneficiary, isOnline);
    if (next === 'confirm') goTo({ type: 'confirm' });
    if (next === 'face') onEnd('faceNeeded');
  }

  function afterPage(outcome: EkycOutcome, opened: string) {
    void refreshPerson(beneficiary.beneficiary_type, beneficiary.id);
    if (outcome.end === 'cancelled') giveUp();
    else goTo(outcome.end === 'success' ? { type: 'success' } : { type: 'error', address: opened, kind: errorKindOf(outcome.reason) });
  }

  function leaveScreen() {
    leave();
    navigation.goBack();
  }

  const show = (content: ReactNode, onBack = giveUp, ground?: string) => (
    <ModalPage onBack={onBack} ground={ground}>
      {content}
      <FullScreenLoader visible={isWaiting} transparent />
    </ModalPage>
  );

  switch (step.type) {
    case 'instructions':
      return show(
        <EkycInstructions beneficiary={beneficiary} childTypes={childTypes} onProceed={afterInstructions} onBack={leave} />,
        leave,
      );
    case 'parent':
      return show(<RelationshipInstructions draft={draft} onChange={changeDraft} onProceed={afterParent} onBack={giveUp} />);
    case 'confirm':
      return show(
        <RelationshipInstructionsConfirm
          child={beneficiary}
          entry={parentAadhaarOf(beneficiary)}
          onEdit={step.isFormGone ? giveUp : () => goTo({ type: 'parent' })}
          onConfirm={askForPage}
        />,
        // The back button closes the form beneath; the confirmation waits for one of its own buttons.
        () => goTo({ type: 'confirm', isFormGone: true }),
      );
    case 'page':
      return show(
        <EkycPage url={step.address} rule={BENEFICIARY_EKYC} onEnd={outcome => afterPage(outcome, step.address)} onLeave={leaveScreen} />,
      );
    case 'error':
      return show(<EkycError kind={step.kind} okayText={okayText} onOkay={() => goTo(pageAt(step.address))} onClose={giveUp} />);
    case 'success':
      return show(
        <ResultPage
          picture="success"
          title={['e-KYC completed', 'successfully']}
          lines={["Status will be updated on beneficiary's profile in a few moments"]}
          button={{
            text: beneficiary.is_profile_self_photo === 'N' ? 'PROCEED TO PHOTO CAPTURE' : 'PROCEED',
            onPress: () => onEnd(needsFace(beneficiary) ? 'faceNeeded' : 'done'),
          }}
        />,
        giveUp,
        COLOR.VERY_LIGHT_BLUE,
      );
  }
}
