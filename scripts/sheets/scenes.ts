/*
 * Lists, as plain data, the screens to picture: an address, a starting world and, where needed,
 * what is typed and pressed first. `sheets.ts` copies each world once per language and walks
 * through its scenes in one page, in the order they have here. What an earlier scene stores or
 * changes can therefore still be there for a later one of the same world. In a scene, typing comes
 * before the presses, and the route is compared after them.
 */
import type { TextKey } from '../../app/translations/en-XX.ts';

/**
 * A text key is looked up in the table of the language being pictured, and the button must bear
 * exactly those words; the compiler checks that the key exists. What follows a "#" is taken as a
 * test id, so "#basket.item.1.options" finds the element with the id "basket.item.1.options". The
 * compiler accepts whatever follows the "#": a wrong id shows only in a run, as a tap that finds
 * nothing within 20 seconds and is noted as "not seen". Where several elements match, the first is
 * tapped.
 */
export type Press = TextKey | `#${string}`;

/** A screen with what a customer would find there. */
export interface Scene {
  /**
   * Has to be unique across all worlds, not just within its own. It is the word that picks the
   * scene on the command line, the start of each fault's line and the name of the sheet: Basket
   * becomes `Basket.png`. Of two scenes with one name, the sheet made later would overwrite the
   * other. It need not be the name of a screen, as IntroLastSlide shows.
   */
  name: string;
  /** As `docs/screens.md` describes them. */
  address: string;
  /** What it shows, where that isn't the screen of its address. */
  route?: string;
  /** The buttons that lead to it, or close a hint above it: by their words, or as "#<test id>". */
  press?: Press | Press[];
  /** Typed into its field. */
  type?: string;
  /** A starting state of the local shop. Anna is logged in where it isn't a guest's. */
  world: string;
}

/**
 * Turns a short table into scenes of one world. A bare string stands for a scene with nothing but
 * an address: in the world guest, `Search: '/screens/Search'` becomes an object with that address,
 * the name Search and the world guest. An object is copied with its route, presses and typed text.
 * The order of the keys stays the order of the scenes. The world must be one that the shop knows,
 * and its name decides about the login: `sheets.ts` logs in unless it starts with "guest".
 */
const of = (
  world: string,
  scenes: Record<string, string | Pick<Scene, 'address' | 'route' | 'press' | 'type'>>,
): Scene[] =>
  Object.entries(scenes).map(([name, scene]) => ({
    ...(typeof scene === 'string' ? { address: scene } : scene),
    name,
    world,
  }));

/**
 * Stands right after the "?" of an address, so it has no "?" or "&" of its own, and what follows
 * it begins with "&". ReviewCard, for one, opens with design, filled, preview and fromBasket. The
 * scenes that use it show the same card, so another design here changes all of their sheets.
 */
const CARD = 'design=wedding-arch-portrait-sage&filled=true';
/**
 * The same book for the scenes that need one with photos in it. HiddenPhotos and SimilarPhotos
 * write their own query with 8 photos, and SelectPhotos names the book alone, so a change here
 * doesn't reach them.
 */
const BOOK = 'book=80&photos=40';
/**
 * Gives the basket and order scenes of members, and of those who may join, the same content, so
 * that their sheets differ by the customer and not by the goods. The scenes of ready-to-order
 * don't use it: they open the basket of their world.
 */
const POSTER = 'basket=art-lake-84-125';

/**
 * Without a route, the third part of the address is expected: "/screens/SelectCategory?tile=Cards"
 * gives SelectCategory, while "/" gives none, so Home isn't compared. A press that leads to
 * another screen needs a route, as in AbstractDesignFamilyFilters; CategoryFilters has none, since
 * its route stays SelectDesignFamily. Some addresses stand here twice: MovePhotosHint pictures
 * what lies above the book at first, ViewPhotobook closes it and pictures the book. Repeated keys
 * are repeated taps, as in IntroLastSlide. Confirmation taps the order button, so scenes that need
 * the basket of ready-to-order belong before it.
 */
