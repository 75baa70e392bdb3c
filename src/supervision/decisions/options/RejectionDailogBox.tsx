import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { useFormProgress } from '../../../core/navigation';
import { CardDialog } from '../../../ui/choices/CardDialog';
import { CustomText, CustomTextInput, Star, VeloraText } from '../../../ui/text';
import { FIELD, NAVY, TYPE, TYPED } from '../../kit';
import { cleanReason, REASON_LENGTH } from './decision';

/** Asks for the reason of a rejection, and closes with either button. */
export function RejectionDailogBox({ onSubmit, onClose }: { onSubmit: (reason: string) => void; onClose: () => void }) {
  const { t } = useI18n();
  const [reason, setReason] = useState('');
  useFormProgress(() => (reason ? 'filled' : undefined));
  const heading = t('Please provide a reason for rejection');
  const submit = () => {
    onSubmit(reason);
    onClose();
  };
  return (
    <CardDialog
      accent={NAVY}
      onClose={onClose}
      ignoresBack
      buttons={[
        { text: t('Cancel'), onPress: onClose },
        { text: t('Submit'), onPress: submit, isFilled: true, disabled: reason.trim().length < REASON_LENGTH.min },
      ]}
    >
      <CustomText style={TYPE.title}>
        {heading}
        <Star />
      </CustomText>
      <CustomTextInput
        aria-label={heading}
        multiline
        numberOfLines={4}
        maxLength={REASON_LENGTH.max}
        placeholder={t('Write your message here...')}
        placeholderTextColor={TYPE.note.color}
        value={reason}
        onChangeText={typed => setReason(cleanReason(typed))}
        style={styles.input}
      />
      <VeloraText style={styles.hint}>Min 10, max 200 characters</VeloraText>
    </CardDialog>
  );
}

const styles = StyleSheet.create({
  input: { ...FIELD, ...TYPED, minHeight: 100, paddingVertical: 10, textAlignVertical: 'top' },
  hint: { ...TYPE.note, alignSelf: 'flex-end' },
});
