const isField = (input: unknown) =>
  input instanceof HTMLInputElement || input instanceof HTMLTextAreaElement;

const countSigns = (text: string) => text.match(/[\p{L}\p{N}]/gu)?.length ?? 0;

/**
 * A browser puts the caret at the end of a text that isn't the one typed. It belongs behind as many
 * letters and digits as before; what a format puts between them doesn't count.
 */
export function keepCaret(
  input: unknown,
  typed: string,
  shown: string,
  toShown: (typed: string) => string,
) {
  const field = isField(input) ? input : null;
  const typedAt = field?.selectionStart ?? typed.length;
  if (typed === shown || typedAt >= typed.length) return;
  const signs = countSigns(toShown(typed.slice(0, typedAt)));
  let caret = 0;
  while (caret < shown.length && countSigns(shown.slice(0, caret)) < signs) caret++;
  queueMicrotask(() => field?.setSelectionRange(caret, caret));
}
