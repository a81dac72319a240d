/** Busy or overtaxed: the same request may succeed later. */
const TEMPORARY = [408, 429];

/** Whether an answer's HTTP status says no for good. What else goes wrong decides nothing. */
export const isRefusal = (status: number) =>
  status >= 400 && status < 500 && !TEMPORARY.includes(status);
