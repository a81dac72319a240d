import type { DesignStructure } from './DesignStructure';
import { getCurrentTimestamp } from './getCurrentTimestamp';

type Stamps = Partial<Pick<DesignStructure, 'lastModified' | 'lastSavedToBackendAtLocal'>>;

/**
 * Stamps a change, or a save, of the design. It is later than every stamp before, also when the
 * phone's clock was set back: otherwise the change would count as saved.
 */
export const nextStamp = ({ lastModified, lastSavedToBackendAtLocal }: Stamps) =>
  Math.max(getCurrentTimestamp(), (lastModified ?? 0) + 1, (lastSavedToBackendAtLocal ?? 0) + 1);

/** Whether the shop has the design as it is here. */
export const isSavedInShop = ({ lastModified, lastSavedToBackendAtLocal }: Stamps) =>
  !!lastSavedToBackendAtLocal && (lastModified ?? 0) <= lastSavedToBackendAtLocal;
