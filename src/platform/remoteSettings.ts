/** What the programme can change for all running apps at once. A value that isn't set reads as "" or false. */
export interface RemoteSettings {
  text(key: string): string;
  flag(key: string): boolean;
}

/** Asks anew every time. Rejects when the settings can't be had. */
export async function fetchRemoteSettings(address: string): Promise<RemoteSettings> {
  // The phone's fetch knows no option for this, but the header.
  const reply = await fetch(address, { headers: { 'Cache-Control': 'no-store' } });
  if (!reply.ok) throw new Error(`The remote settings answered with ${reply.status}`);
  const values: Record<string, unknown> = await reply.json();
  const text = (key: string) => String(values[key] ?? '');
  return { text, flag: key => text(key).toLowerCase() === 'true' };
}
