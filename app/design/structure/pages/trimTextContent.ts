/** Without blanks before it, and with a single line break at most after it. */
export const trimTextContent = (text?: string | null) =>
  (text ?? '').trimStart().replace(/\n{2,}$/, '\n');
