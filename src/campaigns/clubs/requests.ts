import { postSealed } from '../../core/request';

/** The clubs' requests go out in English, and a refusal is told by its message alone. Rejects with that. */
export async function askAboutClubs<Data>(url: string, body: object): Promise<Data | undefined> {
  const { error, data } = await postSealed<Data>(url, body, { lang: 'en' });
  if (error) throw new Error(data.message || 'Something went wrong');
  return data.data;
}
