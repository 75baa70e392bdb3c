import { useState } from 'react';
import { useNavigation } from '../../core/navigation';
import { BottomBar } from '../../ui/frames';
import { useSubmit } from '../../ui/hooks';
import { ActionButton, GREEN, Line, NoData, RED, SupervisionScreen } from '../kit';
import { DeclarationDialog, NamesakeAlert, RejectSheet } from './questions';
import { askNamesakes, saveDecision, type Decision, type Namesake, type Registration } from './requests';
import { StatusResultModal } from './Result';
import { ReviewCards } from './ReviewCards';
import { namesIn, TITLE } from './rows';
import { reviewedCentre, reviewedRegistration } from './underReview';

type Shown =
  { type: 'namesakes'; found: Namesake[] } | { type: 'declaration' | 'reasons' } | { type: 'result'; status: Decision['status'] };

/** One registration without Aadhaar, to be accepted or rejected. */
export function NonAadhaarBeneficiaryView() {
  const row = reviewedRegistration.useValue();
  return row?.transaction_id ? <Review key={row.transaction_id} row={row} /> : <NoData title={TITLE} />;
}

function Review({ row }: { row: Registration }) {
  const navigation = useNavigation();
  const [shown, show] = useState<Shown>();
  const [isDeclared, setDeclared] = useState(false);
  // Its own, whichever she looks at above this review.
  const [awcId] = useState(() => reviewedCentre.get()?.awc_id);
  const close = () => show(undefined);

  const check = useSubmit(
    async () => {
      const found = await askNamesakes(row);
      show(found.length > 0 ? { type: 'namesakes', found } : { type: 'declaration' });
    },
    { savesNothing: true, holdsNothing: true, reopens: 'atOnce' },
  );
  const saving = useSubmit(
    async (decision: Decision) => {
      await saveDecision(row, awcId, decision);
      return decision.status;
    },
    {
      // All that is entered here is the reason for a rejection.
      holdsNothing: shown?.type !== 'reasons',
      about: namesIn(row),
      after: status => show({ type: 'result', status }),
    },
  );
  const isBusy = check.isSending || saving.isSent;

  function approve() {
    close();
    void saving.submit({ status: 'APPROVED' });
  }
  function done() {
    close();
    navigation.navigate('NonAadharStatusList');
  }

  return (
    <SupervisionScreen title="">
      <ReviewCards row={row} />
      <BottomBar holdsNothing>
        <Line>
          <ActionButton text="Accept" color={GREEN} grows disabled={isBusy} onPress={check.submit} />
          <ActionButton text="Reject" color={RED} grows disabled={isBusy} onPress={() => show({ type: 'reasons' })} />
        </Line>
      </BottomBar>
      {shown?.type === 'namesakes' && (
        <NamesakeAlert name={row.name} found={shown.found} onProceed={() => show({ type: 'declaration' })} onClose={close} />
      )}
      {shown?.type === 'declaration' && <DeclarationDialog isTicked={isDeclared} onTick={setDeclared} onSubmit={approve} onClose={close} />}
      {shown?.type === 'reasons' && (
        <RejectSheet
          row={row}
          isBusy={saving.isSending}
          onSubmit={reason => saving.submit({ status: 'REJECTED', reason })}
          onClose={close}
        />
      )}
      {shown?.type === 'result' && <StatusResultModal row={row} status={shown.status} onDone={done} />}
    </SupervisionScreen>
  );
}
