import type { Adapter, AdapterPayload } from 'oidc-provider';

const entries = new Map<string, AdapterPayload>();

/** What the identity provider keeps, in memory. Life times are checked by the provider itself. */
export class MemoryStore implements Adapter {
  constructor(private readonly kind: string) {}

  private key = (id: string) => `${this.kind}:${id}`;
  private all = () => [...entries].filter(([key]) => key.startsWith(`${this.kind}:`));

  async upsert(id: string, payload: AdapterPayload) {
    entries.set(this.key(id), payload);
  }
  async find(id: string) {
    return entries.get(this.key(id));
  }
  async findByUid(uid: string) {
    return this.all().find(([, payload]) => payload.uid === uid)?.[1];
  }
  async findByUserCode() {
    return undefined;
  }
  async consume(id: string) {
    const payload = entries.get(this.key(id));
    if (payload) payload.consumed = Math.floor(Date.now() / 1000);
  }
  async destroy(id: string) {
    entries.delete(this.key(id));
  }
  async revokeByGrantId(grantId: string) {
    for (const [key, payload] of this.all()) if (payload.grantId === grantId) entries.delete(key);
  }
}

/** Ends every open sign-in of a person, so that the next one asks for the MPIN again. */
export function endSessionsOf(accountId: string) {
  for (const [key, payload] of entries) {
    if (key.startsWith('Session:') && payload.accountId === accountId) entries.delete(key);
  }
}
