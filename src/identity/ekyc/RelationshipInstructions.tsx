import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ListRecord } from '../../storage/cache/lists';
import { DialogButtons, type DialogButton } from '../../ui/choices';
import { FactLine } from '../../ui/facts';
import { EntryPress, VeloraInput } from '../../ui/fields';
import { BottomBar } from '../../ui/frames';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { CANNOT_BE_CHANGED, EkycNotice } from './notices';
import type { ParentAadhaarEntry, Relation } from './parentAadhaar';

/** The form as it stands; its holder keeps it while the confirmation shows. */
export interface ParentDraft {
  relation?: Relation;
  number: string;
}

const RELATIONS: [relation: Relation, caption: string, icon: IconName][] = [
  ['MOTHER', 'Mother', 'face-woman'],
  ['FATHER', 'Father', 'face-man'],
  ['GUARDIAN', 'Guardian', 'account-child'],
];

const DIGITS = 12;

interface FormProps {
  draft: ParentDraft;
  onChange: (fields: Partial<ParentDraft>) => void;
  onProceed: (relation: Relation, number: string) => void;
  onBack: () => void;
}

/** Asks who passes the eKYC for a child, and with which Aadhaar number. It fills its modal. */
export function RelationshipInstructions({ draft, onChange, onProceed, onBack }: FormProps) {
  const { t } = useI18n();
  const { relation, number } = draft;

  return (
    <Page
      heading="Select the relationship with the child for eKYC and face match"
      buttons={[
        { text: t('GO BACK'), onPress: onBack },
        {
          text: t('PROCEED'),
          isFilled: true,
          disabled: !relation || number.length !== DIGITS,
          onPress: () => onProceed(relation!, number),
        },
      ]}
    >
      <View role="radiogroup" style={styles.choices}>
        {RELATIONS.map(([value, caption, icon]) => (
          <EntryPress
            key={value}
            role="radio"
            aria-checked={value === relation}
            onPress={() => onChange({ relation: value })}
            style={styles.choice}
          >
            <View style={[styles.ring, value === relation && styles.chosen]}>
              <Icon name={icon} size={44} color={COLOR.ROMAN_APPROX} />
              {value === relation && <Icon name="check-circle" color={COLOR.SUCCESS_GREEN} style={styles.tick} />}
            </View>
            <VeloraText style={LOOK.label}>{caption}</VeloraText>
          </EntryPress>
        ))}
      </View>
      <VeloraInput
        label={`Aadhaar Number of ${relation?.toLowerCase() ?? ''}`}
        mandate
        placeholder="Enter 12 digits Aadhaar number"
        keyboardType="number-pad"
        value={number}
        // Cut here and not by the field, so that a number pasted with its blanks comes whole.
        onChangeText={text => onChange({ number: text.replace(/\D/g, '').slice(0, DIGITS) })}
      />
    </Page>
  );
}

interface ConfirmProps {
  child: ListRecord;
  entry?: ParentAadhaarEntry;
  onEdit: () => void;
  onConfirm: () => void;
}

export function RelationshipInstructionsConfirm({ child, entry, onEdit, onConfirm }: ConfirmProps) {
  const { t } = useI18n();
  return (
    <Page
      heading="Proceed with eKYC using these Aadhaar details"
      buttons={[
        { text: t('EDIT DETAILS'), onPress: onEdit },
        { text: t('CONFIRM AND PROCEED'), isFilled: true, onPress: onConfirm },
      ]}
    >
      <View style={styles.card}>
        <FactLine isLarge asWritten label="Relation with the Child" value={t(entry?.relation_with_child ?? child.nb_aadhaar_flag ?? '')} />
        <FactLine
          isLarge
          asWritten
          label="Aadhaar Number"
          value={`XXXX XXXX ${entry?.aadhar_number.slice(-4) ?? child.nb_secret_pin ?? ''}`}
        />
      </View>
      <EkycNotice text={CANNOT_BE_CHANGED} />
    </Page>
  );
}

const Page = ({ heading, buttons, children }: { heading: string; buttons: DialogButton[]; children: ReactNode }) => (
  <>
    <ScrollView keyboardShouldPersistTaps="handled">
      <VeloraText role="heading" style={styles.heading}>
        {heading}
      </VeloraText>
      <View style={styles.body}>{children}</View>
    </ScrollView>
    <BottomBar>
      <DialogButtons buttons={buttons} />
    </BottomBar>
  </>
);

const styles = StyleSheet.create({
  heading: {
    ...LOOK.heading,
    paddingHorizontal: 24,
    paddingVertical: 40,
    fontSize: FONT_SIZE.f18,
    textAlign: 'center',
    backgroundColor: COLOR.VERY_LIGHT_BLUE,
  },
  body: { gap: 20, padding: 16, paddingTop: 28 },
  choices: { flexDirection: 'row' },
  choice: { flex: 1, alignItems: 'center', gap: 8 },
  ring: { ...LOOK.disc(80), borderWidth: 3, borderColor: COLOR.WHITE, backgroundColor: COLOR.VERYLIGHTPINK },
  chosen: { borderColor: COLOR.SUCCESS_GREEN },
  tick: { position: 'absolute', top: -4, end: -4, borderRadius: 12, backgroundColor: COLOR.WHITE },
  card: { ...LOOK.card, gap: 10, padding: 16 },
});
