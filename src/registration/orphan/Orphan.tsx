import { asText } from '../../core/forms/checks';
import { useNavigation, type ScreenProps } from '../../core/navigation';
import { isOnline } from '../../core/network';
import { NOT_OFFLINE } from '../../core/offline';
import { useSession } from '../../core/sessionIds';
import { systemAlert } from '../../platform/alert';
import { beneficiaryFromBackEnd, type ListRecord } from '../../storage/cache/lists';
import { heldCorrection, ORPHAN } from '../../storage/registrations/queue';
import { FormFields, FormPage, overNewest, startFromRecord, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useLoad, useTimedMessage } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { IN_PROGRESS, queueRegistration } from '../shared/queueing';
import { ORPHAN_FIELDS, ORPHAN_RULES, orphanPayload } from './orphanForm';

/**
 * Registers an orphan child, or corrects the one that it is given. Both wait in the queue for the sync screen's Start, and
 * until then the list shows the old values: a second correction goes on from the first.
 */
export function Orphan({ route: { params } }: ScreenProps<'Orphan'>) {
  const { beneficiary } = params;
  const { data: held, isLoading } = useLoad(async () => (await heldCorrection(beneficiary!)) ?? null, {
    key: beneficiary?.id,
    enabled: Boolean(beneficiary?.id),
    on: 'mount',
    quiet: true,
  });
  return (
    <Screen>
      <Header title={beneficiary?.name ?? 'Orphan Child'} hasBackButton />
      {isLoading ? <Spinner fills /> : <Entries key={beneficiary?.id} record={held ?? beneficiary} />}
    </Screen>
  );
}

const startOf = (record: ListRecord = {}): FormValues => ({ form: 1, age_unit: 'month', ...startFromRecord(ORPHAN_FIELDS, record) });

/** What the phone still holds is newer than what the back end has. */
const newestOf = async (orphan: ListRecord): Promise<ListRecord> =>
  (await heldCorrection(orphan)) ?? { ...orphan, ...(await beneficiaryFromBackEnd(orphan.id)) };

function Entries({ record }: { record?: ListRecord }) {
  const navigation = useNavigation();
  const session = useSession();
  const tell = useTimedMessage();
  const isCorrection = Boolean(record?.id);
  const inProgress = isCorrection ? IN_PROGRESS.update : IN_PROGRESS.creation;

  const save = async (values: FormValues, seen: FormValues[]) => {
    if (!session) return false;
    if (isCorrection && !isOnline()) {
      systemAlert(NOT_OFFLINE);
      return false;
    }
    const latest = record?.id ? overNewest(ORPHAN_FIELDS, values, seen, startOf(await newestOf(record))) : values;
    if (latest) await queueRegistration(orphanPayload(latest, session, Date.now()), ORPHAN);
  };

  const form = useForm({
    fields: ORPHAN_FIELDS,
    start: startOf(record),
    rules: ORPHAN_RULES,
    trustsLocked: isCorrection,
    onSubmit: save,
    about: ({ name }) => asText(name),
    success: inProgress,
    after: () => tell(inProgress, { ms: 3500, after: () => navigation.goToList('Orphan') }),
  });

  return (
    <FormPage>
      <FormFields form={form} />
      <SubmitButton form={form} />
    </FormPage>
  );
}
