/** The shop prints lines that much closer than the phone draws them. */
const PRINT_ALLOWANCE = 0.25;
/** The shop writes ratios; a larger number is per cent already. */
const LARGEST_RATIO = 5;

/** Per cent, as the app holds it. A document of the app's own carries the allowance for print. */
export function readLineHeight(lineHeight: number | undefined, isOwnDocument = false) {
  if (!lineHeight || lineHeight > LARGEST_RATIO) return lineHeight;
  const percent = (lineHeight - (isOwnDocument ? PRINT_ALLOWANCE : 0)) * 100;
  // 1.1 * 100 is 110.00000000000001, and would grow with every save.
  return Number(percent.toFixed(9));
}

export const writeLineHeight = (percent: number | undefined) =>
  percent === undefined ? undefined : percent / 100 + PRINT_ALLOWANCE;
