import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { YES_NO } from '../../../core/forms/build';
import { useI18n } from '../../../core/i18n';
import { appNavigation } from '../../../core/navigation';
import { dataOf } from '../../../core/request';
import { showError } from '../../../core/toast';
import type { ListRecord } from '../../../storage/cache/lists';
import { ArrowLink, VeloraButton } from '../../../ui/buttons';
import { VeloraRadioNew } from '../../../ui/choices';
import { BottomSheet } from '../../../ui/frames';
import { useSubmit } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { ResultPopup } from '../../../ui/results/ResultPage';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { saveFields } from '../edit/requests';
import { SAVED } from '../edit/useEditSteps';
import { Line, TEXT } from '../parts';

export type Outcome = { type: 'created'; id: string } | { type: 'refused'; message: string };

interface Props {
  child: ListRecord;
  outcome: Outcome;
  onClose: () => void;
}

export const ApaarResult = ({ child, outcome, onClose }: Props) =>
  outcome.type === 'created' ? (
    <Created child={child} id={outcome.id} onClose={onClose} />
  ) : (
    <ResultPopup picture="error" title={outcome.message} button={{ text: 'Try Again', onPress: onClose }} onBack={onClose} />
  );

const QUESTION = 'Child Admitted to School?';

function Created({ child, id, onClose }: { child: ListRecord; id: string; onClose: () => void }) {
  const { t } = useI18n();
  const [answer, setAnswer] = useState(child.going_to_school);
  const [isChanging, setChanging] = useState(false);
  const isSettled = `${child.going_to_school}` === '1';

  const leave = () => {
    onClose();
    appNavigation.goToList('Childrend_3y_6y', { resetItem: true });
  };
  const save = async () => dataOf(await saveFields(child, { going_to_school: answer }));
  const { submit, isSending } = useSubmit(save, {
    about: child.name,
    success: SAVED,
    after: leave,
    onFault(fault) {
      showError(fault);
      leave();
    },
  });

  return (
    <ResultPopup picture="success" title="Success" button={{ text: 'DONE', onPress: submit, disabled: isSending }} onBack={onClose}>
      <CustomText style={styles.text}>
        {t('Note down child APAAR ID ')}
        <CustomText selectable style={LOOK.heading}>
          {id}
        </CustomText>
        {t('  for future reference')}
      </CustomText>
      <View style={[styles.school, isSettled ? styles.settled : styles.open]}>
        {!isSettled && (
          <Line>
            <Icon name="information-outline" size={20} color={COLOR.UNVERIFIED} />
            <VeloraText style={TEXT.bad}>Action required</VeloraText>
          </Line>
        )}
        <Line isRuled={!isSettled} end={<ArrowLink text="Change" disabled={isSettled} onPress={() => setChanging(true)} />}>
          <VeloraText style={TEXT.small}>{QUESTION}</VeloraText>
          <VeloraText style={LOOK.label}>{`${answer}` === '1' ? 'Yes' : 'No'}</VeloraText>
        </Line>
      </View>

      <BottomSheet visible={isChanging} onClose={() => setChanging(false)}>
        <VeloraRadioNew label={QUESTION} mandate render_type="horizontal" options={YES_NO} value={answer} setSelected={setAnswer} />
        <VeloraButton text="UPDATE" onPress={() => setChanging(false)} customStyle={styles.button} />
      </BottomSheet>
    </ResultPopup>
  );
}

const styles = StyleSheet.create({
  text: { ...LOOK.text, textAlign: 'center' },
  school: { alignSelf: 'stretch', paddingHorizontal: 14, borderRadius: 12 },
  settled: { backgroundColor: COLOR.VERY_LIGHT_GREY },
  open: { borderWidth: 1, borderColor: COLOR.ROMAN_APPROX },
  button: { marginHorizontal: 0, marginTop: 12 },
});
