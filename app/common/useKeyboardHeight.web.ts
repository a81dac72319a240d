/** The keyboard of a phone's browser isn't part of `useWindowDimensions`: there is nothing left to subtract. */
export const useKeyboardHeight = () => 0;
