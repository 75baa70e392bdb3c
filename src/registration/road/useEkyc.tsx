import { useState } from 'react';
import { useNavigation } from '../../core/navigation';
import { sleep } from '../../core/timing';
import { EkycErrorPopup, ModalPage, type EkycErrorKind } from '../../identity';
import { useDebounced, useSubmit } from '../../ui/hooks';
import { EkycPage, type EkycOutcome } from '../../ui/media';
import { ResultPopup } from '../../ui/results/ResultPage';
import { EKYC_RULES, errorKindOnRoad } from './ekycRules';
import { askService } from './requests';
import type { Road } from './roads';
import { centreAndWorker } from './transaction';

type Shown = { type: 'page'; address: string } | { type: 'success' } | { type: 'error'; kind: EkycErrorKind };

interface Options {
  /** What the request for the address says beside who asks. */
  body: () => object | Promise<object>;
  /** Gives the road up. */
  onLeave: () => void;
  /** Follows "OKAY" under a failure that won't pass by itself. */
  onOkay?: () => void;
  onPassed: () => void;
}

/** The eKYC of a road: `start` is its button, and `overlay`, which the screen draws, its page and then its outcome. */
export function useEkyc(road: Road, { body, onLeave, onOkay, onPassed }: Options) {
  const navigation = useNavigation();
  const [shown, setShown] = useState<Shown>();
  const close = () => setShown(undefined);
  const closeThen = (next?: () => void) => () => {
    close();
    next?.();
  };

  const { submit, isSending } = useSubmit(
    async () => {
      const data = await askService<{ ekyc_url?: string }>(road.api.ekycAddress, { ...centreAndWorker(), ...(await body()) });
      if (!data?.ekyc_url) throw new Error('URL not found');
      await sleep(1000);
      if (navigation.isFocused()) setShown({ type: 'page', address: data.ekyc_url });
    },
    { savesNothing: true, reopens: 'atOnce' },
  );

  function end(outcome: EkycOutcome) {
    if (outcome.end === 'cancelled') close();
    else setShown(outcome.end === 'success' ? { type: 'success' } : { type: 'error', kind: errorKindOnRoad(road.name, outcome.reason) });
  }

  const overlay = (
    <>
      {shown?.type === 'page' && (
        <ModalPage onBack={close}>
          <EkycPage url={shown.address} rule={EKYC_RULES[road.name]} onEnd={end} onLeave={closeThen(onLeave)} />
        </ModalPage>
      )}
      {shown?.type === 'success' && <EkycSuccessModal onProceed={closeThen(onPassed)} onBack={close} />}
      {shown?.type === 'error' && <EkycErrorPopup kind={shown.kind} onOkay={closeThen(onOkay)} onClose={close} />}
    </>
  );
  return { start: useDebounced(submit, 500), isStarting: isSending, overlay };
}

const EkycSuccessModal = ({ onProceed, onBack }: { onProceed: () => void; onBack: () => void }) => (
  <ResultPopup
    picture="success"
    title={['e-KYC completed', 'successfully']}
    lines={['You may now proceed to face capture']}
    button={{ text: 'PROCEED TO FACE CAPTURE', onPress: onProceed }}
    onBack={onBack}
  />
);
