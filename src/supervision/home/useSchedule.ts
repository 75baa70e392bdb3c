import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { heldCharges, loadCharges } from '../../accounts';
import { NetworkErrorCode } from '../../core/envelope';
import { Api, faultText, postSupervision } from '../../core/request';
import { contextState } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { useFailure, useOnReconnect } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { onScheduleChange, scheduleStamp, userId, useRole } from '../charge';
import type { Meeting } from '../meetDetails';
import { isSectorRole } from '../roles';
import { getDailyStatusRecords, loadPendingRegistrations } from './requests';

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
  /** Of the questions only the last one counts, and only when the schedule wasn't changed after it. */
  const newest = useRef(0);
  const changes = useRef(0);
  const dailyStatus = useRef<ReturnType<typeof setTimeout>>(undefined);

  async function underLoader<Answer>(request: Promise<Answer>): Promise<Answer> {
    setUnderWay(count => count + 1);
    return request.finally(() => setUnderWay(count => count - 1));
  }

  /** Whoever works on another screen isn't disturbed by a tick. */
  const isInFront = useRef(isShown);
  useEffect(() => {
    isInFront.current = isShown;
  }, [isShown]);

  /** "afterFault" leaves the home free: it has waited for the charges in vain. */
  async function askForSchedule(reason: 'tick' | 'home' | 'afterFault') {
    newest.current += 1;
    const question = newest.current;
    const changesBefore = changes.current;
    const asked = contextState().currentUserRole;
    const answer = postSupervision<Schedule>(Api.TODAYS_SECHUDLED_VISIT_v3, { user_id: userId(), role: asked });
    const reply = await (reason === 'afterFault' ? answer : underLoader(answer));
    if (!isOpen.current || question !== newest.current || asked !== contextState().currentUserRole) return;
    if (changesBefore !== changes.current) {
      // Elsewhere she asks at her return.
      if (isInFront.current) await askForSchedule(reason);
      return;
    }
    setFault(reply.failed ? reply.message : undefined);
    if (reply.failed) {
      if (isInFront.current && (reason === 'home' || reply.status !== NetworkErrorCode)) showError(reply.message);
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
    const refusal = await underLoader(loadCharges(contextState().userRole, role)).then(() => undefined, faultText);
    isAskingCharges.current = false;
    if (!isOpen.current) return;
    if (refusal !== undefined) {
      setFault(refusal);
      showError(refusal);
    }
    stampNow();
    await askForSchedule(refusal === undefined ? 'home' : 'afterFault');
  }

  const open = useEffectEvent(askForCharges);
  const tick = useEffectEvent(() => {
    void askForSchedule('tick');
    if (isSectorRole(role)) void loadPendingRegistrations().catch(() => undefined);
    stampNow();
  });
  useEffect(() => {
    isOpen.current = true;
    // eslint-disable-next-line react-hooks/set-state-in-effect -- the request and its loader start together
    void open();
    const ticking = setInterval(() => tick(), FRESH_MS);
    const stopWatching = onScheduleChange(() => {
      changes.current += 1;
    });
    return () => {
      isOpen.current = false;
      stopWatching();
      clearInterval(ticking);
      clearTimeout(dailyStatus.current);
    };
  }, []);

  const hasCharges = () => heldCharges.get().length > 0;
  const hasFailed = fault !== undefined && held?.role !== role;
  const atFocus = useEffectEvent(() => !isWanted && (hasFailed || !hasCharges()) && askForCharges());
  useEffect(() => {
    // eslint-disable-next-line react-hooks/set-state-in-effect -- as above
    if (isShown) void atFocus();
  }, [isShown]);

  useOnReconnect(() => void (isShown && hasFailed && askForCharges()));

  const keepFresh = useEffectEvent(() => {
    const isStale = hasCharges() && !isAskingCharges.current && Date.now() - stamp >= FRESH_MS;
    if (!isWanted && !isStale) return;
    if (isWanted) {
      onAsked();
      // Else an old stamp would ask a second time.
      stampNow();
    }
    void askForSchedule('home');
  });
  useEffect(() => {
    if (isShown) keepFresh();
  }, [isShown, stamp, isWanted]);

  const schedule = held?.role === role ? held.schedule : undefined;
  // After a change the old one misleads.
  useFailure({ fault: schedule && stamp > 0 ? undefined : fault, isBusy: underWay > 0, reload: askForCharges });

  return { schedule, isBusy: underWay > 0 && role !== 'AWW' };
}
