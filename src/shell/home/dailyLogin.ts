import dayjs from 'dayjs';
import { appConfig } from '../../core/config';
import { Api, postSealed } from '../../core/request';
import { http } from '../../core/request/http';
import { readSession } from '../../core/session';
import { sharedRun } from '../../core/timing';
import { appVersion } from '../../platform/appInfo';
import { phoneIdentity } from '../../platform/phoneIdentity';
import { noteLoginReport, owesLoginReport } from '../../storage/lastLogin';

/** Tells the back end once a day that this worker uses the app; what it refused is told again next time. */
export const recordDailyLogin = sharedRun(() => record().catch(() => undefined));

/** A phone knows only its address inside its own network; the one that the world sees takes asking. */
async function publicAddress(): Promise<string> {
  const request = { url: appConfig.ADDRESS_LOOKUP_URL, method: 'GET', headers: {}, timeoutMs: 5000, inBackground: true } as const;
  const reply = await http(request).catch(() => undefined);
  const text = reply?.status === 200 ? String(reply.body).trim() : '';
  return /^[\da-f.:]{3,45}$/i.test(text) ? text : '0.0.0.0';
}

async function record(): Promise<void> {
  const session = await readSession();
  const today = dayjs().format('YYYY-MM-DD');
  if (!session || !(await owesLoginReport(today, session.mobile_number))) return;

  const { system, uniqueId, brand } = await phoneIdentity();
  const login = {
    awc_id: session.awc_id,
    aww_id: session.id,
    state_id: session.state_id,
    date: today,
    device_type: system,
    device_unique_id: uniqueId,
    device_brand: brand,
    build_number: appVersion,
    ip: await publicAddress(),
    mobile_number: session.mobile_number,
  };
  const { error } = await postSealed(Api.LAST_LOGIN, login, { inBackground: true });
  if (!error) await noteLoginReport(today, session.mobile_number);
}
