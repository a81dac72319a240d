/** Phones carry the app's own pictures with them. */
export {};
