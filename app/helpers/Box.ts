/** Where something lies, in the lengths of whatever it lies on. */
export interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}
