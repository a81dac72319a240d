/** For what does the same as something beside it: by ear and by keyboard, that is enough. */
export const forFingers = { 'aria-hidden': true, accessible: false, tabIndex: -1 } as const;
