/** A phone asks `isShownHere` wherever a page leads to. */
export function keepFramesTo(_origins: readonly string[]) {}
