import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { VeloraRadioPlain } from '../../ui/choices';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { VeloraText } from '../../ui/text';
import { ReferralScreen } from '../ReferralScreen';
import { useFinishedChecks, type Answers } from './answers';
import { GuideLink } from './GuideLink';

const TITLE = 'Additional Information';

/** The question about a medical condition and, after the appetite test, the one about oedema. */
export function ReferralAdditionalInfo({ route }: ScreenProps<'ReferralAdditionalInfo'>) {
  const { appetiteTest, theProfileData, ...road } = route.params;
  const [medical_condition, setMedical] = useState<Answers['medical_condition']>();
  const [oedema, setOedema] = useState<Answers['oedema']>();
  const { submit, isSent } = useFinishedChecks(theProfileData);
  if (!theProfileData) return <NothingToShow title={TITLE} />;

  const isAnswered = medical_condition && (!appetiteTest || oedema);
  const finish = () => submit({ ...road, theProfileData }, { appetite_test: appetiteTest, medical_condition, oedema });
  return (
    <ReferralScreen title={TITLE} button={{ text: 'SUBMIT', disabled: !isAnswered || isSent, onPress: finish }}>
      <View style={styles.entries}>
        <InfoView
          title="Does the child have a medical condition?"
          subText="Medical conditions in children are illnesses, disorders or health issues that can affect their physical or mental well-being. Some common symptoms of medical conditions are Cough, Poor Appetite, Head or body ache, Abnormal body temperature, Diarrhoea, Jaundice."
          options={['Yes', 'No', 'Not Known']}
          value={medical_condition}
          setValue={setMedical}
        />
        {appetiteTest && (
          <InfoView
            title="Does the child have Oedema?"
            subText="Oedema is swelling caused by excess fluid trapped in the body's tissues, commonly affecting the skin, legs, and feet."
            options={['Yes', 'No']}
            value={oedema}
            setValue={setOedema}
          />
        )}
      </View>
      {appetiteTest && <GuideLink icon="foot-print" text="How to conduct the Oedema test?" to="OedemaTest" />}
    </ReferralScreen>
  );
}

interface InfoViewProps<Answer> {
  title: string;
  subText: string;
  options: Answer[];
  value: Answer | undefined;
  setValue: (answer: Answer) => void;
}

function InfoView<Answer extends string>({ title, subText, options, value, setValue }: InfoViewProps<Answer>) {
  return (
    <View style={styles.question}>
      <VeloraRadioPlain
        label={title}
        render_type="horizontal"
        options={options.map(option => ({ option, value: option }))}
        value={value}
        setSelected={answer => setValue(answer as Answer)}
      />
      <View style={LOOK.row} />
      <VeloraText style={LOOK.note}>{subText}</VeloraText>
    </View>
  );
}

const styles = StyleSheet.create({
  entries: { gap: 14 },
  question: { ...LOOK.card, gap: 10, padding: 14 },
});
