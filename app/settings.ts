/**
 * Every address, key and switch that may differ from one installation to the next.
 * A line here is its default; the environment variable named beside it overrides it when the
 * app is bundled (the bundler replaces `process.env.EXPO_PUBLIC_…` by name, so each is spelt out).
 */
export const settings = {
  /** Scheme of the shop's hosts; unset, it is the page's own in the browser and https on a phone. */
  shopScheme: process.env.EXPO_PUBLIC_SHOP_SCHEME,
  /**
   * One host that serves every country under a path of its own ("host/be", "host/be/fr"); unset, it
   * is the page's own in the browser.
   */
  shopHost: process.env.EXPO_PUBLIC_SHOP_HOST,
  /** Countries with a host of their own, as JSON: {"BE": "www.shop.example", …}. */
  shopHosts: process.env.EXPO_PUBLIC_SHOP_HOSTS ?? '{}',
  /**
   * Scheme and host of the design library, which serves the previews of public designs; unset, it
   * is the page's own in the browser.
   */
  designLibraryUrl: process.env.EXPO_PUBLIC_DESIGN_LIBRARY_URL,
  /** The same for the pictures of the content that ships with the app. */
  contentImagesUrl: process.env.EXPO_PUBLIC_CONTENT_IMAGES_URL,
  /** The service to which customers send photos of their products; without a key it is not asked. */
  pixleeUrl: process.env.EXPO_PUBLIC_PIXLEE_URL,
  pixleeApiKey: process.env.EXPO_PUBLIC_PIXLEE_API_KEY,
  /** The app's pages in the two app stores; remote configuration may name others. */
  iosStoreUrl: process.env.EXPO_PUBLIC_IOS_STORE_URL ?? 'https://apps.apple.com/app/brightmoor',
  androidStoreUrl:
    process.env.EXPO_PUBLIC_ANDROID_STORE_URL ??
    'https://play.google.com/store/apps/details?id=com.brightmoor.app',
  /** Where arrived and opened notifications are reported on the shop; unset, they are not. */
  pushNotificationsDeliveredPath: process.env.EXPO_PUBLIC_PUSH_DELIVERED_PATH ?? '',
  pushNotificationsOpenedPath: process.env.EXPO_PUBLIC_PUSH_OPENED_PATH ?? '',
};
