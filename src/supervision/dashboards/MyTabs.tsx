import { ImageBackground } from 'expo-image';
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { VeloraTabs } from '../../ui/containers';
import { EntryPress } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { BareScreen, DIAMONDS, Grow, NAVY, ORANGE, TitleLine, TYPE } from '../kit';
import { SectionView } from './SectionView';
import { DAILY_STATUS, EVENTS, GROWTH_BY_MONTH, NUTRITION, SELF_REGISTRATION, WEIGHT_GAIN, type Section } from './tables';

const Tab = ({ children }: { children: ReactNode }) => <ScrollView contentContainerStyle={styles.tab}>{children}</ScrollView>;

const tabOf = (sections: Section[]) =>
  function scene() {
    return (
      <Tab>
        {sections.map(section => (
          <SectionView key={section.url} section={section} />
        ))}
      </Tab>
    );
  };

/** Both months are asked for at once, so the switch needs no network. */
function GrowthMonitoring() {
  const [shown, setShown] = useState('Current Month');
  const months = Object.entries(GROWTH_BY_MONTH);
  return (
    <Tab>
      <VeloraText style={TYPE.title}>Growth Monitoring</VeloraText>
      <View role="radiogroup" style={styles.months}>
        {months.map(([month]) => (
          <EntryPress
            key={month}
            role="radio"
            aria-checked={month === shown}
            onPress={() => setShown(month)}
            style={[styles.month, month === shown && styles.shownMonth]}
          >
            <VeloraText style={[TYPE.label, { color: month === shown ? COLOR.WHITE : '#666666' }]}>{month}</VeloraText>
          </EntryPress>
        ))}
      </View>
      {months.map(([month, section]) => (
        <SectionView key={month} section={section} hidden={month !== shown} />
      ))}
    </Tab>
  );
}

const SCENES = {
  'Daily Status': tabOf(DAILY_STATUS),
  'Growth Monitoring': () => <GrowthMonitoring />,
  'Supplementary Nutrition': tabOf(NUTRITION),
  'Beneficiary Self Registration': tabOf(SELF_REGISTRATION),
  'Gestational Weight Gain': tabOf(WEIGHT_GAIN),
  'VHSND & CBE': tabOf(EVENTS),
};
const TABS = Object.keys(SCENES).map(key => ({ key, title: key }));

/** The figures over all centres of a charge above the sector. */
const MyTabs = ({ screen, banner }: { screen?: string; banner?: ReactNode }) => (
  <BareScreen backgroundColor={COLOR.WHITE}>
    {banner}
    <View style={styles.header}>
      <TitleLine title="Common Dashboard" />
    </View>
    <VeloraTabs routes={TABS} sceneMap={SCENES} first={screen} compact />
  </BareScreen>
);

export const CommonDashBoard = () => <MyTabs />;

export function DashboardNewList({ route }: ScreenProps<'DashboardNewList'>) {
  const banner = (
    <ImageBackground source={DIAMONDS} style={styles.banner}>
      <View style={styles.badge}>
        <VeloraText style={TYPE.figure}>AV</VeloraText>
      </View>
      <Grow>
        <VeloraText style={styles.officer}>{'CDPO Name '}</VeloraText>
        <VeloraText style={styles.project}>Project Name</VeloraText>
      </Grow>
      <Icon name="menu" size={20} color={ORANGE} />
    </ImageBackground>
  );
  return <MyTabs screen={route.params.screen} banner={banner} />;
}

/** One tab as a screen of its own. */
export const alone = (tab: keyof typeof SCENES) =>
  function SingleTab() {
    return <BareScreen backgroundColor={COLOR.WHITE}>{SCENES[tab]()}</BareScreen>;
  };

const styles = StyleSheet.create({
  header: { backgroundColor: NAVY },
  tab: { gap: 20, padding: 16, paddingBottom: 32 },
  months: { flexDirection: 'row', borderRadius: 8, backgroundColor: '#EFEFEF' },
  month: { flex: 1, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  shownMonth: { backgroundColor: '#06207C' },
  banner: { height: 96, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 18 },
  badge: { ...LOOK.disc(56), backgroundColor: COLOR.WHITE },
  officer: { ...TYPE.text, color: COLOR.WHITE },
  project: { ...TYPE.title, fontSize: FONT_SIZE.f18, color: COLOR.WHITE },
});
