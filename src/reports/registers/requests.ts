import { Api, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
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

/** Every download is a file of its own. It is announced also when the worker has gone elsewhere meanwhile. */
export async function downloadRegister({ report_type, name }: Register, { month, year }: ReportMonth): Promise<void> {
  const { awc_id, state_id, district_id } = sessionIds();
  const pdf = await post<string>(Api.DOWNLOAD_REGISTER, { awc_id, state_id, district_id, report_type, year, month });
  if (typeof pdf !== 'string' || !pdf.trim()) throw new Error('empty pdf stream');

  const file = await saveToDownloads(`${name}-${month}${year}${awc_id}${Math.floor(Math.random() * 100_001)}.pdf`, pdf, 'application/pdf');
  await showTimedMessage('File Downloaded Successfully', { ms: 3000 });
  file.announce('Download complete');
}
