import { Api, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { sessionValue } from '../../core/store/sharedValue';
import { showTimedMessage } from '../../core/timedMessage';
import { saveToDownloads } from '../../platform/publicDownloads';
import type { ReportMonth } from '../month';
import { registersOf, type Register, type RegisterRecord } from './slots';

async function post<Data>(url: string, body: object): Promise<Data | undefined> {
  const { error, data } = await postSealed<Data>(url, body);
  if (error) throw new Error('Something went wrong. Please  try again');
  return data.data;
}

export const getAllRegisters = async ({ month, year }: ReportMonth): Promise<Register[]> =>
  registersOf((await post<RegisterRecord[]>(Api.LIST_OF_REGISTERS, { awc_id: sessionIds().awc_id, year, month })) ?? []);

export async function requestRegister({ report_type }: Register, { month, year }: ReportMonth): Promise<void> {
  const { awc_id, state_id, district_id, project_id } = sessionIds();
  await post(Api.REQUEST_REGISTER, { awc_id, year, month, report_type, state_id, district_id, project_id });
}

async function saveRegister({ report_type, name }: Register, { month, year }: ReportMonth): Promise<void> {
  const { awc_id, state_id, district_id } = sessionIds();
  const pdf = await post<string>(Api.DOWNLOAD_REGISTER, { awc_id, state_id, district_id, report_type, year, month });
  if (typeof pdf !== 'string' || !pdf.trim()) throw new Error('empty pdf stream');

  const file = await saveToDownloads(`${name}-${month}${year}${awc_id}${Math.floor(Math.random() * 100_001)}.pdf`, pdf, 'application/pdf');
  void showTimedMessage('File Downloaded Successfully', { ms: 3000 }).then(() => file.announce('Download complete'));
}

/** The downloads that are under way, by register and month. */
const downloads = sessionValue<Partial<Record<string, Promise<void>>>>({});

/**
 * Every download is a file of its own. It is announced also when the worker has gone elsewhere meanwhile, and joined when
 * she has returned and presses again.
 */
export function downloadRegister(register: Register, month: ReportMonth): Promise<void> {
  const key = `${register.report_type} ${month.year}-${month.month}`;
  const note = (download?: Promise<void>) => downloads.set({ ...downloads.get(), [key]: download });
  const running = downloads.get()[key];
  if (running) return running;
  const download = saveRegister(register, month).finally(() => note());
  note(download);
  return download;
}
