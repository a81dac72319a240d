/** Which way a birth poster shows the baby. */
export enum BABY_ORIENTATIONS {
  HORIZONTAL = 1,
  VERTICAL = 2,
}
