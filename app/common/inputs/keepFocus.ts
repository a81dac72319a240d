/**
 * For the controls beside an input. In the browser a press would first take the focus from the input,
 * and with it the controls that show only then.
 */
export const keepFocus = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
};
