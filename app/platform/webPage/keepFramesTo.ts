/** A phone asks `isShownHere` wherever a page leads to. */
export function keepFramesTo(_getOrigins: () => readonly string[]) {}
