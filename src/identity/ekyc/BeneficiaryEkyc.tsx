import { useState } from 'react';
import { Api } from '../../core/config';
import { useI18n } from '../../core/i18n';
import { refreshPerson } from '../../storage/cache/lists';
import { CardDialog } from '../../ui/choices';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { EkycPage, type EkycOutcome } from '../../ui/media';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPopup } from '../../ui/results/ResultPage';
import { TaskList } from '../lists/TaskList';
import { useTasks } from '../lists/useTasks';
import { ModalPage } from '../ModalPage';
import { askListEkycAddress } from './ekycAddress';
import { EkycErrorPopup } from './EkycErrorPopup';
import { CANNOT_BE_CHANGED, EkycNotice } from './notices';
import { PendingEkycRow, type PendingEkyc } from './PendingEkycRow';
import { errorKindOf, LIST_EKYC } from './rules';
import { useStepsWithAddress } from './useStepsWithAddress';

const TITLE = 'Beneficiary e-KYC';

type Step =
  | { type: 'list' | 'submitted' }
  /** The address is asked for while she reads. */
  | { type: 'confirming'; address: Promise<string> }
  | { type: 'page'; address: string }
  | { type: 'failed'; address: string; isMismatch: boolean };

const LIST: Step = { type: 'list' };
const pageAt = (address: string): Step => ({ type: 'page', address });

/** The centre's beneficiaries whose eKYC is still open. */
export function BeneficiaryEkyc() {
  const tasks = useTasks<PendingEkyc>(Api.EKYC_BENEFICIARY_LIST, { emptiesOnFault: true });
  const { step, isWaiting, goTo, goWithAddress } = useStepsWithAddress<Step>(LIST);
  const [person, setPerson] = useState<PendingEkyc>();
  const close = () => goTo(LIST);

  function start(record: PendingEkyc) {
    setPerson(record);
    const { id } = record;
    const address = askListEkycAddress(id);
    // A failure is told only when she goes on.
    address.catch(() => undefined);
    goTo({ type: 'confirming', address });
  }

  function reloadAt(next: Step) {
    goTo(next);
    void tasks.reload();
  }

  function end(outcome: EkycOutcome, address: string) {
    void refreshPerson(person?.beneficiary_type, person?.id);
    if (outcome.end === 'failed') goTo({ type: 'failed', address, isMismatch: errorKindOf(outcome.reason) === 'mismatch' });
    // Who leaves may have got as far as a finished eKYC.
    else reloadAt(outcome.end === 'success' ? { type: 'submitted' } : LIST);
  }

  return (
    <TaskList title={TITLE} tasks={tasks} row={row => <PendingEkycRow record={row} onStart={() => start(row)} />}>
      {step.type === 'confirming' && (
        <KycConfirmationPopup isWaiting={isWaiting} onProceed={() => goWithAddress(() => step.address, pageAt, LIST)} onClose={close} />
      )}
      {step.type === 'page' && (
        <ModalPage onBack={() => end({ end: 'cancelled' }, step.address)}>
          <EkycPage url={step.address} rule={LIST_EKYC} onEnd={outcome => end(outcome, step.address)} />
        </ModalPage>
      )}
      {step.type === 'failed' && (
        <EkycErrorPopup
          kind={step.isMismatch ? 'mismatch' : 'other'}
          okayText="RETRY"
          closesAfterMs={0}
          onOkay={() => goTo(pageAt(step.address))}
          onClose={close}
        />
      )}
      {step.type === 'submitted' && (
        <ResultPopup
          picture="success"
          title={['e-KYC request', 'successfully submitted']}
          lines={["The status will be updated on beneficiary's profile within 24 hours"]}
          button={{ text: 'GO BACK', onPress: () => reloadAt(LIST) }}
          onBack={() => reloadAt(LIST)}
        />
      )}
    </TaskList>
  );
}

function KycConfirmationPopup({ isWaiting, onProceed, onClose }: { isWaiting: boolean; onProceed: () => void; onClose: () => void }) {
  const { t } = useI18n();
  return (
    <CardDialog
      picture={appImages.MIG_CONFIRMATION_ICON}
      title={t('Confirmation')}
      buttons={[
        { text: t('I WILL DO IT LATER'), onPress: onClose },
        { text: t('CONFIRM AND PROCEED'), onPress: onProceed, isFilled: true, disabled: isWaiting },
      ]}
      onClose={onClose}
    >
      <EkycNotice text="Use the same Aadhaar number as on beneficiary's profile to complete the e-KYC process" />
      <EkycNotice text={CANNOT_BE_CHANGED} />
      {isWaiting && <LoaderData />}
    </CardDialog>
  );
}

/** The two results are routes as well, and a message that opens one brings no result along. */
export const NoEkycResult = () => <NothingToShow title={TITLE} />;
