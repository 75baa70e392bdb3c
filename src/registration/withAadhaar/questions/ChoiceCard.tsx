import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { EntryPress } from '../../../ui/fields';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { VeloraText } from '../../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../../ui/tokens';

interface Choice {
  line?: string;
  isChosen: boolean;
  onChoose: () => void;
}

interface Props {
  picture: ReactNode;
  heading: string;
  badge?: string;
  choices: Choice[];
}

/** A card with a radio mark for each of its choices. Only the mark takes the tap. */
export function ChoiceCard({ picture, heading, badge, choices }: Props) {
  const { t } = useI18n();
  return (
    <View style={[styles.card, choices.some(({ isChosen }) => isChosen) && styles.chosen]}>
      <View style={styles.picture}>{picture}</View>
      <View style={styles.fill}>
        {choices.map(({ line, isChosen, onChoose }, index) => (
          <View key={index} style={styles.row}>
            <View style={styles.fill}>
              {index === 0 && <VeloraText style={LOOK.label}>{heading}</VeloraText>}
              {!!badge && <VeloraText style={styles.badge}>{badge}</VeloraText>}
              {!!line && <VeloraText style={LOOK.note}>{line}</VeloraText>}
            </View>
            <EntryPress
              role="radio"
              aria-checked={isChosen}
              aria-label={line ? `${t(heading)}, ${t(line)}` : t(heading)}
              onPress={onChoose}
              style={styles.mark}
            >
              <Icon name={isChosen ? 'radiobox-marked' : 'radiobox-blank'} color={isChosen ? COLOR.PRIMARY : COLOR.REGENT_GRAY} />
            </EntryPress>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: {
    ...LOOK.card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    paddingStart: 10,
    borderWidth: 1,
    borderColor: COLOR.ATHENS_GRAY,
  },
  chosen: { borderColor: COLOR.PRIMARY },
  picture: { flexDirection: 'row', justifyContent: 'center', minWidth: 32 },
  row: { flexDirection: 'row', alignItems: 'center' },
  badge: {
    ...LOOK.note,
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    borderRadius: 10,
    backgroundColor: COLOR.PALE_GREEN,
    color: COLOR.GREEN_2,
  },
  mark: LOOK.disc(TOUCH_SIZE),
});
