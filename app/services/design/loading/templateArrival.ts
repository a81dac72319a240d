let arrival: Promise<boolean> = Promise.resolve(true);

/**
 * A template begins to load while the customer chooses photos for it. Whoever loads it tells the
 * function that this gives whether it is there, or was given up.
 */
export function expectTemplate() {
  let settle = (_isThere: boolean) => {};
  arrival = new Promise((resolve) => {
    settle = resolve;
  });
  return settle;
}

/** For photos that were chosen sooner than their template came: whether they have a place. */
export const templateArrival = () => arrival;
