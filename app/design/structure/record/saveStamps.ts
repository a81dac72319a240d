import type { DesignStructure } from './DesignStructure';
import { getCurrentTimestamp } from './getCurrentTimestamp';

type Stamps = Partial<
  Pick<DesignStructure, 'lastModified' | 'adjusted' | 'lastSavedToBackendAtLocal'>
>;

/**
 * Stamps a change, or a save, of the design. It is later than every stamp before, also when the
 * phone's clock was set back: otherwise the change would count as saved.
 */
export const nextStamp = ({ lastModified, lastSavedToBackendAtLocal }: Stamps) =>
  Math.max(getCurrentTimestamp(), (lastModified ?? 0) + 1, (lastSavedToBackendAtLocal ?? 0) + 1);

/** Whether the shop has the design as it is here. */
export const isSavedInShop = ({ lastModified, lastSavedToBackendAtLocal }: Stamps) =>
  !!lastSavedToBackendAtLocal && (lastModified ?? 0) <= lastSavedToBackendAtLocal;

/** When the customer has changed the design last: the app may have changed it by itself since. */
export const lastChangeOf = ({ lastModified, adjusted }: Stamps) =>
  adjusted && adjusted.at === lastModified ? adjusted.after : lastModified;

/**
 * Whether the shop has all that the customer did here. What only the app has changed since is sent as
 * well, but gives way to what another phone has saved.
 */
export const isWorkInShop = (design: Stamps) =>
  isSavedInShop({ ...design, lastModified: lastChangeOf(design) });
