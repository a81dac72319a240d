/*
 * Keeps one record of plain facts per screen, keyed by route name, and derives a lookup and a type
 * from it. The table is built once, when the module loads, so the platform check for
 * `ViewPhotobook` is settled then and not at each reading. `satisfies` checks the entries but
 * keeps the exact keys, and `ScreenName` is made of those keys: adding or removing an entry
 * changes that type too. Because the record is `Partial`, a route name without an entry still
 * compiles, while a key that is no `RouteName` does not.
 */
import { Platform } from 'react-native';
import type { RouteName } from './RouteParams';

/**
 * There is no default level: the field is required in `RouteFacts`, so a new screen doesn't
 * compile until one of these four is chosen for it. The level is independent of `usesDesign`:
 * `SelectPhotos` is "low" and `HiddenPhotos` "disabled", though both use the design. A level
 * renamed here has to be renamed in the table as well, or `satisfies` rejects the entries that
 * still have the old one.
 */
export type UploaderPriority = 'low' | 'normal' | 'high' | 'disabled';

/**
 * An optional fact that an entry leaves out is missing from that entry's own type as well, since
 * `satisfies` doesn't widen it. That is why `usesDesign` reads the table as a record of
 * `RouteFacts` and takes any string. `Editor` gives true; `Basket` has an entry without the flag
 * and gives false; `HomeTab` has no entry, so `?.` yields undefined and `!!` turns it into false.
 * A design screen entered without the flag therefore counts as one without a design, and no error
 * tells of it.
 */
export interface RouteFacts {
  /** How busy the photo uploader may be while the screen is on top. */
  uploaderPriority: UploaderPriority;
  /**
   * Left out is not the same as false: nothing here fills in a value, so the fact stays undefined.
   * A test like `!headerShown` would take `SelectFormat`, which says nothing, for `Home`, which
   * says false; compare with false to tell them apart.
   */
  headerShown?: boolean;
  /** It shows or changes the open design. */
  usesDesign?: boolean;
}

