import dayjs from 'dayjs';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { choices } from '../../../core/forms/build';
import { asText } from '../../../core/forms/checks';
import { useI18n } from '../../../core/i18n';
import { useBackButton, type ScreenProps } from '../../../core/navigation';
import { Api, firstCounts, isOutage, ONE_AT_MOST, SOMETHING_WRONG } from '../../../core/request';
import { sessionIds, useSession } from '../../../core/sessionIds';
import { digitsOf, nameWithInnerDots } from '../../../core/text/filters';
import { beneficiaryFromBackEnd, type ListRecord } from '../../../storage/cache/lists';
import { savePerson } from '../../../storage/cache/savePerson';
import { VeloraButton } from '../../../ui/buttons';
import { ConsentBox, VeloraSelect } from '../../../ui/choices';
import { VeloraInput } from '../../../ui/fields';
import { Header } from '../../../ui/headers';
import { useSubmit } from '../../../ui/hooks';
import { NothingToShow } from '../../../ui/NothingToShow';
import { Screen } from '../../../ui/Screen';
import { VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { Card, Detail, TEXT } from '../parts';
import { ApaarResult, type Outcome } from './ApaarResult';
import {
  apaarRequest,
  CONSENT,
  isGuardianComplete,
  knownName,
  nameFault,
  NO_GUARDIAN,
  numberFault,
  RELATIONS,
  type Guardian,
} from './guardian';

const TITLE = 'APAAR ID';

/** Has the national student id of a child made, with a parent's consent. */
export function ApaarIdCreation({ route: { params } }: ScreenProps<'ApaarIdCreation'>) {
  return params.item ? <Creation key={params.item.id} child={params.item} /> : <NothingToShow title={TITLE} />;
}

function Creation({ child }: { child: ListRecord }) {
  const { t } = useI18n();
  const session = useSession();
  const [guardian, setGuardian] = useState(NO_GUARDIAN);
  const changeGuardian = (fields: Partial<Guardian>) => setGuardian(held => ({ ...held, ...fields }));
  const [hasConsent, setConsent] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>();
  useBackButton();

  const create = async () => {
    const centre = { awc_id: sessionIds().awc_id, awc_name: session?.awc_name };
    const body = apaarRequest(child, guardian, centre, dayjs());
    const idOnRecord = async () => {
      const APAAR_ID = (await beneficiaryFromBackEnd(child.id))?.apaar_id;
      return APAAR_ID && { APAAR_ID };
    };
    const way = firstCounts(`APAAR ID of ${child.id}`, ONE_AT_MOST);
    const reply = await savePerson<{ APAAR_ID: string }>(child, Api.Save_ApaarID, body, idOnRecord, way);
    // Without an answer she tries again with the same guardian.
    if (!isOutage(reply)) setGuardian(NO_GUARDIAN);
    if (reply.error) throw new Error(reply.data.message || SOMETHING_WRONG);
    return reply.data.data?.APAAR_ID ?? '';
  };
  const { submit, isSent } = useSubmit(create, {
    about: child.name,
    success: id => `${TITLE} ${id}`,
    after: id => setOutcome({ type: 'created', id }),
    onFault: message => setOutcome({ type: 'refused', message }),
  });

  return (
    <Screen backgroundColor={COLOR.NEW_BLUE_LIGHT}>
      <Header title={TITLE} hasBackButton />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <VeloraText style={TEXT.small}>{"Under 'One Nation, One Student ID' program APAAR ID can be created for children."}</VeloraText>
        <Card style={styles.card}>
          <VeloraText style={TEXT.value}>APAAR ID is being created/retrieved for child</VeloraText>
          <Detail label="Name">{asText(child.name)}</Detail>
          <Detail label="Aadhaar Number">{`XXXX XXXX ${asText(child.aadhar_number).slice(-4)}`}</Detail>
          <Detail label="Date of Birth">{asText(child.dob)}</Detail>
          <Detail label="Gender">{asText(child.gender)}</Detail>
          <Detail label="Mobile">{asText(child.mobile)}</Detail>
        </Card>
        <View style={styles.entries}>
          <ConsentBox text={t(CONSENT)} label={t('Consent')} isTicked={hasConsent} onChange={setConsent} />
          <VeloraText style={TEXT.small}>
            {"Please take consent from child's parent/guardian and fill details of parent/guardian below"}
          </VeloraText>
          <GuardianFields child={child} guardian={guardian} onChange={changeGuardian} />
        </View>
        <VeloraButton
          text="SUBMIT"
          isDisable={!hasConsent || !isGuardianComplete(guardian) || isSent}
          onPress={submit}
          customStyle={styles.submit}
        />
      </ScrollView>
      {outcome && <ApaarResult child={child} outcome={outcome} onClose={() => setOutcome(undefined)} />}
    </Screen>
  );
}

interface FieldsProps {
  child: ListRecord;
  guardian: Guardian;
  onChange: (fields: Partial<Guardian>) => void;
}

function GuardianFields({ child, guardian, onChange }: FieldsProps) {
  const { guardian_relation, guardian_name, authentication_id_no } = guardian;
  return (
    <Card style={styles.fields}>
      <VeloraSelect
        label="Relationship with Child"
        mandate
        placeholder="Select"
        items={choices(...RELATIONS)}
        selectedValue={guardian_relation}
        setSelectedValue={chosen => onChange({ guardian_relation: `${chosen}`, guardian_name: knownName(`${chosen}`, child) })}
      />
      <VeloraInput
        label="Name of Parent/Guardian"
        mandate
        value={guardian_name}
        errorMessage={guardian_name ? nameFault(guardian_name) : undefined}
        onChangeText={text => onChange({ guardian_name: nameWithInnerDots(text) })}
      />
      <VeloraInput label="Authentication Method" mandate value="UID" editable={false} />
      <VeloraInput
        label="Authentication ID No"
        mandate
        keyboardType="numeric"
        maxLength={12}
        value={authentication_id_no}
        errorMessage={guardian === NO_GUARDIAN ? undefined : numberFault(authentication_id_no)}
        onChangeText={text => onChange({ authentication_id_no: digitsOf(text) })}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, padding: 16 },
  entries: { gap: 14 },
  card: { paddingTop: 16 },
  fields: { gap: 14, paddingVertical: 16 },
  submit: { marginHorizontal: 0 },
});
