import type { ComponentProps } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Direction } from '../../ui/direction';
import { Icon } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY } from '../../ui/tokens';
import type { CustomTabBar } from '../CustomTabBar';

export function CentreTabBar({ tabs, selected, onPress }: ComponentProps<typeof CustomTabBar>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Direction role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {tabs.map(({ route, options }, index) => {
        const color = index === selected ? COLOR.ROMAN_APPROX : '#7f7f7f';
        return (
          <Pressable key={route.key} role="tab" aria-selected={index === selected} onPress={() => onPress(route)} style={styles.tab}>
            <Icon name={options.icon} size={22} color={color} />
            <VeloraText style={[styles.label, { color }]}>{options.label}</VeloraText>
          </Pressable>
        );
      })}
    </Direction>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLOR.SILVER_APPROX,
    backgroundColor: 'rgba(255, 255, 255, 0.82)',
  },
  tab: { flex: 1, minHeight: 54, alignItems: 'center', justifyContent: 'center', gap: 3 },
  label: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: 10, textTransform: 'uppercase' },
});