export const scenes: Scene[] = [
  ...of('guest', {
    Intro: '/screens/Intro',
    IntroSecondSlide: { address: '/screens/Intro', press: 'onboarding.button.next' },
    IntroLastSlide: {
      address: '/screens/Intro',
      press: ['onboarding.button.next', 'onboarding.button.next'],
    },
    Home: '/',
    AllowNotifications: '/screens/AllowNotifications',
    Search: '/screens/Search',
    SearchResults: '/screens/SearchResults?searchKeyword=wedding',
    SearchClipArts: { address: '/screens/SearchClipArts', type: 'heart' },
    GettyImagesResults: { address: '/screens/GettyImagesResults', type: 'lake' },
    StudioSelection: '/screens/StudioSelection',
    SelectCategory: '/screens/SelectCategory?tile=Cards',
    SelectDesignFamily: '/screens/SelectDesignFamily?categoryId=621',
    SelectAbstractDesignFamily: '/screens/SelectAbstractDesignFamily?categoryId=2941',
    AbstractDesignFamilyFilters: {
      address: '/screens/SelectAbstractDesignFamily?categoryId=2941',
      route: 'AbstractDesignFamilyFilters',
      press: 'filters.title',
    },
    CategoryFilters: {
      address: '/screens/SelectDesignFamily?categoryId=621',
      press: 'filters.title',
    },
    SelectStudioAbstractDesignFamily: '/screens/SelectStudioAbstractDesignFamily?categoryId=2950',
    ViewDesignFamily: '/screens/ViewDesignFamily?family=wedding-arch-portrait-sage&categoryId=621',
    ViewStudioDesignFamily:
      '/screens/ViewStudioDesignFamily?categoryId=2950&designId=art-lake-173-30',
    AbstractFramesUpsell:
      '/screens/AbstractFramesUpsell?categoryId=2950&designId=art-lake-173-30&productId=2846',
    StudioAbstractProductPickModal:
      '/screens/StudioAbstractProductPickModal?orientation=horizontal&imageId=bm-beach',
    SelectFormat: '/screens/SelectFormat?tile=Photobooks',
    SelectCalendarStart:
      '/screens/SelectCalendarStart?publicDesignId=calendar-lora-landscape-stone',
    ProductDetails: '/screens/ProductDetails?tile=Wallpaper',
    ProductPageUpsell:
      '/screens/ProductPageUpsell?tile=Wallpaper&categoryId=1527&offerFor=wallpaper_300x250',
    SelectPhotoAlbum: '/screens/SelectPhotoAlbum?book=80',
    SelectPhotos: '/screens/SelectPhotos?book=80',
    SelectGooglePhotosItems: {
      address: '/screens/SelectPhotoAlbum?book=80',
      route: 'SelectGooglePhotosItems',
      press: 'choose_source.google_photos',
    },
    SelectFacebookPhotosItems: {
      address: '/screens/SelectPhotoAlbum?book=80',
      route: 'SelectFacebookPhotosItems',
      press: ['choose_source.facebook', 'common.close'],
    },
    SelectInstagramPhotosItems: {
      address: '/screens/SelectPhotoAlbum?book=80',
      route: 'SelectInstagramPhotosItems',
      press: 'choose_source.instagram',
    },
    HiddenPhotos: '/screens/HiddenPhotos?book=80&photos=8&moment=true',
    SimilarPhotos: '/screens/SimilarPhotos?book=80&photos=8&moment=true',
    SelectBookTitle: `/screens/SelectBookTitle?${BOOK}`,
    ChangePhotos: `/screens/ChangePhotos?${BOOK}&choosing=true`,
    MovePhotosHint: `/screens/ViewPhotobook?${BOOK}`,
    ViewPhotobook: { address: `/screens/ViewPhotobook?${BOOK}`, press: 'common.close' },
    PhotobookEditor: `/screens/PhotobookEditor?${BOOK}&pageMode=INNER`,
    Editor: `/screens/Editor?${CARD}`,
    DesignStickersEditor:
      '/screens/DesignStickersEditor?publicDesignId=thanks-photo-landscape-stone',
    CalendarEditor: '/screens/Editor?publicDesignId=calendar-lora-landscape-stone',
    PhotoPrintEditor: '/screens/PhotoPrintEditor?design=photo-prints&filled=true',
    LabelEditor: '/screens/LabelEditor?publicDesignId=address-labels-sage',
    CardPreview: `/screens/CardPreview?${CARD}`,
    CalendarPreview: '/screens/CalendarPreview?design=calendar-lora-landscape-stone&filled=true',
    BirthPosterPreview: '/screens/BirthPosterPreview?design=birth-poster-2-30-sage',
    CanvasPreview: '/screens/CanvasPreview?design=canvas-slim-60x40&filled=true',
    MugPreview: '/screens/MugPreview?design=mug-simple-20x9&filled=true',
    ReviewPhotobook: `/screens/ReviewPhotobook?${BOOK}&preview=true&fromBasket=true`,
    ReviewCard: `/screens/ReviewCard?${CARD}&preview=true&fromBasket=true`,
    ReviewCalendar:
      '/screens/ReviewCalendar?design=calendar-lora-landscape-stone&filled=true&preview=true&fromBasket=true',
    ReviewMug: '/screens/ReviewMug?design=mug-simple-20x9&filled=true&preview=true&fromBasket=true',
    ClipArtsDesigns: '/screens/ClipArtsDesigns?clipArtCategoryId=3',
    FoilCardUpsell: `/screens/FoilCardUpsell?${CARD}`,
    TrimCardUpsell: `/screens/TrimCardUpsell?${CARD}`,
    ChooseFormatsModal: '/screens/ChooseFormatsModal?tile=Wallpaper',
    ChooseDesignModal: `/screens/ChooseDesignModal?${CARD}`,
    Login: '/screens/Login',
    Registration: '/screens/Registration',
    ForgotPassword: '/screens/ForgotPassword',
    ChangePassword: '/screens/ChangePassword?email=anna@example.com',
    TermsAndConditions: '/screens/TermsAndConditions',
    PrivacyPolicy: '/screens/PrivacyPolicy',
    MyAccountOfGuest: '/screens/MyAccount',
    Support: '/screens/Support',
    LiveChat: '/screens/LiveChat',
    Faq: '/screens/Faq',
    ContactUsWWW: '/screens/ContactUsWWW',
    DeliveryInfo: '/screens/DeliveryInfo',
    ShippingInformationModal: '/screens/ShippingInformationModal',
    CountryAndLanguage: '/screens/CountryAndLanguage',
    SelectCountry: '/screens/SelectCountry',
    SelectLanguage: '/screens/SelectLanguage',
    EmptyBasket: '/screens/Basket',
    EmptyDrafts: '/screens/Drafts',
    EmptyFavourites: '/screens/Favourites',
  }),
  ...of('guest-with-basket', {
    BasketOfGuest: '/screens/Basket',
    // Its second design is a card, the fifth a poster.
    ChoosePaperType: '/screens/ChoosePaperType?design=2&productTypeId=5',
    ChooseEnvelope: '/screens/ChooseEnvelope?design=2&productTypeId=5',
    FrameUpsell: '/screens/FrameUpsell?design=5&productTypeId=54',
  }),
  ...of('guest-with-drafts', {
    Drafts: '/screens/Drafts',
    DraftMenu: { address: '/screens/Drafts', press: '#draft_item_0.more' },
  }),
  ...of('ready-to-order', {
    Basket: '/screens/Basket',
    BasketItemMenu: { address: '/screens/Basket', press: '#basket.item.1.options' },
    BasketQuantity: { address: '/screens/Basket', press: '#basket.item.1.quantity' },
    BasketEnvelopeMenu: { address: '/screens/Basket', press: '#basket.item.1.envelope' },
    BasketVoucher: { address: '/screens/Basket', press: 'basket.have_a_discount_code' },
    BeforeYouGo: '/screens/ReviewOrder?checkout=true',
    ReviewOrder: { address: '/screens/ReviewOrder?checkout=true', press: 'common.close' },
    ListAddresses: '/screens/ListAddresses',
    EditAddress: '/screens/EditAddress',
    AddPhoneForExpress: '/screens/AddPhoneForExpress?checkout=true',
    ListCreditCard: '/screens/ListCreditCard',
    ReviewCreditCard: '/screens/ReviewCreditCard',
    EditCreditCard: '/screens/EditCreditCard',
    PayByCreditCard: '/screens/PayByCreditCard',
    WalletList: '/screens/WalletList',
    WalletAdd: '/screens/WalletAdd',
    AppFeedback: { address: '/screens/Confirmation', route: 'Confirmation' },
    Confirmation: {
      address: '/screens/ReviewOrder?checkout=true',
      route: 'Confirmation',
      press: ['common.close', '#common.place_order_enabled', 'common.no'],
    },
    MyProfile: '/screens/MyProfile',
    AddressBook: '/screens/AddressBook',
    ConnectedPhotoSources: '/screens/ConnectedPhotoSources',
    CommunicationSettings: '/screens/CommunicationSettings',
    NoStoreCredits: '/screens/MyStoreCredits',
  }),
  ...of('customer-with-orders', {
    MyOrders: '/screens/MyOrders',
    OrderDetails: '/screens/OrderDetails?orderId=1',
    OrderMenu: { address: '/screens/OrderDetails?orderId=1', press: '#order-details.actions' },
  }),
  ...of('customer-with-favourites', { Favourites: '/screens/Favourites' }),
  ...of('may-join', {
    EmptyBasketMayJoin: '/screens/Basket',
    BasketMayJoin: `/screens/Basket?${POSTER}`,
    ReviewOrderMayJoin: {
      address: `/screens/ReviewOrder?${POSTER}&checkout=true`,
      press: 'common.close',
    },
    AccountPlusInfoModal: '/screens/AccountPlusInfoModal',
    AccountPlusUpsellModal: '/screens/AccountPlusUpsellModal',
    BMPlusWelcomeScreen: '/screens/BMPlusWelcomeScreen',
    MyAccountMayJoin: '/screens/MyAccount',
  }),
  ...of('may-join-once', {
    BasketMayJoinOnce: `/screens/Basket?${POSTER}`,
    ReviewOrderMayJoinOnce: {
      address: `/screens/ReviewOrder?${POSTER}&checkout=true`,
      press: 'common.close',
    },
  }),
  ...of('legacy-member', {
    BasketLegacyMember: { address: `/screens/Basket?${POSTER}`, press: 'common.close' },
    ReviewOrderLegacyMember: {
      address: `/screens/ReviewOrder?${POSTER}&checkout=true`,
      press: 'common.close',
    },
  }),
  ...of('member', {
    MembersCredit: `/screens/Basket?${POSTER}`,
    BasketMember: { address: `/screens/Basket?${POSTER}`, press: 'common.close' },
    ReviewOrderMember: {
      address: `/screens/ReviewOrder?${POSTER}&checkout=true`,
      press: 'common.close',
    },
    MyAccount: '/screens/MyAccount',
    CancelMembership: { address: '/screens/MyAccount', press: 'bm_plus_cancel_membership' },
    MyStoreCredits: '/screens/MyStoreCredits',
  }),
  ...of('renewal-failed-10', {
    BasketRenewalFailed: `/screens/Basket?${POSTER}`,
    MyAccountRenewalFailed: '/screens/MyAccount',
  }),
];
