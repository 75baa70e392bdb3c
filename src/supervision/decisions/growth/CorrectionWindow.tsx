import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../../core/dates';
import { useI18n } from '../../../core/i18n';
import type { ScreenProps } from '../../../core/navigation';
import { Api, postSealed } from '../../../core/request';
import { CardDialog } from '../../../ui/choices/CardDialog';
import { useLoad, useSubmit } from '../../../ui/hooks';
import { CustomText, CustomTextInput, VeloraText } from '../../../ui/text';
import { useToday } from '../../../ui/useToday';
import { chosenCentre } from '../../centres/entry';
import {
  ActionButton,
  Card,
  Cards,
  FIELD,
  Figures,
  GROUND,
  LabelledFigure,
  Line,
  longDate,
  NAVY,
  NoData,
  ORANGE,
  SupervisionScreen,
  TYPE,
  TYPED,
} from '../../kit';
import { saveCorrection, type Reading } from './correction';

const [WEIGHT, HEIGHT] = ['Weight (kg)', 'Height (cm)'];

/** The supervisor's own weight and height, dated today, in place of a worker's. */
export function CorrectionWindow({ navigation, route: { params: row } }: ScreenProps<'CorrectionWindow'>) {
  const { t } = useI18n();
  const today = useToday().format(DATE_FORMATS.YYYY_MM_DD);
  // Hers, whichever is looked at above this form.
  const [centre] = useState(chosenCentre.get);
  const [reading, setReading] = useState<Reading>({ weight: '', height: '' });
  const [isAsking, setAsking] = useState(false);
  // Nothing on the screen depends on this answer, nor on its failure.
  useLoad(() => postSealed(Api.BENEFICIARY_GROUTHDETAIL, { beneficiary_id: row.id, beneficiary_type: row.beneficiary_type }), {
    enabled: row.beneficiary_type !== undefined,
  });
  const { submit, isSent } = useSubmit(() => saveCorrection(row, centre, today, reading), {
    about: row.name ?? undefined,
    after: () => navigation.navigate('GrowthSuccessScreen'),
  });
  const confirm = () => {
    setAsking(false);
    void submit();
  };

  const field = (name: keyof Reading, label: string, placeholder: string) => (
    <View style={styles.field}>
      <VeloraText style={TYPE.text}>{label}</VeloraText>
      <CustomTextInput
        aria-label={t(label)}
        keyboardType="numeric"
        maxLength={5}
        placeholder={placeholder}
        placeholderTextColor={TYPE.note.color}
        value={reading[name]}
        onChangeText={text => setReading(held => ({ ...held, [name]: text }))}
        style={styles.input}
      />
    </View>
  );

  // A message brings an `id` of its own, but no measurement.
  if (row.beneficiary_type === undefined) return <NoData title="Growth Monitoring" />;
  return (
    <SupervisionScreen title={row.name ?? ''} asWritten>
      <Cards>
        <Card title="Previous Reading" beside={<CustomText style={TYPE.text}>{longDate(row.data_entered_date)}</CustomText>}>
          <Figures>
            <LabelledFigure label={WEIGHT} value={row.weight} />
            <LabelledFigure label={HEIGHT} value={row.height} />
          </Figures>
        </Card>
        <Card>
          <CustomText style={TYPE.title}>{longDate(today)}</CustomText>
          {field('weight', WEIGHT, t('Enter Weight'))}
          {field('height', HEIGHT, 'Enter Height')}
          <ActionButton
            text="PROCEED"
            color="#183378"
            disabled={!reading.weight || !reading.height || isSent}
            onPress={() => setAsking(true)}
          />
        </Card>
      </Cards>
      {isAsking && (
        <CardDialog
          sign="alert-circle-outline"
          signColour={ORANGE}
          title={t('Confirmation')}
          message={t('Please check the information thoroughly before submitting')}
          accent={NAVY}
          onClose={() => setAsking(false)}
          buttons={[
            { text: t('Submit'), onPress: confirm, isFilled: true },
            { text: t('Cancel'), onPress: () => setAsking(false) },
          ]}
          footer={
            <VeloraText style={styles.note}>
              {"By clicking the 'Submit' button, I confirm that the height measurements entered are correct."}
            </VeloraText>
          }
        >
          <CustomText style={styles.name}>{row.name}</CustomText>
          <Line>
            <View style={styles.box}>
              <LabelledFigure label={HEIGHT} value={reading.height} />
            </View>
            <View style={styles.box}>
              <LabelledFigure label={WEIGHT} value={reading.weight} />
            </View>
          </Line>
        </CardDialog>
      )}
    </SupervisionScreen>
  );
}

const styles = StyleSheet.create({
  field: { gap: 6 },
  input: { ...FIELD, ...TYPED },
  name: { ...TYPE.title, marginVertical: 4, textAlign: 'center' },
  box: { flex: 1, flexDirection: 'row', padding: 12, borderRadius: 8, backgroundColor: GROUND },
  note: { ...TYPE.note, textAlign: 'center' },
});
