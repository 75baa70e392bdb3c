import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { onAppEvent } from '../../core/events';
import { refreshToken } from '../../core/request';
import { getCurrentServerDate, serverDateOfToday, storedServerDate, type ServerDateRecord } from '../../core/serverDate';
import { readSession } from '../../core/session';
import { signOutFinished } from '../../core/signOut';
import type { RootState } from '../../core/store/appStore';
import { sharedRun } from '../../core/timing';
import { closeApp } from '../../platform/backButton';
import { clockIsWrong, isNightBlocked } from '../dayChecks';
import { FullScreenGate } from './FullScreenGate';

/** The server's date: one answer serves the whole day, as the phone counts it, and all who ask meanwhile. */
const dateOfToday = sharedRun(async (): Promise<ServerDateRecord> => {
  const known = await serverDateOfToday();
  if (known) return known;
  // Overnight the access token expires. On a slow line the new one is there when the day's first requests are refused.
  if (await storedServerDate()) void refreshToken();
  return getCurrentServerDate();
});

/** The app is closed at night, and while the phone's date differs from the server's. */
export function DayGates() {
  const isLogin = useSelector((state: RootState) => state.auth.isLogin);
  const [night, setNight] = useState(false);
  const [wrongClock, setWrongClock] = useState(false);

  const checkDate = (record: ServerDateRecord) => setWrongClock(clockIsWrong(record, new Date()));

  useEffect(() => {
    const check = async () => {
      try {
        await signOutFinished();
        const isSignedIn = Boolean(await readSession());
        // The phone's own clock decides, and waits for no server.
        setNight(isSignedIn && isNightBlocked(dayjs().format('HH:mm:ss')));
        if (isSignedIn) checkDate(await dateOfToday());
        else setWrongClock(false);
      } catch {
        // What can't be read is checked at the next return to the app.
      }
    };
    void check();
    return onAppEvent('appReturned', () => void check());
  }, [isLogin]);

  return (
    <>
      <FullScreenGate
        shown={night}
        icon="weather-night"
        title="App not available at the moment"
        lines={['Velora Zovorad app is not available from 10 pm to 7 am. Please try again later.']}
        button="OK"
        onPress={closeApp}
      />
      <FullScreenGate
        shown={wrongClock}
        icon="clock-alert-outline"
        title="Set Date and Time"
        lines={['Your system clock is incorrect.', 'Please set your clock to the current date and time']}
        button="Refresh"
        onPress={() => void getCurrentServerDate().then(checkDate)}
      />
    </>
  );
}
