import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useFormProgress } from '../../core/navigation';
import { CardDialog, ChoiceRow, Declaration } from '../../ui/choices';
import { BottomSheet } from '../../ui/frames';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { ActionButton, NAVY, ORANGE, TYPE } from '../kit';
import type { Namesake, Registration } from './requests';
import { ageInYears, namesIn } from './rows';

// What is asked before a decision. Each is open for as long as it is drawn.

interface NamesakesProps {
  name?: string | null;
  found: Namesake[];
  onProceed: () => void;
  onClose: () => void;
}

export function NamesakeAlert({ name, found, onProceed, onClose }: NamesakesProps) {
  const { t } = useI18n();
  const today = useToday();
  return (
    <CardDialog
      sign="alert"
      signColour={ORANGE}
      title={t('ALERT!')}
      message={t('One or more beneficiaries found registered with the same name in your sector. Please verify before proceeding')}
      accent={NAVY}
      buttons={[
        { text: t('Go Back'), onPress: onClose },
        { text: t('Proceed Anyway'), onPress: onProceed, isFilled: true },
      ]}
      onClose={onClose}
    >
      <CustomText style={styles.band}>{`${found.length}${t(' matches of ')}${name ?? ''}${t(' found')}`}</CustomText>
      <TableLine cells={[t('Age'), t('Husband/Mother'), t('Anganwadi Center')]} isHead />
      {found.map(({ dob, husband_name, mother_name, awc_name }, place) => (
        <TableLine key={place} cells={[ageInYears(dob, today), husband_name || mother_name, awc_name]} />
      ))}
    </CardDialog>
  );
}

const TableLine = ({ cells, isHead }: { cells: (string | null | undefined)[]; isHead?: boolean }) => (
  <View style={styles.tableLine}>
    {cells.map((cell, place) => (
      <CustomText key={place} style={[isHead ? TYPE.note : TYPE.text, { flex: place === 0 ? 1 : 3 }]}>
        {cell}
      </CustomText>
    ))}
  </View>
);

interface DeclarationProps {
  isTicked: boolean;
  onTick: (isTicked: boolean) => void;
  onSubmit: () => void;
  onClose: () => void;
}

export function DeclarationDialog({ isTicked, onTick, onSubmit, onClose }: DeclarationProps) {
  const { t } = useI18n();
  const submit = { text: t('Submit'), onPress: onSubmit, isFilled: true, disabled: !isTicked };
  return (
    <CardDialog title={t('Declaration')} accent={NAVY} buttons={[submit]} onClose={onClose}>
      <Declaration
        text="I declare that I have verified the details submitted on the module which are true to best of my knowledge."
        isTicked={isTicked}
        onChange={onTick}
      />
    </CardDialog>
  );
}

/** They are sent as they stand here, whatever language shows them. */
const REASONS = [
  'Details entered are incorrect',
  'Beneficiary already registered',
  'Document type mismatch',
  'Invalid ID proof',
  'Unclear/Damaged document',
  'Tampered or altered document',
];

interface RejectProps {
  row: Registration;
  isBusy: boolean;
  onSubmit: (reason: string) => void;
  onClose: () => void;
}

export function RejectSheet({ row, isBusy, onSubmit, onClose }: RejectProps) {
  const [reason, setReason] = useState('');
  const isDisabled = isBusy || !reason;
  useFormProgress(() => (isDisabled ? undefined : 'filled'));
  return (
    <BottomSheet visible onClose={onClose} style={styles.sheet}>
      <VeloraText style={TYPE.text}>Reject registration request of</VeloraText>
      <CustomText style={TYPE.title}>{namesIn(row)}</CustomText>
      <VeloraText role="heading" style={TYPE.label}>
        Select Reason for Rejection
      </VeloraText>
      <ScrollView role="radiogroup">
        <View style={styles.reasons}>
          {REASONS.map(text => (
            <ChoiceRow key={text} text={text} isChosen={text === reason} onChoose={() => setReason(text)} accent={NAVY} />
          ))}
        </View>
      </ScrollView>
      <ActionButton text="Submit" disabled={isDisabled} onPress={() => onSubmit(reason)} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  band: { ...TYPE.label, padding: 8, borderRadius: 6, textAlign: 'center', backgroundColor: '#FFF3E9' },
  tableLine: { flexDirection: 'row', gap: 8, paddingBottom: 8, borderBottomWidth: 1, borderBottomColor: COLOR.ATHENS_GRAY },
  sheet: { maxHeight: '90%', gap: 10, paddingVertical: 20 },
  reasons: { gap: 8 },
});
