/**
 * Accepts http and https in any letter case, at the very start only.
 */
export const isRemoteUrl = (url: string) => /^https?:\/\//i.test(url);
