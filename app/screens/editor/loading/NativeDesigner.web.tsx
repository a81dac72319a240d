import type { NativeDesigner as OnPhones } from './NativeDesigner';

/** There is no shell around a browser, and what the designer signs in with is not for its bundle. */
export const NativeDesigner = (() => null) as unknown as typeof OnPhones;
