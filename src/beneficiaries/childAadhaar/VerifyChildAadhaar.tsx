import { StyleSheet, View } from 'react-native';
import { nameFilter } from '../../core/forms/inputFilters';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { FormFields, FormPage, SubmitButton, useForm } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useTimedMessage } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { birthWindow, childAadhaarFields, looksComplete, saveChildAadhaar, startOfChildAadhaar } from './childAadhaar';

const TITLE = "Verify Child's Aadhaar";
const UPDATED = "Child's Aadhaar Details Updated";

/** Gives a child that stands on a parent's Aadhaar its own number. */
export function VerifyChildAadhaar({ route: { params } }: ScreenProps<'VerifyChildAadhaar'>) {
  const { beneficiary } = params;
  return beneficiary ? <Entries key={beneficiary.id} child={beneficiary} /> : <NoDataFound title={TITLE} />;
}

function Entries({ child }: { child: ListRecord }) {
  const navigation = useNavigation();
  const tell = useTimedMessage();
  useBackButton();

  const form = useForm({
    fields: childAadhaarFields,
    start: startOfChildAadhaar(child),
    rules: {
      name: { filter: nameFilter, below: () => <NameNote /> },
      dob: birthWindow(child.beneficiary_type),
      gender: { locked: Boolean(child.gender) },
    },
    onSubmit: values => saveChildAadhaar(child, values),
    about: child.name,
    success: UPDATED,
    after: () => tell(UPDATED, { ms: 1000, after: navigation.goBack }),
  });

  return (
    <Screen>
      <Header title={TITLE} hasBackButton />
      <FormPage>
        <VeloraText style={styles.lead}>Please verify Aadhaar to avail all benefits of Velora Abhiyaan</VeloraText>
        <FormFields form={form} />
        <SubmitButton form={form} text="VERIFY AADHAAR" enabled={({ values }) => looksComplete(values)} />
      </FormPage>
    </Screen>
  );
}

function NameNote() {
  const { t } = useI18n();
  return (
    <View style={styles.strip}>
      <Icon name="information-outline" size={18} color={COLOR.LIGHT_BLUE} />
      <CustomText style={styles.note}>{`${t('Beneficiary name will be updated in profile')}.`}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  lead: { ...LOOK.text, marginBottom: 16 },
  strip: { flexDirection: 'row', gap: 8, padding: 8, marginTop: 6, borderRadius: 8, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  note: { ...LOOK.note, flex: 1 },
});
