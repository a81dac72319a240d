/** How photos are put in order when they come into a book. */
export enum AddMode {
  /** As they were taken. */
  CHRONOLOGICALLY = 'chronologically',
  /** As they were chosen. */
  SELECTION = 'selection',
}
