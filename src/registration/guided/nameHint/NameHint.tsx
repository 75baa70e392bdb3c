import { useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { STRINGS } from '../../../core/constants/strings';
import { useI18n } from '../../../core/i18n';
import { TextLink } from '../../../ui/buttons';
import { BottomSheet } from '../../../ui/frames';
import { Icon, type IconName } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { CustomText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { useToday } from '../../../ui/useToday';
import { namesakesOf, useKnownWomen, type KnownWoman } from './knownWomen';

interface Props {
  name: string;
  /** The field's own error takes its place. */
  isHidden: boolean;
}

/** Tells below a name whether the centre knows somebody like her already. It never stops a registration. */
export function BeneficiaryNameSearchResultsForForm({ name, isHidden }: Props) {
  const { t } = useI18n();
  const [wasTyped, setTyped] = useState(false);
  if (name && !wasTyped) setTyped(true);
  const namesakes = namesakesOf(name, useKnownWomen());

  if (isHidden) return null;
  if (!wasTyped) return <Line icon="information-outline" color={COLOR.STEEL_GREY} text={t(STRINGS.systemCheckForExistingUsers)} />;
  if (namesakes.length === 0) return <Line icon="check-circle" color={COLOR.SUCCESS_GREEN} text={t(STRINGS.noExistingUsersFound)} />;
  return <Found namesakes={namesakes} />;
}

const Line = ({ icon, color, text }: { icon: IconName; color: string; text: string }) => (
  <View style={styles.line}>
    <Icon name={icon} size={16} color={color} />
    <CustomText style={[styles.text, { color }]}>{text}</CustomText>
  </View>
);

function Found({ namesakes }: { namesakes: KnownWoman[] }) {
  const { t } = useI18n();
  const [isListed, setListed] = useState(false);
  const list = (isShown: boolean) => {
    Keyboard.dismiss();
    setListed(isShown);
  };

  return (
    <View style={styles.found}>
      <Line icon="alert-circle" color={COLOR.ALERT_RED} text={`${namesakes.length} ${t(STRINGS.existingUsersFound)}`} />
      <TextLink text={STRINGS.view} onPress={() => list(true)} />
      {isListed && <BeneficiaryResultPopup namesakes={namesakes} onClose={() => list(false)} />}
    </View>
  );
}

const BeneficiaryResultPopup = ({ namesakes, onClose }: { namesakes: KnownWoman[]; onClose: () => void }) => (
  <BottomSheet visible onClose={onClose} style={styles.sheet}>
    <FlatList data={namesakes} renderItem={({ item }) => <Namesake {...item} />} ItemSeparatorComponent={Rule} />
  </BottomSheet>
);

const Rule = () => <View style={styles.rule} />;

function Namesake({ name, dob, husband_name, mother_name }: KnownWoman) {
  const { t } = useI18n();
  const years = useToday().diff(dob ?? null, 'year') || 0;
  const relative = husband_name ? `${t('Husband')} ${husband_name}` : mother_name && `${t('Mother')} ${mother_name}`;
  return (
    <View style={styles.namesake}>
      <CustomText style={LOOK.label}>{name}</CustomText>
      <CustomText style={LOOK.note}>{[`${years} ${t('Years')}`, relative].filter(Boolean).join('  ·  ')}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 6 },
  text: { ...LOOK.note, flexShrink: 1 },
  found: { flexDirection: 'row', alignItems: 'center' },
  sheet: { maxHeight: '70%', paddingVertical: 16 },
  namesake: { paddingVertical: 10 },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: COLOR.SILVER_APPROX },
});
