import { keyValueStore } from './keyValueStore';
import { withoutSecrets } from './withoutSecrets';

/** What was known when the app failed. */
export interface CrashReport {
  time: string;
  error: string;
  userId: string;
  attributes: Record<string, string>;
  /** The latest steps before the failure, oldest first. */
  breadcrumbs: string[];
}

interface Worker {
  mobile_number?: string | number | null;
  awc_id?: string | number | null;
}

const KEY = 'lastCrashReport';
const KEPT_BREADCRUMBS = 50;

let userId = '';
let attributes: Record<string, string> = {};
let breadcrumbs: string[] = [];

export function setCrashReportUser(session: Worker): void {
  userId = String(session.mobile_number ?? '');
}

export function setCrashReportAtt(session: Worker): void {
  attributes = { awc_id: String(session.awc_id ?? ''), mobile_number: String(session.mobile_number ?? '') };
}

export function leaveBreadcrumb(step: string): void {
  breadcrumbs = [...breadcrumbs, withoutSecrets(step)].slice(-KEPT_BREADCRUMBS);
}

/** Keeps the report on this phone, where it outlives the crash. No outside service hears of it. */
export async function reportCrash(error: unknown): Promise<void> {
  const text = error instanceof Error ? (error.stack ?? error.message) : String(error);
  const report: CrashReport = {
    time: new Date().toISOString(),
    error: withoutSecrets(text),
    userId,
    attributes,
    breadcrumbs,
  };
  await keyValueStore.setItem(KEY, JSON.stringify(report)).catch(() => undefined);
}

export async function lastCrashReport(): Promise<CrashReport | null> {
  const text = await keyValueStore.getItem(KEY);
  return text ? JSON.parse(text) : null;
}
