let arrival: Promise<boolean> = Promise.resolve(true);
let begin = () => {};

/**
 * A template begins to load while the customer chooses photos for it. Returns the function to call with
 * whether it is there, or was given up. `again` begins anew with the same template.
 */
export function expectTemplate(again = () => {}) {
  begin = again;
  let settle = (_isThere: boolean) => {};
  arrival = new Promise((resolve) => {
    settle = resolve;
  });
  return settle;
}

/** For photos that were chosen sooner than their template came: whether they have a place. */
export const templateArrival = () => arrival;

/** Returns what loads the latest template again, for a customer who returns to choosing photos for it. */
export const getTemplateLoad = () => begin;
