import { createAction } from '@reduxjs/toolkit';
import type { reducers } from './rootReducer';

/**
 * Whose something in the state is, and when it goes:
 * - `everybody`: the shop's, or this phone's. It stays.
 * - `login`: what the shop keeps for a customer or a guest. It goes with every login that ends.
 * - `person`: what somebody did here. It goes when a customer's login ends; a guest's stays, for
 *   whoever goes on as another guest or logs in.
 */
type Owner = 'everybody' | 'login' | 'person';

/** The owner of a slice, and of those of its fields that are another's. */
type Ownership<Slice> = Owner | [Owner, Partial<Record<keyof NonNullable<Slice>, Owner>>];

type Slices = { [Key in keyof typeof reducers]: ReturnType<(typeof reducers)[Key]> };

/**
 * The next person on this phone must see nothing of the last one. So every slice has its line here;
 * one that is missing does not compile. What is `everybody`'s also needs its line in the test.
 */
const owners: { [Key in keyof Slices]: Ownership<Slices[Key]> } = {
  user: 'login',
  guest: 'login',
  form: 'person',
  cart: ['login', { currency: 'everybody', product: 'everybody' }],
  cartConfirm: 'login',
  // Names its customer, and counts for nobody else: until it is settled, nothing is paid twice.
  paymentUnderWay: 'everybody',
  creditCard: 'login',
  upsell: 'person',
  crossSell: 'login',
  global: [
    'person',
    {
      appVersion: 'everybody',
      isStoreLoaded: 'everybody',
      isAppLaunchedBefore: 'everybody',
      seenIntro: 'everybody',
      isPhotoPreviewHintDismissed: 'everybody',
      isMovePhotosHintDismissed: 'everybody',
      isTapToAddCaptionHintDismissed: 'everybody',
      artisticPostersOrderFlowModalDisabled: 'everybody',
      detectedCountryId: 'everybody',
      country: 'everybody',
      language: 'everybody',
      supportedCountries: 'everybody',
      pushNotificationsPermissionsUserResponse: 'everybody',
      popupDisplayCounter: 'everybody',
      lastCustomerDesignIdAddedToBasket: 'login',
    },
  ],
  // The customer's unsent work is put away before: see `services/design/saving/customerWork.ts`.
  designStructure: 'person',
  draft: 'person',
  editor: 'person',
  photobookEditor: 'person',
  calendarEvents: 'login',
  calendarBackgrounds: 'person',
  designStructureBackgrounds: 'person',
  designPhotos: 'login',
  designPreview: 'login',
  birthPoster: 'person',
  errorTray: 'person',
  issuesTracker: 'person',
  shipmentAddresses: 'login',
  forceAppUpdate: 'everybody',
  abTests: 'everybody',
  backgroundUpload: 'login',
  globalTemporary: [
    'person',
    { isPersistentLoaded: 'everybody', isChatOpened: 'login', isFullScreenChatVisible: 'login' },
  ],
  productTypes: 'everybody',
  paperFormats: 'everybody',
  // Asked once on a phone.
  appExperienceFeedbackFlow: 'everybody',
  appLanding: 'person',
  clipArts: 'person',
  contentfulCreate: 'everybody',
  abstractProductDesign: 'person',
  category: 'person',
  abstractCategory: 'person',
  studioSelection: 'person',
  studioSelectionRecents: 'person',
  bmPlus: 'login',
  customerProfile: 'login',
  liveChat: 'everybody',
  menu: 'everybody',
  library: 'login',
  favouritesList: 'person',
  pixlee: 'person',
  location: 'person',
  productPhotos: 'login',
  storagePhotoSelection: 'login',
  bookPhotoSelection: 'login',
  photoAlbums: 'person',
  googlePhotosSubscription: 'login',
  googlePhotos: 'login',
  facebookSubscription: 'login',
  facebookPhotos: 'login',
  instagramSubscription: 'login',
  instagramPhotos: 'login',
};

/** The login of a customer, or of a guest, has ended. */
export const loginEnded = createAction<{ isCustomer: boolean }>('login/ENDED');

type Fields = Record<string, unknown>;

/** The state without what was the person's who leaves; `fresh` is that of an app's first start. */
export function withoutLeaver<State extends object>(
  state: State,
  fresh: State,
  isCustomer: boolean,
): State {
  const goes = (owner: Owner) => owner === 'login' || (owner === 'person' && isCustomer);

  function leave(slice: unknown, empty: unknown, ownership: Ownership<Fields>) {
    if (typeof ownership === 'string') return goes(ownership) ? empty : slice;
    const [owner, others] = ownership;
    const names = Object.keys({ ...(empty as Fields), ...(slice as Fields) });
    const left = names.map((name) => {
      const from = goes(others[name] ?? owner) ? empty : slice;
      return [name, (from as Fields)[name]];
    });
    return Object.fromEntries(left);
  }

  const slices = Object.entries(owners).map(([key, ownership]) => [
    key,
    leave((state as Fields)[key], (fresh as Fields)[key], ownership as Ownership<Fields>),
  ]);
  return { ...state, ...Object.fromEntries(slices) };
}
