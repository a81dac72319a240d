export interface Haptics {
  /** One light tap, as when a dragged thing reaches its target. */
  impactLight(): void;
}
