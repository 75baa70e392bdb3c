import { clock } from '../clock';
import { forgetAll, remembered } from '../memory';
import { expireTokens } from '../signIn/tokens';
import { clearLog } from './log';
import type { BackendState, Rule } from './protocol';
import { runningApps } from './push';
import { setClock } from './workingDay';

export const rules = remembered((): Rule[] => []);

type Switches = Required<Pick<BackendState, 'remoteConfig' | 'refresh'>>;

export const switches = remembered((): Switches => ({ remoteConfig: {}, refresh: 'normal' }));

/** What a token refresh gets while it is switched off. */
const REFRESH: Record<string, Partial<Rule>> = {
  refuse: { status_code: 401, code: 401, message: 'The session has ended.' },
  drop: { noAnswer: true },
};

/** Takes the rule for this call, if there is one. Endpoints that share one address share their rules. */
export function takeRule(keys: string[]): Rule | undefined {
  const rule = rules().find(one => one.key === '*' || keys.includes(one.key));
  if (!rule) return keys.includes('TOKEN_REFRESH_V2') ? (REFRESH[switches().refresh] as Rule) : undefined;
  rule.times = (rule.times ?? 1) - 1;
  if (rule.times <= 0) rules().splice(rules().indexOf(rule), 1);
  return rule;
}

export function changeState(change: BackendState) {
  const { now, expireTokens: expire, remoteConfig, refresh, ...unknown } = change;
  if (Object.keys(unknown).length > 0) throw new Error(`Not a switch: ${Object.keys(unknown).join(', ')}`);
  if (refresh && refresh !== 'normal' && !REFRESH[refresh]) throw new Error('refresh is "normal", "refuse" or "drop"');
  if (now !== undefined) setClock(now);
  if (expire) expireTokens();
  Object.assign(switches(), remoteConfig && { remoteConfig }, refresh && { refresh });
}

export const readState = () => ({ now: clock.now().format(), ...switches(), rules: rules(), runningApps: runningApps() });

export function reset() {
  clock.reset();
  forgetAll();
  // A request that was under way would settle the villages before the clock has been set.
  expireTokens();
  clearLog();
}
