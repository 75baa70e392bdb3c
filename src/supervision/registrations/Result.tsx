import { StyleSheet } from 'react-native';
import { RejectedAnimation } from '../../ui/animations';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { BottomBar, CustomModal } from '../../ui/frames';
import { ResultPage } from '../../ui/results/ResultPage';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ActionButton, Card, Grow, Line, NAVY, NoData, TYPE } from '../kit';
import type { Decision, Registration } from './requests';
import { personsOf, TITLE } from './rows';

/** Confirms a decision that has been saved. Only its button closes it. */
export function StatusResultModal({ row, status, onDone }: { row: Registration; status: Decision['status']; onDone: () => void }) {
  const isApproved = status === 'APPROVED';
  return (
    <CustomModal transparent animationType="slide" backdrop={COLOR.WHITE}>
      <ResultPage
        picture={isApproved ? 'success' : <RejectedAnimation />}
        title={isApproved ? 'Success!' : 'Registration request rejected!'}
      >
        {personsOf(row).map(({ name, type }, place) => (
          <Card key={place} style={styles.card}>
            <Line>
              <CategoryIcon type={type} size={32} color={NAVY} />
              <Grow>
                <CustomText style={TYPE.label}>{name}</CustomText>
              </Grow>
            </Line>
          </Card>
        ))}
        {isApproved && (
          <VeloraText style={styles.note}>
            {"AWW will be able to see the profiles in beneficiary list shortly. To view the status, go to 'Accepted' tab."}
          </VeloraText>
        )}
      </ResultPage>
      <BottomBar holdsNothing>
        <ActionButton text="DONE" onPress={onDone} />
      </BottomBar>
    </CustomModal>
  );
}

/** Only a message can open the result as a screen, and then nothing has been decided that it could confirm. */
export const StatusResultScreen = () => <NoData title={TITLE} />;

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch' },
  note: { ...TYPE.text, textAlign: 'center' },
});
