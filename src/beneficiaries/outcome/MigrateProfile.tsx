import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, firstCounts } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { VeloraAlert } from '../../ui/choices';
import { FormFields, FormPage, isEmpty, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useOpenedAt, useSubmit, useTimedMessage } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { useToday } from '../../ui/useToday';
import { earliestDelivery, mayHaveDelivered, pregnancyMonths } from '../pregnancy';
import { migrateProfileForm } from './migrateProfileForm';

const [{ heading, form_fields: fields }] = migrateProfileForm;
const OUTCOMES = fields[0].form_field_children!.map(({ name }) => name!);

const ASK_DELIVERY = 'Are you sure you want to migrate this beneficiary record into the lactating mother category?';
const ASK_INACTIVE = 'Are you sure you want to change the status of this beneficiary to inactive?';
const REMOVED = 'Beneficiary Removed  Successfully.';
const MIGRATED = 'Beneficiary Migrated  Successfully.';
const REGISTER_CHILD = "Please register the beneficiary's child with all the information that is available.";

async function saveOutcome(values: FormValues, openedAt: number): Promise<void> {
  const flags = Object.fromEntries(OUTCOMES.map(name => [name, values.migrate_profile_block === name ? 1 : 0]));
  const mother = { beneficiary_type: 'pregnant_woman', id: values.id as ListRecord['id'] };
  const body = { ...values, ...flags, awc_id: sessionIds().awc_id };
  const alsoIn = values.delivery_date ? ['lactating_mother'] : [];
  const options = { moves: 'off', alsoIn, ...firstCounts(`migration of ${values.id}`, openedAt, values) } as const;
  dataOf(await savePerson(mother, Api.MIGRATE_BENEFICIARY, body, undefined, options));
}

/** What the newborn's registration starts with. */
const newbornOf = (mother: ListRecord, dob: string) => ({
  ...{ mobile: '', name: '', aadhar_number: '', father_name: '', health_id: '', yob: '', religious_minority: 0 },
  beneficiary_type: 'children_0m_6m',
  dob,
  mother_name: mother.name ?? '',
  aadhar_flag: mother.aadhar_flag,
});

/** Records how a pregnancy ended. After a delivery she is a lactating mother, else she becomes inactive. */
export function MigrateProfile({ route: { params } }: ScreenProps<'MigrateProfile'>) {
  const { beneficiary, screenName = 'PregnantWomen' } = params;
  if (!beneficiary) return <NothingToShow title={heading!} />;
  return <Outcome key={beneficiary.id} mother={beneficiary} screenName={screenName} />;
}

function Outcome({ mother, screenName }: { mother: ListRecord; screenName: string }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const tell = useTimedMessage();
  const today = useToday();
  const [asked, setAsked] = useState<FormValues>();
  const openedAt = useOpenedAt();
  useBackButton();

  const months = pregnancyMonths(mother, today);
  const isTooEarly = Boolean(mother.lmp) && !mayHaveDelivered(mother, today);

  const save = async (values: FormValues) => {
    setAsked(undefined);
    await saveOutcome(values, openedAt);
    return values.delivery_date as string;
  };
  const goOn = (dob: string) =>
    dob
      ? tell(MIGRATED, {
          ms: 6000,
          subText: REGISTER_CHILD,
          after: () => navigation.navigate('Children_0m_6m', { fromMigrationScreen: true, beneficiary: newbornOf(mother, dob) }),
        })
      : tell(REMOVED, { after: () => navigation.goToList(screenName) });
  const { submit, isSent, isDone } = useSubmit(save, {
    about: mother.name,
    success: dob => (dob ? MIGRATED : REMOVED),
    after: goOn,
  });

  const form = useForm({
    fields,
    start: { form: 1, beneficiary_type: 'pregnant_woman', id: mother.id ?? '' },
    rules: {
      migrate_profile_block: { alsoSets: () => ({ delivery_date: '' }) },
      delivery_date: {
        locked: values => isTooEarly || !isEmpty(values.migrate_profile_block),
        earliest: earliestDelivery(mother)?.format(DATE_FORMATS.DD_MM_YYYY),
      },
    },
    onSubmit: setAsked,
    savesNothing: true,
    reopens: 'atOnce',
    isAtRest: isDone,
  });

  return (
    <Screen>
      <Header title={mother.name ?? ''} hasBackButton />
      <FormPage>
        <FormFields form={form} />
        {isTooEarly && (
          <CustomText style={styles.note}>
            {`${t('Beneficiary is only ')}${months}${t(' months pregnant. ')}\n${t('Delivery date can be selected from 7 months')}`}
          </CustomText>
        )}
        <SubmitButton form={form} text="MIGRATE" enabled={({ isChanged }) => isChanged && !isSent} />
      </FormPage>
      <VeloraAlert
        visible={!!asked}
        alertContent={t(asked?.delivery_date ? ASK_DELIVERY : ASK_INACTIVE)}
        onCancel={() => setAsked(undefined)}
        onOk={() => asked && void submit(asked)}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ note: { ...LOOK.note, marginBottom: 16 } });
