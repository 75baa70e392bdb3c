import { Pressable, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { askForList, useList } from '../../storage/cache/lists';
import { beneListCommon } from '../../ui/beneListCommon';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { useFailure, useIsOnline } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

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
  const { list, isLoading, fault } = useList(type);
  const isOnline = useIsOnline();
  const lack = list?.length || !isOnline ? undefined : fault;
  useFailure({ fault: lack, isBusy: isLoading, reload: () => askForList(type) });
  const titles = lines.map(line => t(line));
  const count = lack ? '' : (list?.length ?? (isLoading ? '--' : ''));
  return (
    <Pressable role="button" aria-label={`${titles.join(' ')}: ${count}`} onPress={onPress} style={beneListCommon.bg}>
      {({ pressed }) => (
        <>
          <CustomText style={beneListCommon.tileTitle}>{titles.join('\n').toUpperCase()}</CustomText>
          <View style={beneListCommon.countContainer}>
            <View style={beneListCommon.beneHomeCountBadge}>
              <CustomText style={beneListCommon.beneHomeCountBadgeTxt}>{count}</CustomText>
            </View>
            <CategoryIcon type={type} size={64} color={COLOR.ROMAN_APPROX} />
          </View>
          {pressed && (
            <View style={beneListCommon.ovalTick}>
              <Icon name="check" size={16} color={COLOR.ROMAN_APPROX} />
            </View>
          )}
        </>
      )}
    </Pressable>
  );
}
