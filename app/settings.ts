/**
 * Every address, key and switch that may differ from one installation to the next.
 * A line here is its default; the environment variable named beside it overrides it when the
 * app is bundled (the bundler replaces `process.env.EXPO_PUBLIC_…` by name, so each is spelt out).
 */
export const settings = {
  /** Scheme of the shop's hosts. */
  shopScheme: process.env.EXPO_PUBLIC_SHOP_SCHEME ?? 'https',
};
