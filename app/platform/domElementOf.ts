/** What the browser shows of a view; on phones there is nothing of the kind. */
export const domElementOf = (view: unknown) =>
  typeof document !== 'undefined' && view instanceof HTMLElement ? view : null;
