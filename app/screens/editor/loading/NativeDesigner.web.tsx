/** There is no shell around a browser, and what the designer signs in with is not for its bundle. */
export const NativeDesigner = Object.assign(() => null, { preload: async () => {} });
