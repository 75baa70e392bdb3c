import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Direction, useIsRightToLeft } from '../direction';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { TabFocus } from './TabFocus';
import { useSwipes } from './useSwipes';

export interface TabsHandle {
  /** Moves to a tab, or without one to the next, and doesn't tell `onSelectionChange`. 0 stands for none. */
  _next: (index?: number) => void;
}

interface Props {
  ref?: Ref<TabsHandle>;
  /** Taken once: a caller that needs other tabs gives the view another key. */
  routes: { key: string; title: string }[];
  sceneMap: Record<string, () => ReactNode>;
  /** The scenes are as high as the window less this; without it they fill what room their surroundings leave. */
  heightOffSet?: number;
  onSelectionChange?: (index: number) => void;
  /** Titles lead only back, and swipes nowhere: the caller moves on with `_next`. */
  forwordOnly?: boolean;
  /** The key of the tab to open on; one of no tab counts as the first. */
  first?: string;
  /** Small titles over a thin line, for many tabs with long names. */
  compact?: boolean;
}

/** Tabs whose scenes can also be swiped. A scene keeps its state while another one shows, but loses the focus. */
export function VeloraTabs(props: Props) {
  const { ref, routes: given, sceneMap, heightOffSet, onSelectionChange, forwordOnly = false, first, compact } = props;
  const [routes] = useState(given);
  const [index, setIndex] = useState(
    Math.max(
      0,
      given.findIndex(({ key }) => key === first),
    ),
  );
  const { width, height } = useWindowDimensions();
  const isRightToLeft = useIsRightToLeft();
  const titles = useRef<ScrollView>(null);
  const titleWidth = Math.max(width / routes.length, compact ? 136 : 110);

  const bringTitleIntoView = () => {
    const place = isRightToLeft ? routes.length - 1 - index : index;
    titles.current?.scrollTo({ x: (place + 0.5) * titleWidth - width / 2 });
  };
  useEffect(bringTitleIntoView);

  const select = (tab: number) => {
    onSelectionChange?.(tab);
    setIndex(tab);
  };
  useImperativeHandle(ref, () => ({
    _next: tab => {
      if (tab) setIndex(tab);
      else if (index < routes.length - 1) setIndex(index + 1);
    },
  }));

  const swipes = useSwipes(step => routes[index + step] && select(index + step), !forwordOnly);

  return (
    <View style={heightOffSet === undefined && styles.scene}>
      {/* Laid out from the left in every language, since platforms count scroll offsets differently from the right. */}
      <Direction always="ltr" style={styles.bar}>
        <ScrollView
          ref={titles}
          horizontal
          showsHorizontalScrollIndicator={false}
          onContentSizeChange={bringTitleIntoView}
          contentContainerStyle={isRightToLeft && styles.reversed}
        >
          {routes.map((route, tab) => (
            <Pressable
              key={route.key}
              role="tab"
              aria-selected={tab === index}
              onPress={() => (!forwordOnly || tab < index) && select(tab)}
              style={[styles.tab, { width: titleWidth }, tab === index && styles.current, compact && compactTab(tab === index)]}
            >
              <VeloraText
                numberOfLines={2}
                style={[styles.title, tab === index && styles.currentTitle, compact && compactTitle(tab === index)]}
              >
                {route.title}
              </VeloraText>
            </Pressable>
          ))}
        </ScrollView>
      </Direction>
      <View {...swipes} style={heightOffSet === undefined ? styles.scene : { height: height - heightOffSet }}>
        {routes.map((route, tab) => (
          <View key={route.key} style={tab === index ? styles.scene : styles.hidden}>
            <TabFocus isChosen={tab === index}>{sceneMap[route.key]()}</TabFocus>
          </View>
        ))}
      </View>
    </View>
  );
}

const compactTab = (isChosen: boolean) => ({ borderBottomWidth: 2.5, borderColor: isChosen ? '#F58634' : COLOR.MERCURY_SOLID });
const compactTitle = (isChosen: boolean) => ({
  fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD,
  fontSize: FONT_SIZE.f12,
  lineHeight: 17,
  color: isChosen ? COLOR.BLACK : COLOR.STEEL,
});

const styles = StyleSheet.create({
  bar: { height: 54 },
  reversed: { flexDirection: 'row-reverse' },
  tab: {
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderBottomWidth: 4,
    borderColor: COLOR.SILVER_APPROX,
  },
  current: { borderColor: COLOR.OUTRAGEOUS_ORANGE },
  title: {
    fontFamily: FONT_FAMILY.POPPINSREGULAR,
    fontSize: FONT_SIZE.f16,
    lineHeight: 22,
    color: COLOR.REGENT_GRAY,
    textAlign: 'center',
  },
  currentTitle: { color: COLOR.OUTRAGEOUS_ORANGE },
  scene: { flex: 1 },
  hidden: { display: 'none' },
});
