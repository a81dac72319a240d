/** Where the page that runs the app came from; on a phone there is none. */
export const pageOrigin = (): { scheme: string; host: string } | undefined => undefined;
