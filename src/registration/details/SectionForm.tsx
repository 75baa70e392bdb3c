import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asText } from '../../core/forms/checks';
import { measureFilter } from '../../core/forms/inputFilters';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import { Overlay, Warning } from '../../ui/fields';
import { FormFields, SubmitButton, useForm, type FormField, type FormRules, type FormSetup, type FormValues } from '../../ui/forms';
import { useTimeout } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import type { NutritionDayRecord } from './dayRecord';
import { RATION_CHECK, rationRules, type RationRefusal } from './takeHomeRation';

interface Props extends Pick<FormSetup, 'success' | 'after'> {
  fields: FormField[];
  start: FormValues;
  beneficiary: ListRecord;
  record: NutritionDayRecord;
  onSubmit: (values: FormValues) => Promise<void>;
}

const BY_TYPE: FormRules = { float: { filter: measureFilter }, numeric: { filter: measureFilter } };

/** A height that was stored in inches has more decimals than are shown. */
const SHOWN_HEIGHTS: FormRules = {
  height: { text: ({ height }) => measureFilter(asText(height)) },
  infant_birth_height: { text: ({ infant_birth_height }) => measureFilter(asText(infant_birth_height)) },
};

/** The form of the section that is open. Its entries go when the section is closed. */
export function SectionForm({ fields, start, beneficiary, record, ...submission }: Props) {
  const [isNoticeShown, setNoticeShown] = useState(false);
  const refuseRation = (refusal: RationRefusal) =>
    refusal === 'unverified' ? setNoticeShown(true) : showError('Not eligible for THR/HCM');

  const form = useForm({
    fields,
    start,
    typeRules: BY_TYPE,
    rules: { ...SHOWN_HEIGHTS, ...rationRules(fields, beneficiary, record, refuseRation) },
    checks: [RATION_CHECK],
    about: beneficiary.name,
    reopens: 'atOnce',
    ...submission,
  });

  return (
    <>
      <FormFields form={form} />
      <SubmitButton form={form} />
      {isNoticeShown && <AadhaarNotice setShown={setNoticeShown} />}
    </>
  );
}

function AadhaarNotice({ setShown }: { setShown: (isShown: boolean) => void }) {
  useTimeout(() => setShown(false), 4000);

  return (
    <Overlay onClose={() => setShown(false)}>
      <View role="alert" style={styles.notice}>
        <Warning />
        <VeloraText style={styles.noticeText}>Please get your Aadhaar verified first.</VeloraText>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  notice: { ...LOOK.card, alignItems: 'center', gap: 12, padding: 24 },
  noticeText: { ...LOOK.label, textAlign: 'center' },
});
