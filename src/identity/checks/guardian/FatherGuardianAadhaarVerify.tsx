import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MALE_OR_FEMALE } from '../../../core/forms/build';
import { displayAadhaar } from '../../../core/text/masks';
import { VeloraRadio } from '../../../ui/choices';
import { FactLines } from '../../../ui/facts';
import { EntryPress, FieldFrame } from '../../../ui/fields';
import { BottomButton } from '../../../ui/frames';
import { Header } from '../../../ui/headers';
import { useOpenedAt, useSubmit, useTimedMessage } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { ModalPage } from '../../ModalPage';
import { saveRelation, type ChildParentTask, type Relation } from './answer';

const UPDATED = 'successfully updated';

const YES_NO = [
  { option: 'Yes', value: 1 },
  { option: 'No', value: 0 },
];

/** Asks whether the number that verified a child is its father's or a guardian's. */
export function FatherGuardianAadhaarVerify({ details, onClose }: { details: ChildParentTask; onClose: () => void }) {
  const tell = useTimedMessage();
  const [whose, setWhose] = useState<Relation['parent_flag']>('FATHER');
  const [parentsAlive, setParentsAlive] = useState<Relation['parent_alive']>();
  const [wasMissed, setWasMissed] = useState(false);
  const isGuardian = whose === 'GUARDIAN';

  const openedAt = useOpenedAt();
  const save = async () => {
    const parent_alive = isGuardian ? parentsAlive : 1;
    if (parent_alive !== undefined) return saveRelation(details, { parent_alive, parent_flag: whose }, openedAt);
    setWasMissed(true);
    return false;
  };
  const { submit, isSent } = useSubmit(save, {
    about: details.name,
    success: UPDATED,
    after: () => tell(UPDATED, { ms: 3000, after: onClose }),
  });

  return (
    <ModalPage onBack={onClose}>
      <Header title={details.name} hasBackButton backHandler={onClose} />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <VeloraText style={LOOK.label}>Following Aadhaar was used to verify the beneficiary</VeloraText>
          <FactLines
            isLarge
            asWritten
            facts={[
              ['Name', details.parent_name],
              ['Aadhaar No.', displayAadhaar(details.aadhar_number)],
            ]}
          />
        </View>
        <View style={styles.entries}>
          <FieldFrame label="Aadhaar belongs to" mandate>
            <View style={styles.choices}>
              <Choice text="Child's Father" isChosen={!isGuardian} onPress={() => setWhose('FATHER')} />
              <Choice text="Guardian" hint="Provide Details" isChosen={isGuardian} onPress={() => setWhose('GUARDIAN')} />
            </View>
          </FieldFrame>
          {isGuardian && (
            <View style={styles.questions}>
              <VeloraRadio
                label="Gender(Guardian)"
                options={MALE_OR_FEMALE}
                value={details.parent_gender}
                render_type="horizontal"
                disabled
              />
              <VeloraRadio
                label="Are the child's mother and father still alive?"
                mandate
                options={YES_NO}
                value={parentsAlive}
                setSelected={answer => setParentsAlive(answer ? 1 : 0)}
                render_type="horizontal"
                errorMessage={wasMissed && parentsAlive === undefined && 'This field is required.'}
              />
              {parentsAlive === 1 && (
                <View style={styles.notice}>
                  <Icon name="information-outline" size={20} color={COLOR.LIGHT_BLUE} />
                  <VeloraText style={styles.noticeText}>
                    {"It is recommended to update the record and add the child's Aadhaar number"}
                  </VeloraText>
                </View>
              )}
            </View>
          )}
        </View>
      </ScrollView>
      <BottomButton text="SUBMIT" isDisable={isSent} onPress={submit} />
    </ModalPage>
  );
}

interface ChoiceProps {
  text: string;
  /** A second line while it is chosen. */
  hint?: string;
  isChosen: boolean;
  onPress: () => void;
}

const Choice = ({ text, hint, isChosen, onPress }: ChoiceProps) => (
  <EntryPress role="radio" aria-checked={isChosen} onPress={onPress} style={[styles.choice, isChosen && styles.chosen]}>
    <VeloraText style={[LOOK.label, { color: isChosen ? COLOR.WHITE : COLOR.PRIMARY }]}>{text}</VeloraText>
    {isChosen && hint && <VeloraText style={styles.hint}>{hint}</VeloraText>}
  </EntryPress>
);

const styles = StyleSheet.create({
  page: { gap: 20, padding: 20 },
  entries: { gap: 20 },
  card: { gap: 10, padding: 16, borderRadius: 12, backgroundColor: COLOR.VERYLIGHTPINK },
  questions: { gap: 12 },
  choices: { flexDirection: 'row', gap: 12 },
  choice: {
    flex: 1,
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 6,
    borderWidth: 1,
    borderColor: COLOR.ROMAN_APPROX,
    borderRadius: 8,
  },
  chosen: { backgroundColor: COLOR.PRIMARY },
  hint: { ...LOOK.note, color: COLOR.WHITE },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderRadius: 8, backgroundColor: COLOR.ICE_BLUE },
  noticeText: { ...LOOK.note, flex: 1, color: COLOR.BLACK2 },
});
