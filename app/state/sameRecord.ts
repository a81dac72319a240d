/** Whether two records hold the same: for answers of the shop, which are plain JSON. */
export const sameRecord = (a: unknown, b: unknown) =>
  a === b || JSON.stringify(a) === JSON.stringify(b);
