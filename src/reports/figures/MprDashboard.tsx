import type { Dayjs } from 'dayjs';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { appNavigation, navigationRef, uncoverFromMessage, useBackButton } from '../../core/navigation';
import { IconButton } from '../../ui/buttons';
import { Calendar } from '../../ui/dates';
import { BottomBar } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { useIsOnline } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { OfflineLearnMore } from '../../ui/messages';
import { Screen } from '../../ui/Screen';
import { useScreenShown } from '../../ui/screenShown';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { monthOf, monthText, pickerDays } from '../month';
import { SECTIONS, type Section } from '../sections';
import { storeMonth, useReportMonth } from '../slice';
import { SectionCard } from './SectionCard';
import { SectionDetails } from './SectionDetails';

const REPORT_SCREENS = ['MprDashboard', 'MonthlyRegisters', ...SECTIONS.map(({ dataList }) => dataList)];

/** A month's figures. It shows what the report's runs have stored, and needs the network. */
export function MprDashboard() {
  const dispatch = useDispatch();
  const [opened, setOpened] = useState<Section>();
  useBackButton();

  // Each opening begins with the newest month, whatever she turned to before.
  useEffect(() => void dispatch({ type: 'mpr/getData' }), [dispatch]);

  const isOnline = useIsOnline();
  const isShown = useScreenShown();
  useEffect(() => {
    // Without it the report closes, and with it the screens that it has opened: onto what a message's report has covered, else onto
    // the home. What a message has opened above it stays until she comes back from there.
    const inFront = navigationRef.getCurrentRoute()?.name ?? '';
    if (!isOnline && REPORT_SCREENS.includes(inFront) && !uncoverFromMessage()) appNavigation.goToTab('Home');
  }, [isOnline, isShown]);

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Monthly Progress Report" hasBackButton />
      <ScrollView>
        <Image source={appImages.AwwBackground} style={styles.background} />
        <OfflineLearnMore />
        <MonthPicker />
        {SECTIONS.map(section => (
          <SectionCard key={section.title} section={section} onDetails={() => setOpened(section)} />
        ))}
      </ScrollView>
      <BottomBar inRow isRaised holdsNothing>
        <Icon name="book-open-page-variant-outline" color={COLOR.ROMAN_APPROX} />
        <VeloraText style={styles.footText}>Download Monthly Registers</VeloraText>
        <IconButton icon="eye-outline" label="View" color={COLOR.PRIMARY} onPress={() => appNavigation.navigate('MonthlyRegisters')} />
      </BottomBar>
      {opened?.details && <SectionDetails title={opened.title} {...opened.details} closeModal={() => setOpened(undefined)} />}
    </Screen>
  );
}

function MonthPicker() {
  const dispatch = useDispatch();
  const month = useReportMonth();
  const { opening, ...bounds } = pickerDays(useToday());
  const [isOpen, setOpen] = useState(false);
  const [picked, setPicked] = useState<Dayjs>();

  const onSelectDate = (date: Dayjs) => {
    setPicked(date);
    dispatch(storeMonth(monthOf(date)));
    dispatch({ type: 'mpr/getDataFromCalendar', payload: monthOf(date) });
    setOpen(false);
  };

  return (
    <>
      <Pressable role="button" onPress={() => setOpen(true)} style={styles.month}>
        <CustomText style={styles.monthText}>{monthText(month, 'MMMM-YYYY')}</CustomText>
        <Icon name="calendar-month" size={20} color={COLOR.WHITE} />
      </Pressable>
      {isOpen && <Calendar {...bounds} opening={picked ?? opening} onConfirm={onSelectDate} onCancel={() => setOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, width: '100%', height: 130, backgroundColor: COLOR.ROMAN_APPROX },
  month: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    marginBottom: 8,
    paddingHorizontal: 16,
  },
  monthText: { ...LOOK.heading, fontSize: FONT_SIZE.f18, color: COLOR.WHITE },
  footText: { ...LOOK.label, flex: 1 },
});
