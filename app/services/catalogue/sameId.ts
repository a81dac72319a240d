/** The shop sends some ids as numbers here and as text there. */
export const sameId = (a: unknown, b: unknown) => String(a ?? '') === String(b ?? '');
