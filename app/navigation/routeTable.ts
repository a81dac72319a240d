import { Platform } from 'react-native';
import type { RouteName } from './RouteParams';

export type UploaderPriority = 'low' | 'normal' | 'high' | 'disabled';

export interface RouteFacts {
  /** How busy the photo uploader may be while the screen is on top. */
  uploaderPriority: UploaderPriority;
  headerShown?: boolean;
}

/**
 * A browser makes photos smaller in threads of their own, so those of a new book go up while it gets its
 * title and is looked at.
 */
const ofNewBook = (onPhones: UploaderPriority): UploaderPriority =>
  Platform.OS === 'web' ? 'high' : onPhones;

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
  SelectPhotoAlbum: { uploaderPriority: 'low' },
  SelectBookTitle: { uploaderPriority: ofNewBook('low') },
  SelectPhotos: { uploaderPriority: 'low' },
  SelectGooglePhotosItems: { uploaderPriority: 'disabled' },
  SelectFacebookPhotosItems: { uploaderPriority: 'disabled' },
  HiddenPhotos: { uploaderPriority: 'disabled' },
  SimilarPhotos: { uploaderPriority: 'disabled' },
  SelectInstagramPhotosItems: { uploaderPriority: 'disabled' },
  ChangePhotos: { uploaderPriority: 'low' },
  ViewPhotobook: { uploaderPriority: ofNewBook('disabled') },
  ListAddresses: { uploaderPriority: 'high' },
  EditAddress: { uploaderPriority: 'high' },
  ListCreditCard: { uploaderPriority: 'high' },
  EditCreditCard: { uploaderPriority: 'high' },
  ReviewOrder: { uploaderPriority: 'high' },
  AddPhoneForExpress: { uploaderPriority: 'high' },
  PayByCreditCard: { uploaderPriority: 'high' },
  ReviewPhotobook: { uploaderPriority: 'low' },
  ReviewCreditCard: { uploaderPriority: 'high' },
  ReviewCard: { uploaderPriority: 'high' },
  ReviewCalendar: { uploaderPriority: 'high' },
  ReviewMug: { uploaderPriority: 'high' },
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
  DesignStickersEditor: { uploaderPriority: 'high' },
  CardPreview: { uploaderPriority: 'high' },
  CalendarPreview: { uploaderPriority: 'high' },
  PhotobookEditor: { uploaderPriority: 'low' },
  CanvasPreview: { uploaderPriority: 'disabled' },
  BirthPosterPreview: { uploaderPriority: 'disabled' },
  Editor: { uploaderPriority: 'low' },
  MugPreview: { uploaderPriority: 'disabled' },
  ChoosePaperType: { uploaderPriority: 'high' },
  ChooseEnvelope: { uploaderPriority: 'high' },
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
  FoilCardUpsell: { uploaderPriority: 'high' },
  TrimCardUpsell: { uploaderPriority: 'high' },
  FrameUpsell: { uploaderPriority: 'high' },
  CommunicationSettings: { uploaderPriority: 'high' },
  LabelEditor: { uploaderPriority: 'low' },
  PhotoPrintEditor: { uploaderPriority: 'low' },
  WebView: { uploaderPriority: 'low' },
  ClipArtsDesigns: { uploaderPriority: 'low' },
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

/** Only those with their facts here stand in the tabs. */
export type ScreenName = keyof typeof routeTable;
