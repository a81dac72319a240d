import { uuid } from '../../helpers/uuid';

interface TextStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
}

/** The id that was stored at the first call, however often the system changes its mind since. */
export function keptId(store: TextStore, firstId: () => Promise<string | null>) {
  let id: Promise<string> | undefined;
  async function findOrMake() {
    const stored = await store.get('deviceId').catch(() => null);
    if (stored) return stored;
    const made = (await firstId().catch(() => null)) || uuid();
    await store.set('deviceId', made).catch(() => {});
    return made;
  }
  return () => {
    id ??= findOrMake();
    return id;
  };
}
