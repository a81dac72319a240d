/** Epoch milliseconds of this phone's clock, by which designs are stamped. */
export const getCurrentTimestamp = () => Date.now();
