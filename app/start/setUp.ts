/*
 * Prepares the process before the first screen by connecting crash reports, frames, login hooks,
 * push messages and uploads to the settings or the store that they need. Much of it takes effect
 * later, through callbacks: the uploader's states are dispatched to the store, and a crash event
 * passes through `beforeSend`, which reads the customer from that same store.
 */
import { JPEG_QUALITY_RESIZE } from '../design/structure/record/resolution';
import { type CrashEvent, crashReports } from '../platform/crashReports';
import { splash } from '../platform/splash';
import { uploader } from '../platform/uploader';
import { keepFramesTo } from '../platform/webPage/keepFramesTo';
import { getClientPlatform } from '../services/api/ClientPlatform';
import { endpoints } from '../services/api/endpoints';
import { getFullUrl } from '../services/api/getFullUrl';
import { askEnabledCountries } from '../services/configuration/enabledCountries';
import { frameOrigins } from '../services/links/isShownInside';
import { refreshAccessToken } from '../services/login/refreshAccessToken';
import { configurePushNotifications } from '../services/push/configurePushNotifications';
import { listenToLiveChatNotifications } from '../services/supportChat/listenToLiveChatNotifications';
import { reportUploadToAnalytics } from '../services/upload/reportUploadToAnalytics';
import { settings } from '../settings';
import { backgroundUploadStateUpdate } from '../state/backgroundUpload';
import { registerLoginHooks } from './loginHooks';
import { store } from './store';

const TRACES_SAMPLE_RATE = 0.2;

/** An error that was thrown as a plain record is reported as itself, not as the record's message. */
export function beforeSend(event: CrashEvent, exception: unknown): CrashEvent | null {
  // Anything can be thrown, null and plain texts included, hence the optional chaining.
  const inner = (exception as { error?: unknown } | null | undefined)?.error;
  if (event.message?.startsWith('Non-Error exception captured') && inner) {
    // The inner error is sent as an event of its own, and the null below drops the outer one, so
    // that one failure isn't reported twice.
    crashReports.captureError(inner, { nonErrorException: true });
    return null;
  }
  const { user } = store.getState().user;
  if (!user?.customerId) return event;
  // Replaces `user` as a whole, so that nothing but the id goes along, as a text.
  return { ...event, user: { id: String(user.customerId) } };
}

/**
 * `url` must not have a query yet, because the question mark is added here.
 */
const forClient = (url: string) => `${url}?clientInfo[platform]=${getClientPlatform()}`;

/** Once per process, after the store was built and before anything is drawn. */
export function setUp() {
  splash.keep();
  if (!settings.paymentPublicKey) {
    console.warn('Without EXPO_PUBLIC_PAYMENT_PUBLIC_KEY no new card can be used');
  }
  askEnabledCountries();
  crashReports.init({
    tracesSampleRate: TRACES_SAMPLE_RATE,
    tracePropagationTargets: ['localhost', /^\//],
    beforeSend,
  });
  keepFramesTo(frameOrigins);
  registerLoginHooks();
  configurePushNotifications(store);
  listenToLiveChatNotifications(store.dispatch);
  uploader.configure({
    uploadEndpoint: forClient(getFullUrl(endpoints.upload)),
    importFromUrlEndpoint: forClient(getFullUrl(endpoints.importFromUrl)),
    jpegCompression: JPEG_QUALITY_RESIZE,
    // `in` throws on null and undefined, so an empty answer becomes `{}` and counts as not
    // renewed.
    renewLogin: async () => 'customer' in ((await refreshAccessToken()) ?? {}),
  });
  uploader.onStatus((status) => store.dispatch(backgroundUploadStateUpdate(status)));
  uploader.onAnalytics(reportUploadToAnalytics);
}
