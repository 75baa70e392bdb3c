import { useI18n } from '../../core/i18n';
import { CardDialog } from '../../ui/choices';
import { CustomModal } from '../../ui/frames';
import { appImages } from '../../ui/images';
import { COLOR } from '../../ui/tokens';
import { ReferralResult } from '../results/ReferralResult';
import { CONTINUE_SNP } from '../results/table';
import { backToProfile } from '../road';

/** The answer that comes first is the one that a hasty thumb may press. */
const QUESTIONS = {
  date: {
    title: 'Alert',
    message: 'Once submitted, the date cannot be changed later. Are you sure you want to proceed?',
    answers: ['YES', 'NO'],
  },
  death: {
    title: 'Confirmation',
    message: 'Once a beneficiary is declared dead, his/her profile will deleted from beneficiary list. Are you sure you want to proceed?',
    answers: ['NO', 'YES'],
  },
};

export function LastQuestion({ about, onAnswer }: { about: keyof typeof QUESTIONS; onAnswer: (isSure: boolean) => void }) {
  const { t } = useI18n();
  const { title, message, answers } = QUESTIONS[about];
  return (
    <CardDialog
      picture={appImages.beneficiaryDeceased}
      title={t(title)}
      message={t(message)}
      buttons={answers.map((answer, place) => ({ text: t(answer), isFilled: place === 0, onPress: () => onAnswer(answer === 'YES') }))}
      onClose={() => onAnswer(false)}
    />
  );
}

export const ContinueSnpPage = ({ onClose }: { onClose: () => void }) => (
  <CustomModal transparent animationType="fade" backdrop={COLOR.WILD_SAND} onRequestClose={onClose}>
    <ReferralResult result={CONTINUE_SNP} onPress={backToProfile} />
  </CustomModal>
);
