import { uuid } from '../../../helpers/uuid';

let latest = '';

/** Makes every load under way a stale one. A load that begins keeps the answer as its own id. */
export function setLastLoadUUID() {
  latest = uuid();
  return latest;
}

/** Whether no other load has begun since. */
export const isLatestLoad = (id: string) => id === latest;

/** For work that belongs to the load under way: answers whether that is still wanted. */
export function rememberLoad() {
  const id = latest;
  return () => isLatestLoad(id);
}