/** The plain facts about every screen; `app/start/` adds the screens themselves. */
export const routeTable = {
  Intro: { uploaderPriority: 'low', headerShown: false },
  Home: { uploaderPriority: 'normal', headerShown: false },
  AllowNotifications: { uploaderPriority: 'low', headerShown: false },
  SelectCategory: { uploaderPriority: 'low' },
  SelectDesignFamily: { uploaderPriority: 'low' },
  SelectAbstractDesignFamily: { uploaderPriority: 'low' },
  SelectStudioAbstractDesignFamily: { uploaderPriority: 'low' },
  ViewStudioDesignFamily: { uploaderPriority: 'low' },
  ViewDesignFamily: { uploaderPriority: 'low' },
  SelectFormat: { uploaderPriority: 'high' },
  SelectCalendarStart: { uploaderPriority: 'high' },
  ProductDetails: { uploaderPriority: 'high' },
  SelectPhotoAlbum: { uploaderPriority: 'low', usesDesign: true },
  SelectBookTitle: { uploaderPriority: 'low', usesDesign: true },
  SelectPhotos: { uploaderPriority: 'low', usesDesign: true },
  SelectGooglePhotosItems: { uploaderPriority: 'disabled', usesDesign: true },
  SelectFacebookPhotosItems: { uploaderPriority: 'disabled', usesDesign: true },
  HiddenPhotos: { uploaderPriority: 'disabled', usesDesign: true },
  SimilarPhotos: { uploaderPriority: 'disabled', usesDesign: true },
  SelectInstagramPhotosItems: { uploaderPriority: 'disabled', usesDesign: true },
  ChangePhotos: { uploaderPriority: 'low', usesDesign: true },
  // A browser sends photos in threads of their own, and whoever has looked at the book long enough orders it.
  ViewPhotobook: {
    uploaderPriority: Platform.OS === 'web' ? 'high' : 'disabled',
    usesDesign: true,
  },
  ListAddresses: { uploaderPriority: 'high' },
  EditAddress: { uploaderPriority: 'high' },
  ListCreditCard: { uploaderPriority: 'high' },
  EditCreditCard: { uploaderPriority: 'high' },
  ReviewOrder: { uploaderPriority: 'high' },
  AddPhoneForExpress: { uploaderPriority: 'high' },
  PayByCreditCard: { uploaderPriority: 'high' },
  ReviewPhotobook: { uploaderPriority: 'low', usesDesign: true },
  ReviewCreditCard: { uploaderPriority: 'high' },
  ReviewCard: { uploaderPriority: 'high', usesDesign: true },
  ReviewCalendar: { uploaderPriority: 'high', usesDesign: true },
  ReviewMug: { uploaderPriority: 'high', usesDesign: true },
  Confirmation: { uploaderPriority: 'high', headerShown: false },
  Drafts: { uploaderPriority: 'normal' },
  OrderDetails: { uploaderPriority: 'high' },
  Login: { uploaderPriority: 'disabled' },
  Registration: { uploaderPriority: 'disabled' },
  ForgotPassword: { uploaderPriority: 'disabled' },
  ChangePassword: { uploaderPriority: 'disabled' },
  TermsAndConditions: { uploaderPriority: 'high' },
  PrivacyPolicy: { uploaderPriority: 'high' },
  Support: { uploaderPriority: 'high' },
  LiveChat: { uploaderPriority: 'high' },
  Faq: { uploaderPriority: 'high' },
  ContactUsWWW: { uploaderPriority: 'high' },
  DeliveryInfo: { uploaderPriority: 'high' },
  Basket: { uploaderPriority: 'high', headerShown: false },
  DesignStickersEditor: { uploaderPriority: 'high', usesDesign: true },
  CardPreview: { uploaderPriority: 'high', usesDesign: true },
  CalendarPreview: { uploaderPriority: 'high', usesDesign: true },
  PhotobookEditor: { uploaderPriority: 'low', usesDesign: true },
  CanvasPreview: { uploaderPriority: 'disabled', usesDesign: true },
  BirthPosterPreview: { uploaderPriority: 'disabled', usesDesign: true },
  Editor: { uploaderPriority: 'low', usesDesign: true },
  MugPreview: { uploaderPriority: 'high', usesDesign: true },
  ChoosePaperType: { uploaderPriority: 'high', usesDesign: true },
  ChooseEnvelope: { uploaderPriority: 'high', usesDesign: true },
  Favourites: { uploaderPriority: 'high', headerShown: true },
  MyAccount: { uploaderPriority: 'high', headerShown: false },
  ConnectedPhotoSources: { uploaderPriority: 'high' },
  MyProfile: { uploaderPriority: 'high' },
  WalletList: { uploaderPriority: 'high' },
  WalletAdd: { uploaderPriority: 'high' },
  MyOrders: { uploaderPriority: 'high' },
  MyStoreCredits: { uploaderPriority: 'high' },
  CountryAndLanguage: { uploaderPriority: 'high' },
  SelectCountry: { uploaderPriority: 'high' },
  SelectLanguage: { uploaderPriority: 'high' },
  AddressBook: { uploaderPriority: 'high' },
  FoilCardUpsell: { uploaderPriority: 'high', usesDesign: true },
  TrimCardUpsell: { uploaderPriority: 'high', usesDesign: true },
  FrameUpsell: { uploaderPriority: 'high', usesDesign: true },
  CommunicationSettings: { uploaderPriority: 'high' },
  LabelEditor: { uploaderPriority: 'low', usesDesign: true },
  PhotoPrintEditor: { uploaderPriority: 'low', usesDesign: true },
  WebView: { uploaderPriority: 'low' },
  ClipArtsDesigns: { uploaderPriority: 'low', usesDesign: true },
  ChooseDesignModal: { uploaderPriority: 'low' },
  ChooseFormatsModal: { uploaderPriority: 'low' },
  AbstractFramesUpsell: { uploaderPriority: 'low' },
  Search: { uploaderPriority: 'low' },
  SearchResults: { uploaderPriority: 'low' },
  AccountPlusInfoModal: { uploaderPriority: 'low', headerShown: false },
  BMPlusWelcomeScreen: { uploaderPriority: 'low', headerShown: false },
  AccountPlusUpsellModal: { uploaderPriority: 'low', headerShown: false },
  StudioAbstractProductPickModal: { uploaderPriority: 'high' },
  GettyImagesResults: { uploaderPriority: 'high' },
  StudioSelection: { uploaderPriority: 'high' },
  ProductPageUpsell: { uploaderPriority: 'high' },
} satisfies Partial<Record<RouteName, RouteFacts>>;

/** Whether a screen shows or changes the open design. */
export const usesDesign = (name: string) =>
  !!(routeTable as Record<string, RouteFacts>)[name]?.usesDesign;

/** Only those with their facts here stand in the tabs. */
export type ScreenName = keyof typeof routeTable;
