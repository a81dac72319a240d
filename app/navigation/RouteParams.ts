import type { DesignStructure } from '../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import type {
  AbstractDesign,
  AbstractFilterGroup,
  AbstractFilterOption,
  AbstractFilters,
  SelectedFilter,
} from '../products/AbstractDesign';
import type { AbstractProduct } from '../products/AbstractProduct';
import type { AppLanding } from '../products/AppLanding';
import type { CatalogueDesign, DesignFamily } from '../products/CatalogueDesign';
import type { CategorySortBy } from '../products/CategorySortBy';
import type { EditCustomerDesignMode } from '../products/EditCustomerDesignMode';
import type { PersonalizedUpsell } from '../products/PersonalizedUpsell';
import type { PriceRow } from '../products/PriceList';
import type { ProductType } from '../products/ProductType';
import type { PricesBundle } from '../services/catalogue/cataloguePrices';
import type { PickerParams } from '../services/photoSelection/PickerParams';
import type { SearchAnswer } from '../services/search/SearchAnswer';
import type { CartItem } from '../state/cart';
import type { ContentVoucher } from '../state/contentfulCreate';
import type { SupportMenuEntry } from '../state/menu';
import type { PhotobookEditorPageMode } from '../state/photobookEditor';
import type { ShipmentAddress } from '../state/shipmentAddresses';
import type { PhotoDaySection } from '../state/storagePhotoSelection';

type Id = number | string;
type FromPrice = Pick<PriceRow, 'ip' | 'ipi'>;

/** What most ways into a design say of it. */
export interface DesignParams {
  /** A saved design. */
  customerDesignId?: number | null;
  /** Or a template, by its encrypted id. */
  publicDesignId?: string | null;
  categoryId?: number | null;
  productTypeId?: number | null;
  /** From where a saved design is opened again. */
  mode?: EditCustomerDesignMode | null;
  reorder?: boolean;
  isPersonalized?: boolean;
  newestTimestamp?: number | null;
  quantity?: number | null;
  editedDesignType?: ProductType;
  additionalDesignStructureOptions?: Partial<DesignStructure> & Record<string, unknown>;
  /** Once it is in the basket, the order is reviewed next. */
  shouldBeginCheckout?: boolean;
}

export interface EditorParams extends DesignParams {
  pageIndex?: number;
  pageNumber?: number | null;
  skipGetStarted?: boolean;
  /** As the content service calls the product. */
  productName?: string | null;
  designName?: string;
  spotFinishId?: Id | null;
  trimId?: Id | null;
  extraParams?: DesignStructure['extraParams'];
  bindings?: DesignStructure['bindings'];
  posterBindingProductId?: number | null;
  photoIndex?: number | null;
  orderItemId?: number | null;
  filterPhotos?: unknown;
  hideTextPrintFrameIssues?: boolean;
  applyCaptionLayoutIssueFixes?: boolean;
  /** The pickers that led here made the tab's other screens go. */
  shouldResetNavigation?: boolean;
}

export interface ViewPhotobookParams extends EditorParams {
  /** To look at only. */
  preview?: boolean;
  isLoaded?: boolean;
  isSpread?: boolean;
}

/** What the offer of a membership says; only the shop and the offer's own screen know its fields. */
export type MembershipOffer = Record<string, unknown>;

export interface PreviewParams {
  shouldBeginCheckout?: boolean;
  /** The membership is offered before the next step. */
  shouldDisplayAccountPlusUpsell?: boolean;
  upsellData?: MembershipOffer;
}

/** A preview that the basket opens. */
export interface ReviewParams extends PreviewParams {
  customerDesignId?: number;
  productTypeId?: number;
  preview?: boolean;
  fromBasket?: boolean;
}

interface FinishUpsellParams {
  shouldBeginCheckout?: boolean;
  preview?: boolean;
}

interface StationeryParams {
  shouldBeginCheckout?: boolean;
  fromBasket?: boolean;
  /** With `fromBasket`: whose paper or envelope is changed. */
  item?: CartItem;
}

interface AbstractListParams {
  categoryId: number;
  categoryName?: string;
  /** What is chosen to begin with. */
  filters?: { [List in keyof AbstractFilters]?: SelectedFilter[] };
  sortBy?: CategorySortBy;
  isStudioSelection?: boolean;
}

/** A screen with its parameters, kept for later. */
export type Destination = {
  [Name in RouteName]: { routeName: Name; params?: RouteParams[Name] };
}[RouteName];

export interface LoginParams {
  /** Where to go after the login: on to a screen, or back to one. */
  redirect?: Partial<Destination> & {
    backRouteName?: RouteName;
    useGoBackOnSuccess?: boolean;
    /** The guest's basket when the login was requested. */
    seenItems?: readonly CartItem[];
  };
  introScreen?: boolean;
}

export interface StoreCredits {
  amount?: { value: number; formatted: string };
  /** In seconds. */
  expireAt?: { timestamp: number; formatted: string };
}

type StudioSortBy = 'best_match' | 'most_popular' | 'newest';

interface SearchParams {
  onClose?: () => void;
}

interface WebPageParams {
  uri?: string;
}

