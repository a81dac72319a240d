import { isThisMachine } from './helpers/isThisMachine';
import { LOCAL_SHOP_KEY } from './platform/cardPayment/localShopKey';

/**
 * One server that answers for the outside services: in the browser the page's own; a phone has none
 * unless it is told.
 */
const server =
  process.env.EXPO_PUBLIC_OUTSIDE_SERVER ??
  (typeof document === 'undefined' ? '' : location.origin);
const onPageServer = (path: string) => server && `${server}${path}`;

/** Outside services know an app by its number with them; the local shop takes any. */
const localAppId = onPageServer('') && 'brightmoor';

/** Where a phone looks for the shop until it is told; `app.config.cjs` has it, too. */
export const SHOP_HOST = process.env.EXPO_PUBLIC_SHOP_HOST ?? 'shop.brightmoor.example';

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
  shopHosts: process.env.EXPO_PUBLIC_SHOP_HOSTS || '{}',
  /** Scheme and host of the design library, which serves the previews of public designs. */
  designLibraryUrl:
    process.env.EXPO_PUBLIC_DESIGN_LIBRARY_URL ??
    (onPageServer('') || 'https://designs.brightmoor.example'),
  /** The same for the pictures of the content that ships with the app. */
  contentImagesUrl:
    process.env.EXPO_PUBLIC_CONTENT_IMAGES_URL ??
    (onPageServer('') || 'https://content.brightmoor.example'),
  /** Scheme and host of the services that draw texts, pictures and foil for designs. */
  textRendererUrl:
    process.env.EXPO_PUBLIC_TEXT_RENDERER_URL ??
    (onPageServer('') || 'https://texts.brightmoor.example'),
  imageRendererUrl:
    process.env.EXPO_PUBLIC_IMAGE_RENDERER_URL ??
    (onPageServer('') || 'https://pictures.brightmoor.example'),
  textureRendererUrl:
    process.env.EXPO_PUBLIC_TEXTURE_RENDERER_URL ??
    (onPageServer('') || 'https://previews.brightmoor.example'),
  /** Photos that a browser begins with, since it has no library of its own; empty: none. */
  samplePhotosUrl: process.env.EXPO_PUBLIC_SAMPLE_PHOTOS_URL ?? onPageServer('/s/photos'),
  /** The service to which customers send photos of their products. */
  pixleeUrl: process.env.EXPO_PUBLIC_PIXLEE_URL ?? onPageServer('/outside/customer-gallery'),
  pixleeApiKey: process.env.EXPO_PUBLIC_PIXLEE_API_KEY ?? 'k3vR8nTq2LxW7bYd5HsM',
  /** The app's number in Apple's store. */
  iosAppId: process.env.EXPO_PUBLIC_IOS_APP_ID ?? '',
  /** The app's pages in the two app stores; remote configuration may name others. */
  iosStoreUrl: process.env.EXPO_PUBLIC_IOS_STORE_URL ?? 'https://apps.apple.com/app/brightmoor',
  androidStoreUrl:
    process.env.EXPO_PUBLIC_ANDROID_STORE_URL ??
    'https://play.google.com/store/apps/details?id=com.brightmoor.app',
  /** Scheme and host of the site that answers customers' questions. */
  helpCentreUrl:
    process.env.EXPO_PUBLIC_HELP_CENTRE_URL ??
    (onPageServer('/outside/help-centre') || 'https://help.brightmoor.example'),
  /** Receives what customers write about the app. */
  feedbackEmail: process.env.EXPO_PUBLIC_FEEDBACK_EMAIL ?? 'feedback@brightmoor.example',
  /** How the shop writes the time at which a link with a login ends; its digest is part of the link. */
  webTokenTimePattern: process.env.EXPO_PUBLIC_WEB_TOKEN_TIME_PATTERN ?? 'YYYY-MM-DDTHH:mm:ss+0000',
  /** Where arrived and opened notifications are reported on the shop; unset, they are not. */
  pushNotificationsDeliveredPath: process.env.EXPO_PUBLIC_PUSH_DELIVERED_PATH ?? '',
  pushNotificationsOpenedPath: process.env.EXPO_PUBLIC_PUSH_OPENED_PATH ?? '',
  /** Outside services that are called by plain HTTP. An empty address: not available. */
  remoteConfigUrl:
    process.env.EXPO_PUBLIC_REMOTE_CONFIG_URL ?? onPageServer('/outside/remote-config'),
  realtimeDatabaseUrl:
    process.env.EXPO_PUBLIC_REALTIME_DATABASE_URL ?? onPageServer('/outside/realtime'),
  analyticsUrl: process.env.EXPO_PUBLIC_ANALYTICS_URL ?? onPageServer('/outside/analytics'),
  marketingUrl: process.env.EXPO_PUBLIC_MARKETING_URL ?? onPageServer('/outside/marketing'),
  attributionUrl: process.env.EXPO_PUBLIC_ATTRIBUTION_URL ?? onPageServer('/outside/attribution'),
  attributionDevKey: process.env.EXPO_PUBLIC_ATTRIBUTION_DEV_KEY ?? 'Gm8TqRw4ZnPc6JxBs2Ly5k',
  /** Web links of this host are short forms that the attribution service knows, not the shop. */
  linkShortenerDomain: process.env.EXPO_PUBLIC_LINK_SHORTENER_DOMAIN ?? 'onelink.me',
  /** A plain address that takes crash reports as JSON; used while no reporting host is set. */
  crashReportsUrl:
    process.env.EXPO_PUBLIC_CRASH_REPORTS_URL ?? onPageServer('/outside/crash-reports'),
  /** Host, project number and public key of the crash-reporting service. */
  crashReportsHost: process.env.EXPO_PUBLIC_CRASH_REPORTS_HOST ?? '',
  crashReportsProject: process.env.EXPO_PUBLIC_CRASH_REPORTS_PROJECT ?? '1',
  crashReportsKey: process.env.EXPO_PUBLIC_CRASH_REPORTS_KEY ?? 'c4e1a97b05d2f6830e9b7a14d5c2f908',
  /**
   * Where services send customers back once they have signed in; each service must know it. Google knows no
   * address like brightmoor://…, so phones are sent to the shop, whose links open the app.
   */
  signInReturnUrl:
    process.env.EXPO_PUBLIC_SIGN_IN_RETURN_URL ??
    (onPageServer('/signed-in.html') || `https://${SHOP_HOST}/signed-in.html`),
  /**
   * Cards are encrypted to this key of the payment service: exponent and modulus in hexadecimal, with
   * a bar between them. Without one no new card can be used. Everybody can read what is encrypted to the
   * local shop's, so only a page of this computer has it by itself.
   */
  paymentPublicKey:
    process.env.EXPO_PUBLIC_PAYMENT_PUBLIC_KEY ??
    (typeof document !== 'undefined' && isThisMachine(location.host) ? LOCAL_SHOP_KEY : ''),
  /**
   * Google accounts: the app's ids there (unset: not available), and a secret that some need. Whoever has
   * the app can read the secrets here and below: use none that opens more than a customer's own login.
   */
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? localAppId,
  googleIosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '',
  googleClientSecret: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_SECRET ?? '',
  googleAuthorisationUrl:
    process.env.EXPO_PUBLIC_GOOGLE_AUTHORISATION_URL ??
    (onPageServer('/outside/google/authorise') || 'https://accounts.google.com/o/oauth2/v2/auth'),
  googleOauthUrl:
    process.env.EXPO_PUBLIC_GOOGLE_OAUTH_URL ??
    (onPageServer('/outside/google') || 'https://oauth2.googleapis.com'),
  googlePhotosUrl:
    process.env.EXPO_PUBLIC_GOOGLE_PHOTOS_URL ??
    (onPageServer('/outside/google-photos') || 'https://photoslibrary.googleapis.com'),
  /** Names the places where photos were taken. */
  geocodingUrl:
    process.env.EXPO_PUBLIC_GEOCODING_URL ??
    (onPageServer('/outside/geocoding') || 'https://maps.googleapis.com'),
  /** Facebook: the app's id there (unset: not available), its login page and its Graph interface. */
  facebookAppId: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID ?? localAppId,
  facebookLoginUrl:
    process.env.EXPO_PUBLIC_FACEBOOK_LOGIN_URL ??
    (onPageServer('/outside/facebook/dialog') || 'https://www.facebook.com/v17.0/dialog/oauth'),
  facebookGraphUrl:
    process.env.EXPO_PUBLIC_FACEBOOK_GRAPH_URL ??
    (onPageServer('/outside/facebook') || 'https://graph.facebook.com'),
  /** Instagram: the app's id and secret there, and the page to which it sends customers back. */
  instagramClientId: process.env.EXPO_PUBLIC_INSTAGRAM_CLIENT_ID ?? localAppId,
  instagramClientSecret: process.env.EXPO_PUBLIC_INSTAGRAM_CLIENT_SECRET ?? '',
  instagramRedirectUrl:
    process.env.EXPO_PUBLIC_INSTAGRAM_REDIRECT_URL ??
    (onPageServer('/signed-in.html') || 'https://www.brightmoor.example/product-designer'),
  instagramApiUrl:
    process.env.EXPO_PUBLIC_INSTAGRAM_API_URL ??
    (onPageServer('/outside/instagram') || 'https://api.instagram.com'),
  instagramGraphUrl:
    process.env.EXPO_PUBLIC_INSTAGRAM_GRAPH_URL ??
    (onPageServer('/outside/instagram/graph') || 'https://graph.instagram.com'),
  /** Where Instagram leads customers after a security question, instead of back to the app. */
  instagramHomeUrl: process.env.EXPO_PUBLIC_INSTAGRAM_HOME_URL ?? 'https://www.instagram.com/',
  /** The check that a registration is no robot's: the shop's key (unset: no check), and the service. */
  botCheckKey: process.env.EXPO_PUBLIC_BOT_CHECK_KEY ?? localAppId,
  botCheckUrl:
    process.env.EXPO_PUBLIC_BOT_CHECK_URL ?? (onPageServer('/outside') || 'https://www.google.com'),
  /** The shop's own page, on which that check is made. */
  botCheckPageUrl: process.env.EXPO_PUBLIC_BOT_CHECK_PAGE_URL ?? 'https://www.brightmoor.example',
  /** The browser version's build number; on a phone the installed app knows its own. */
  buildNumber: process.env.EXPO_PUBLIC_BUILD_NUMBER ?? '1',
};
