/** How the last save of the design in the shop went. */
export enum BackendSyncStatus {
  NOT_SAVED = 0,
  INCOMPLETE = 1,
  COMPLETE = 2,
}
