/** Digits in groups of four, nineteen at most. */
export function formatCardNumber(typed: string): string {
  const digits = typed.replace(/\D/g, '');
  if (digits.length < 4) return digits;
  return digits
    .slice(0, 19)
    .match(/.{1,4}/g)!
    .join(' ');
}
