import { useEffect, useRef, useState } from 'react';
import { getScreenNameFromBeneficiaryType, isChildType, typeOfScreen } from '../../core/constants/beneficiaryLists';
import { asText } from '../../core/forms/checks';
import { useNavigation, type ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { logEvent } from '../../platform/analytics';
import { FormPage, isNo, LongForm, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useTimedMessage } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { MoveResult, type PwToLmMigrationRequest } from '../move/MoveResult';
import type { CategoryScreen } from '../routes';
import { IN_PROGRESS } from '../shared/queueing';
import { BeneficiarySuccess } from './BeneficiarySuccess';
import { CATEGORIES } from './categories';
import { DEFINITIONS } from './definitions';
import { payloadOfVisit } from './payload';
import { rulesOfVisit } from './rules';
import { confirmDeceased, correct, register } from './save';
import { startOfVisit } from './start';
import { visitOf, type Visit } from './visit';
import { childChecks } from './whoseAadhaar';

/** Registers somebody of the route's category on one page, or corrects the record that it is given. */
export function CategoryForm({ route: { name, params } }: ScreenProps<CategoryScreen>) {
  const type = typeOfScreen(name)!;
  const visit = visitOf(type, params.beneficiary, params.fromMigrationScreen);
  const { heading } = DEFINITIONS[type];
  const title = { add: heading, migration: heading.trim(), edit: visit.record?.name }[visit.mode];

  useEffect(() => {
    const { event } = CATEGORIES[type];
    if (event) logEvent(event);
  }, [type]);

  return (
    <Screen>
      <Header title={title} hasBackButton />
      <Entries key={`${visit.mode} ${visit.record?.id}`} visit={visit} list={params.screenName || getScreenNameFromBeneficiaryType(type)} />
    </Screen>
  );
}

function Entries({ visit, list }: { visit: Visit; list: string }) {
  const navigation = useNavigation();
  const session = useSession();
  const tell = useTimedMessage();
  const [isRegistered, setRegistered] = useState(false);
  const [newborn, setNewborn] = useState<PwToLmMigrationRequest>();
  const firstId = useRef<unknown>(undefined);

  const save = async (values: FormValues, seen: FormValues[]) => {
    if (!session || (values.decease && !isNo(values.decease) && !(await confirmDeceased()))) return false;
    if (visit.mode === 'edit') return correct(visit, values, seen, session);

    const payload = payloadOfVisit(visit, values, session, Date.now());
    if (visit.mode === 'add') {
      await register(visit, payload);
    } else {
      // Every try carries the same id: the first may have arrived although its answer didn't.
      firstId.current = firstId.current ?? payload.b_uniqueid;
      setNewborn({ ...payload, b_uniqueid: firstId.current });
    }
  };

  const goOn = () => {
    if (visit.mode === 'add') setRegistered(true);
    if (visit.mode !== 'edit') return;
    const after = () => navigation.goToList(list, isChildType(visit.type) ? { resetItem: true } : undefined);
    tell(IN_PROGRESS.update, { after });
  };

  const start = startOfVisit(visit);
  const form = useForm({
    fields: DEFINITIONS[visit.type].form_fields,
    start,
    rules: rulesOfVisit(visit, start),
    checks: isChildType(visit.type) ? childChecks(visit) : [],
    trustsLocked: visit.mode === 'edit',
    ...(visit.mode === 'migration'
      ? { savesNothing: true }
      : { about: ({ name }: FormValues) => asText(name), success: IN_PROGRESS[visit.mode === 'add' ? 'creation' : 'update'] }),
    onSubmit: save,
    after: goOn,
  });

  return (
    <>
      <FormPage>
        <LongForm form={form}>
          <SubmitButton form={form} />
        </LongForm>
      </FormPage>
      <BeneficiarySuccess modalVisible={isRegistered} setModalVisible={setRegistered} />
      {newborn && (
        <MoveResult
          migrationData={newborn}
          navigateMigration={() => {
            setNewborn(undefined);
            navigation.goToList(list);
          }}
          onRefused={() => {
            setNewborn(undefined);
            form.reopen();
          }}
        />
      )}
    </>
  );
}
