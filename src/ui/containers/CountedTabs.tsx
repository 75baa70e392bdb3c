import { useState, type ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { Spinner } from '../loaders';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { TabFocus } from './TabFocus';
import { useSwipes } from './useSwipes';

interface CountedTab<Name extends string = string> {
  name: Name;
  /** Shown in place of the name. */
  label?: string;
  /** Without one the tab has no badge. */
  count?: number | string | null;
  /** The badge shows a spinner. */
  isCounting?: boolean;
  scene: ReactNode;
}

interface Props<Name extends string> {
  tabs: CountedTab<Name>[];
  /** The tab to open on, and to turn to when it changes. A name of no tab counts as none. */
  first?: string;
  onChange?: (name: Name) => void;
  /** The line under the chosen tab. */
  accent?: string;
  /** Stands between the bar and the scenes: what all tabs share. */
  children?: ReactNode;
}

/**
 * Tabs with a count beside each label. A scene is drawn when its tab is first chosen and then keeps its state. For what
 * is inside it, the focus comes and goes with the tab.
 */
export function CountedTabs<Name extends string>({ tabs, first, onChange, accent = COLOR.ROMAN_APPROX, children }: Props<Name>) {
  const asked = tabs.find(tab => tab.name === first)?.name;
  const [visits, setVisits] = useState([asked ?? tabs[0].name]);
  const [lastAsked, setLastAsked] = useState(asked);
  const chosen = visits[0];
  const visit = (name: Name) => setVisits([name, ...visits.filter(other => other !== name)]);

  if (asked !== lastAsked) {
    setLastAsked(asked);
    if (asked) visit(asked);
  }

  const choose = (tab?: CountedTab<Name>) => {
    if (!tab || tab.name === chosen) return;
    Keyboard.dismiss();
    visit(tab.name);
    onChange?.(tab.name);
  };
  const swipes = useSwipes(step => choose(tabs[tabs.findIndex(tab => tab.name === chosen) + step]));

  return (
    <View style={styles.fill}>
      <View role="tablist" style={styles.bar}>
        {tabs.map(tab => (
          <Pressable
            key={tab.name}
            role="tab"
            aria-selected={tab.name === chosen}
            onPress={() => choose(tab)}
            style={[styles.tab, tab.name === chosen && { borderColor: accent }]}
          >
            <VeloraText style={[styles.label, tabs.length > 2 && styles.narrowLabel, tab.name === chosen && styles.chosenLabel]}>
              {tab.label ?? tab.name}
            </VeloraText>
            <Badge count={tab.count} isCounting={tab.isCounting} />
          </Pressable>
        ))}
      </View>
      {children}
      <View {...swipes} style={styles.fill}>
        {tabs.map(
          ({ name, scene }) =>
            visits.includes(name) && (
              <View key={name} style={name === chosen ? styles.fill : styles.hidden}>
                <TabFocus isChosen={name === chosen}>{scene}</TabFocus>
              </View>
            ),
        )}
      </View>
    </View>
  );
}

function Badge({ count, isCounting }: Pick<CountedTab, 'count' | 'isCounting'>) {
  if (!isCounting && (count ?? '') === '') return null;
  return (
    <View style={styles.badge}>
      {isCounting ? <Spinner size={12} color={FIGURES} /> : <CustomText style={styles.count}>{count}</CustomText>}
    </View>
  );
}

const FIGURES = '#E05754';

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { display: 'none' },
  bar: { flexDirection: 'row', backgroundColor: COLOR.WHITE },
  // A longer label takes more of the bar, so that three tabs fit a narrow phone unbroken.
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    paddingHorizontal: 6,
    borderBottomWidth: 2,
    borderColor: COLOR.MERCURY_SOLID,
  },
  label: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12, color: COLOR.STEEL, textAlign: 'center' },
  // A label that wraps would take all the room there is, and push its count over to the next tab.
  narrowLabel: { maxWidth: 82 },
  chosenLabel: { color: COLOR.BLACK },
  badge: {
    minWidth: 22,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 5,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  count: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: 11, lineHeight: 17, color: FIGURES },
});
