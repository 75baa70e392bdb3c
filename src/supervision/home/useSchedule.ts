import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { heldCharges, loadCharges } from '../../accounts';
import { NetworkErrorCode } from '../../core/envelope';
import { Api, postSupervision } from '../../core/request';
import { contextState } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { useFailure } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { scheduleStamp, userId, useRole } from '../charge';
import type { Meeting } from '../meetDetails';
import { getDailyStatusRecords } from './requests';

export interface Schedule {
  getDebriefingPendingData?: Meeting[];
  getTodaysScheduledVisitData?: Meeting[];
  getCompletedMeetingThisMonth?: Meeting[];
}

const FRESH_MS = 300_000;
const DAILY_STATUS_AFTER_MS = 1000;

const stampNow = () => scheduleStamp.set(Date.now());

/**
 * The officer's charges and today's schedule. The schedule is asked for after the charges, every five minutes, when the
 * home comes to the front with an old stamp, and when `isWanted` says so, which `onAsked` then takes back.
 */
export function useSchedule(isWanted: boolean, onAsked: () => void) {
  const role = useRole();
  const isShown = useScreenShown();
  const stamp = scheduleStamp.useValue();
  const [held, setHeld] = useState<{ role: string; schedule: Schedule }>();
  const [underWay, setUnderWay] = useState(0);
  const [fault, setFault] = useState<string>();
  const isAskingCharges = useRef(false);
  const isOpen = useRef(true);
  const dailyStatus = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** Nothing when the answer comes after the sign-out. */
  async function underLoader<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
    setUnderWay(count => count + 1);
    const answer = await request;
    setUnderWay(count => count - 1);
    return isOpen.current ? answer : undefined;
  }

  async function askForSchedule({ isTick = false } = {}) {
    const asked = contextState().currentUserRole;
    const reply = await underLoader(postSupervision<Schedule>(Api.TODAYS_SECHUDLED_VISIT_v3, { user_id: userId(), role: asked }));
    if (!reply || asked !== contextState().currentUserRole) return;
    setFault(reply.failed ? reply.message : undefined);
    if (reply.failed) {
      if (!isTick || reply.status !== NetworkErrorCode) showError(reply.message);
      return;
    }
    setHeld({ role: asked, schedule: reply.data ?? {} });
    stampNow();
    clearTimeout(dailyStatus.current);
    dailyStatus.current = setTimeout(() => getDailyStatusRecords(false), DAILY_STATUS_AFTER_MS);
  }

  async function askForCharges() {
    if (role === 'AWW' || isAskingCharges.current) return;
    isAskingCharges.current = true;
    const answer = await underLoader(loadCharges(contextState().userRole, role));
    isAskingCharges.current = false;
    if (!answer) return;
    if ('message' in answer) {
      setFault(answer.message);
      return showError(answer.message);
    }
    heldCharges.set(answer.charges);
    stampNow();
    await askForSchedule();
  }

  const open = useEffectEvent(askForCharges);
  const tick = useEffectEvent(() => {
    void askForSchedule({ isTick: true });
    stampNow();
  });
  useEffect(() => {
    isOpen.current = true;
    // eslint-disable-next-line react-hooks/set-state-in-effect -- the request and its loader start together
    void open();
    const ticking = setInterval(() => tick(), FRESH_MS);
    return () => {
      isOpen.current = false;
      clearInterval(ticking);
      clearTimeout(dailyStatus.current);
    };
  }, []);

  const hasCharges = () => heldCharges.get().length > 0;
  const atFocus = useEffectEvent(() => !isWanted && !hasCharges() && askForCharges());
  useEffect(() => {
    // eslint-disable-next-line react-hooks/set-state-in-effect -- as above
    if (isShown) void atFocus();
  }, [isShown]);

  const keepFresh = useEffectEvent(() => {
    const isStale = hasCharges() && !isAskingCharges.current && Date.now() - stamp >= FRESH_MS;
    if (!isWanted && !isStale) return;
    if (isWanted) {
      onAsked();
      // Else an old stamp would ask a second time.
      stampNow();
    }
    void askForSchedule();
  });
  useEffect(() => {
    if (isShown) keepFresh();
  }, [isShown, stamp, isWanted]);

  const schedule = held?.role === role ? held.schedule : undefined;
  useFailure({ fault: schedule ? undefined : fault, isBusy: underWay > 0, reload: askForCharges });

  return { schedule, isBusy: underWay > 0 && role !== 'AWW' };
}
