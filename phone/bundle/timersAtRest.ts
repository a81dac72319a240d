/**
 * What a quiet screen may still wait for, by who asked. Each runs once or seldom: what runs on and on
 * warms the phone, and has no place here.
 */
export const timersAtRest: Record<string, string> = {
  // Requests
  'app/platform/http/fetchWithResponseUrl.ts': 'the longest that a request and its body may take',
  'app/services/api/apiRequest.ts': 'a pause before the shop is asked once more',
  'app/services/api/untilThere.ts': 'the longest that an answer may take, and pauses that grow',
  'app/services/connectivity/networkDetector.ts': 'whether the connection is back',
  'app/services/configuration/getRealtimeConfigValue.ts': 'the default of a switch that is late',
  'app/helpers/within.ts': 'the longest that a screen waits for an answer',
  'app/common/useIsLate.ts': 'the moment at which a screen calls an answer late',
  'app/components/useShopAnswer.ts': 'a pause before a failed question is asked again',
  'app/canvas/text/ServerTextFrame.tsx': 'the moment at which a text counts as missing',
  'app/services/design/saving/saveInTurn.ts': 'the longest that a save may take',
  'app/services/login/registerGuestLater.ts': 'a pause before a guest’s account is asked for again',
  'app/services/login/loginTurn.ts': 'the longest that other requests wait for a logout',
  'app/services/login/logout.ts': 'the longest that work is sent before a logout',

  // Changes that are dealt with together, once nothing changes any more
  'app/state/persistence/persistState.ts': 'storing the state',
  'app/platform/eventSender.ts': 'sending events',
  'app/platform/uploader/createReports.ts': 'reporting uploads',
  'app/platform/uploader/createSending.ts': 'forgetting photos that arrived, sending failed ones',
  'app/services/upload/startUploadWatcher.ts': 'looking for photos to send',
  'app/services/design/saving/customerWork.ts': 'whether photos have arrived, before a logout',
  'app/services/design/saving/designStructureSaga.ts': 'saving a design',
  'app/services/design/saving/saveDesignToBackendSaga.ts': 'saving a design in the shop',
  'app/services/design/saving/saveDraftToBackend.ts': 'whether another phone’s save has crossed',
  'app/services/design/saving/saveUnsyncedBasketDesignsStep.ts': 'saving designs of the basket',
  'app/helpers/whenIdle.ts': 'loading the other screens',

  // What a customer sees come or go
  'app/common/pager/Carousel.tsx': 'the next slide',
  'app/screens/confirmation/Confirmation.tsx': 'the thanks, before any question',
  'app/components/pages/RemovalToast.tsx': 'the way back after a removal',
  'app/components/preview/SaveNotificationBubble.tsx': 'where a design is kept',
  'app/start/overlays/OpenChat.tsx': 'the question whether to end a chat',
  'app/start/overlays/ToastOverlay.tsx': 'a toast',
  'app/screens/photobookEditor/text/TextFrameIssueBanner.tsx': 'a warning about a text',
  'app/screens/selectDesignFamily/useCategoryVoucher.ts': 'the tick on a voucher',
  'app/screens/selectPhotoAlbum/components/useSourceGuard.ts': 'a second source of photos',
};