interface TabParams {
  /** The one to show in it. */
  screen: RouteName;
}

/**
 * Every route, and what it is opened with. With `undefined` among it, a route can be opened without
 * parameters. The compiler checks every way to a screen, and the screen itself, against this list.
 * (No interface: the navigation kit takes none.)
 */
export type RouteParams = {
  TabBarScreen: TabParams | undefined;
  HomeTab: TabParams | undefined;
  DraftsTab: TabParams | undefined;
  MyAccountTab: TabParams | undefined;
  BasketTab: TabParams | undefined;

  Intro: undefined;
  AllowNotifications: undefined;
  Home: undefined;

  // The catalogue
  SelectCategory: {
    productType: string;
    productColor?: string;
    isSelectMyPhotos?: boolean;
    voucher?: ContentVoucher | null;
    /** Of a branch of the landing before it. */
    landing?: AppLanding;
    isHeaderHidden?: boolean;
    isFromDeepLink?: boolean;
  };
  SelectDesignFamily: {
    categoryId: number;
    /** Shown until the whole category is there. */
    designs?: DesignFamily[];
    isSelectMyPhotos?: boolean;
  };
  SelectAbstractDesignFamily: AbstractListParams;
  SelectStudioAbstractDesignFamily: AbstractListParams & {
    /** Shown in place of the category, which is -1 then. */
    desingsCollection?: AbstractDesign[];
    designs?: AbstractDesign[];
    isSelectMyPhotos?: boolean;
  };
  AbstractDesignFamilyFilters:
    | {
        filters?: AbstractFilters;
        onFilterChanged?: (group: AbstractFilterGroup, option: AbstractFilterOption) => void;
        onSortBy?: (option: {
          title: string;
          value: CategorySortBy;
          valueStudioSelection: StudioSortBy;
        }) => void;
        sortedBy?: StudioSortBy;
      }
    | undefined;
  StudioSelection: undefined;
  Search: SearchParams | undefined;
  SearchResults: {
    searchKeyword: string;
    /** Found for the same text already. */
    searchResults?: SearchAnswer;
    /** Unset for a new search. */
    from?: 'searchHistory' | 'artist_name';
  };
  SearchClipArts: SearchParams | undefined;
  GettyImagesResults: SearchParams | undefined;
  StudioAbstractProductPickModal: { orientation: string; imageId: string };

  // Product pages
  ViewDesignFamily: {
    categoryId: number;
    designId: Id;
    /** The design in its colours and formats. */
    designs?: (CatalogueDesign | AbstractDesign)[];
    item?: DesignFamily;
    prices?: PricesBundle | null;
    fromPrice?: FromPrice;
    productTypeId?: number;
    spotFinishId?: Id;
    trimId?: Id;
    /** In the list that it was chosen from. */
    position?: number;
    categoryName?: string | null;
    categoryAnalyticsName?: string | null;
    isSelectMyPhotos?: boolean;
    /** Sold as it is. */
    isPublicNonPersonalized?: boolean;
  };
  ViewStudioDesignFamily: {
    categoryId: number;
    designId: Id;
    /** The picture that was tapped, to look at until the page has its own. */
    thumbnail?: string;
    productTypeId?: number;
    fromPrice?: FromPrice;
  };
  SelectFormat: {
    productName: string;
    /** The binding of photo books that is chosen at first. */
    productTypeId?: number;
    backgroundColor?: string;
    appLanding?: AppLanding;
    isSelectMyPhotos?: boolean;
    isFromDeepLink?: boolean;
  };
  /** Of a template, or of a calendar that is ordered again. */
  SelectCalendarStart: DesignParams &
    Pick<
      EditorParams,
      'bindings' | 'posterBindingProductId' | 'productName' | 'spotFinishId' | 'trimId'
    >;
  ProductDetails: {
    productId?: number;
    paperTypeId?: number;
    abstractProduct?: AbstractProduct | null;
    internalUid?: string;
    title?: string;
    /** The key of its text. */
    formatType?: string;
    voucher?: ContentVoucher | null;
    isSelectMyPhotos?: boolean;
  };
  ProductPageUpsell: {
    upsellData: PersonalizedUpsell;
    /** What the customer chose: the product, and its variant. */
    abstractProduct: AbstractProduct;
    internalUid: string;
    productId: number;
    productName?: string;
    posterBindingProductId?: number | null;
    isSelectMyPhotos?: boolean;
  };
  AbstractFramesUpsell: {
    categoryId: number;
    productId: number;
    designId: Id;
    orderItemId?: number;
    bindingOrderItemId?: number;
    posterBindingProductId?: number | null;
    quantity?: number;
    /** Without a product, no frame is wanted any more. */
    onChoosePosterBindingId?: (productId?: number) => void;
    onCloseAbstractFrames?: (isAdded: boolean) => void;
  };

  // Photos
  SelectPhotoAlbum: PickerParams;
  SelectPhotos: PickerParams;
  SelectGooglePhotosItems: PickerParams;
  SelectFacebookPhotosItems: PickerParams;
  SelectInstagramPhotosItems: PickerParams;
  HiddenPhotos: undefined;
  SimilarPhotos: {
    /** Stands for the group in its day. */
    photo: SourcePhoto;
    /** The selection and the days as they were. */
    photos: SourcePhoto[];
    sections: PhotoDaySection[];
  };
  ChangePhotos:
    | (EditorParams & { initialRouteName?: 'IncludedPhotosScreen' | 'ExcludedPhotosScreen' })
    | undefined;

  // Editors
  Editor: EditorParams;
  DesignStickersEditor: EditorParams;
  LabelEditor: EditorParams;
  PhotoPrintEditor: EditorParams & { preview?: boolean };
  SelectBookTitle: PickerParams & {
    /** Its photos were chosen before. */
    isBookBegun?: boolean;
  };
  ViewPhotobook: ViewPhotobookParams;
  ReviewPhotobook: ViewPhotobookParams;
  PhotobookEditor: DesignParams & {
    pageMode: `${PhotobookEditorPageMode}`;
    onApplyToAllPages?: (layout: unknown) => void;
    isNavigationHidden?: boolean;
    isLoaded?: boolean;
  };
  ChooseDesignModal: undefined;
  ChooseFormatsModal:
    | {
        onClose?: () => void;
        skipGoingBack?: boolean;
      }
    | undefined;
  ClipArtsDesigns: { clipArtCategoryId: number };
  ClipArtsDesignsModal: { clipArtCategoryId: number };

  // Previews, and what is offered after them
  CardPreview: PreviewParams | undefined;
  CalendarPreview: PreviewParams | undefined;
  MugPreview: PreviewParams | undefined;
  CanvasPreview: PreviewParams | undefined;
  BirthPosterPreview: PreviewParams | undefined;
  ReviewCard: ReviewParams;
  ReviewCalendar: ReviewParams;
  ReviewMug: ReviewParams;
  FoilCardUpsell: FinishUpsellParams | undefined;
  TrimCardUpsell: FinishUpsellParams | undefined;
  FrameUpsell:
    | (FinishUpsellParams & {
        /** From the basket, to change the frame of an item. */
        hideNextButton?: boolean;
        customerDesignId?: number;
        bindingOrderItemId?: number;
      })
    | undefined;
  ChoosePaperType: StationeryParams | undefined;
  ChooseEnvelope: StationeryParams | undefined;

  // Basket and checkout
  Basket: undefined;
  ListAddresses: { fromBasket?: boolean } | undefined;
  EditAddress:
    | {
        shipmentAddress?: ShipmentAddress;
        /** Decides where a saved address leads; unset on the way to an order. */
        fromRouteName?: 'AddressBook' | 'ReviewOrder' | 'OrderDetails' | 'Registration';
        /** Of a placed order, with "OrderDetails". */
        billingAddress?: ShipmentAddress;
        orderId?: Id;
        /** Why the address could not be saved before. */
        error?: Record<string, unknown>;
      }
    | undefined;
  ListCreditCard: undefined;
  ReviewCreditCard: undefined;
  EditCreditCard: undefined;
  ReviewOrder: undefined;
  AddPhoneForExpress: undefined;
  PayByCreditCard: undefined;
  Confirmation: { encMerchantReference?: string; backFunction?: () => void };

  // The membership
  AccountPlusInfoModal: { isFromDeepLink?: boolean } | undefined;
  AccountPlusUpsellModal: {
    upsellData?: MembershipOffer;
    /** Goes on with what the offer interrupted. */
    navigateCallback?: () => void | Promise<void>;
  };
  BMPlusWelcomeScreen: undefined;

  // Login
  Login: LoginParams | undefined;
  Registration: LoginParams | undefined;
  ForgotPassword: LoginParams | undefined;
  ChangePassword: LoginParams & { email: string; code?: string };

  // The account
  MyAccount: undefined;
  Drafts: { hasBackButton?: boolean } | undefined;
  Favourites: { hasBackButton?: boolean } | undefined;
  MyOrders: undefined;
  OrderDetails: {
    orderId: Id;
    /** The line to scroll to. */
    orderItemId?: Id;
    /** Shown in place of the order's own. */
    paymentStatus?: string;
  };
  MyStoreCredits: StoreCredits | undefined;
  MyProfile: undefined;
  WalletList: undefined;
  WalletAdd: undefined;
  AddressBook: undefined;
  ConnectedPhotoSources: undefined;
  CommunicationSettings: undefined;
  CountryAndLanguage: undefined;
  SelectCountry: undefined;
  SelectLanguage: undefined;

  // Help, and pages of the web
  Support:
    | { title?: string; supportItems?: SupportMenuEntry[]; navigateToLiveChat?: boolean }
    | undefined;
  LiveChat: undefined;
  Faq: undefined;
  ContactUsWWW: undefined;
  DeliveryInfo: undefined;
  ShippingInformationModal: undefined;
  PrivacyPolicy: undefined;
  TermsAndConditions: WebPageParams | undefined;
  TermsAndConditionsModal: (WebPageParams & { nextModalToShow?: RouteName }) | undefined;
  WebView: { link: string };
};

export type RouteName = keyof RouteParams;

/** What follows a route's name on the way to it. */
export type ParamsOf<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]];
