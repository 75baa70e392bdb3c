import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent } from 'react';
import { askForCentreUsers } from '../../accounts';
import { onAppEvent } from '../../core/events';
import type { ScreenProps } from '../../core/navigation';
import { dayStateSettled, settleDayState } from '../../daily_tracking';
import { keepBuiltInContent } from '../../home_visits';
import { askForLists } from '../../storage/cache/lists';
import { fullSync } from '../../storage/sync/fullSync';
import { useIsOnline } from '../../ui/hooks';
import { followStoredNotification } from '../notifications/target';
import { AwwHomeProfile } from './AwwHomeProfile';
import { recordDailyLogin } from './dailyLogin';

/** The first screen of the Home tab: brings the phone up to date around the home that it shows. */
export function PreHome({ navigation }: ScreenProps<'Home' | 'PreHome'>) {
  const isOnline = useIsOnline();

  const entered = useEffectEvent(() => {
    if (isOnline) void fullSync();
    keepBuiltInContent();
    void followStoredNotification();
    void settleDayState('onceADay').then(openClose => {
      void recordDailyLogin();
      // While nobody has said whether the centre is open, the day starts there.
      if (openClose === null && navigation.isFocused()) navigation.navigate('DailyActivity');
    });
  });
  useEffect(() => {
    entered();
    return onAppEvent('appReturned', () => void recordDailyLogin());
  }, []);

  useFocusEffect(
    useCallback(() => {
      void dayStateSettled().then(() => {
        void askForLists();
        void askForCentreUsers({ isAhead: true });
      });
    }, []),
  );

  return <AwwHomeProfile />;
}
