/*
 * A design without pages or photos, not yet saved. Whoever starts from it shares its arrays, so
 * copy them before changing anything.
 */
import { BackendSyncStatus } from './BackendSyncStatus';
import type { DesignStructure } from './DesignStructure';

export const defaultState: DesignStructure = {
  pages: [],
  spine: null,
  photos: [],
  format: null,
  staticElements: null,
  showDate: true,
  showLocation: true,
  showCaption: true,
  draftId: null,
  backendSyncStatus: BackendSyncStatus.NOT_SAVED,
  requestedSaveToBackendAtLocal: null,
  lastSavedToBackendAtLocal: null,
  availableExtraParams: [],
};
