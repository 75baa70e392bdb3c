import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useList } from '../../storage/cache/lists';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

export const TILES = [
  { type: 'pregnant_woman', lines: ['Pregnant', 'Women'] },
  { type: 'lactating_mother', lines: ['Lactating', 'Mothers'] },
  { type: 'children_0m_6m', lines: ['Children', '(0 - 6 months)'] },
  { type: 'children_6m_3y', lines: ['Children', '(6 mon - 3 years)'] },
  { type: 'children_3y_6y', lines: ['Children', '(3 - 6 years)'] },
  { type: 'adolescent_girl', lines: ['Adolescent', 'Girls'] },
];

type Props = (typeof TILES)[number] & { onPress: () => void };

export function CategoryTile({ type, lines, onPress }: Props) {
  const { t } = useI18n();
  const { list, isLoading } = useList(type);
  const titles = lines.map(line => t(line));
  const count = list?.length ?? (isLoading ? '--' : '');
  return (
    <Pressable role="button" aria-label={`${titles.join(' ')}: ${count}`} onPress={onPress} style={styles.tile}>
      {({ pressed }) => (
        <>
          <CustomText style={styles.title}>{titles.join('\n').toUpperCase()}</CustomText>
          <View style={styles.foot}>
            <View style={styles.pill}>
              <CustomText style={styles.count}>{count}</CustomText>
            </View>
            <CategoryIcon type={type} size={64} color={COLOR.ROMAN_APPROX} />
          </View>
          {pressed && (
            <View style={styles.tick}>
              <Icon name="check" size={16} color={COLOR.ROMAN_APPROX} />
            </View>
          )}
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { ...LOOK.card, flexGrow: 1, justifyContent: 'space-between', gap: 8, padding: 12 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f13 },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  pill: {
    minWidth: 42,
    minHeight: 28,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 14,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  count: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.WHITE },
  tick: { ...LOOK.card, ...LOOK.disc(24), position: 'absolute', top: 8, end: 8 },
});
