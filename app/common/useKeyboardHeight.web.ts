/** A browser's window ends at the keyboard by itself. */
export const useKeyboardHeight = () => 0;
