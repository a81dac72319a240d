/** Phones do it by themselves. */
export const useFocusReturn = (_isOpen: boolean, _successor?: string) => () => {};
export const useFormReturn = () => {};
