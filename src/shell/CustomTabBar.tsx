import type { Route } from '@react-navigation/native';
import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { useI18n } from '../core/i18n';
import type { RootState } from '../core/store/appStore';
import { Direction } from '../ui/direction';
import { Icon } from '../ui/Icon';
import { CustomText } from '../ui/text';
import { COLOR, FONT_FAMILY } from '../ui/tokens';
import { showsBar, type Tab } from './tabBarRule';

interface Props {
  tabs: Tab[];
  selected: number;
  /** The route at the top of the selected tab's stack. */
  shownScreen: string;
  onPress: (route: Route<string>) => void;
  onLongPress: (route: Route<string>) => void;
}

export function CustomTabBar({ tabs, selected, shownScreen, onPress, onLongPress }: Props) {
  const { t } = useI18n();
  const { bottom } = useSafeAreaInsets();
  const dayIsSet = useSelector((state: RootState) => state.user.isAWCOpenState !== 'NOTSET');
  const tab = tabs[selected];
  if (!showsBar(tab, shownScreen, dayIsSet)) return null;

  return (
    <Direction role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {tabs.map(({ route, options }, index) => {
        const color = index === selected ? COLOR.ROMAN_APPROX : '#7f7f7f';
        return (
          <Pressable
            key={route.key}
            role="tab"
            aria-selected={index === selected}
            aria-label={t(options.label)}
            onPress={() => onPress(route)}
            onLongPress={() => onLongPress(route)}
            style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
          >
            <Icon name={options.icon} size={20} color={color} />
            <CustomText style={[styles.label, { color }]}>{t(options.label).toUpperCase()}</CustomText>
          </Pressable>
        );
      })}
    </Direction>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: COLOR.WHITE,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLOR.SILVER_APPROX,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.08)',
  },
  // The longer names get more of the width, so that none touches its neighbour.
  cell: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 52,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    gap: 4,
  },
  pressed: { opacity: 0.7 },
  label: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: 8, lineHeight: 10, textAlign: 'center' },
});
