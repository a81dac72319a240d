/*
 * Maps each route that shows something of its own to the component that draws it, and fetches the
 * code of those components ahead of need. Apart from the two screens that are imported directly,
 * they go through `lazy`, which keeps their code out of the start. `preloadScreens` later walks
 * over the same map, one part at a time in idle moments, and `reconnect` decides whether a part
 * that failed is tried again. The type of `screens` has a key for each `ShownRoute`, so a route
 * without a component doesn't compile.
 */
import type { ComponentType } from 'react';
import { lazy as loadLazily } from '../common/lazy';
import { LoadingScreen } from '../common/loading/LoadingScreen';
import { whenIdle } from '../helpers/whenIdle';
import type { RouteName } from '../navigation/RouteParams';
import type { ScreenProps } from '../navigation/ScreenProps';
import { tryAgainOnline } from '../platform/connectivity/tryAgainOnline';
import { Home } from '../screens/home/Home';
import { Intro } from '../screens/onboarding/Intro';
import { OpenChat } from './overlays/LiveChatOverlay';
import { PaymentSheet } from './overlays/PaymentSheetHost';
import type { TabName } from './tabStacks';

// The navigators hand on what they don't look at; `screens` below knows which screen takes what.
// biome-ignore lint/suspicious/noExplicitAny: see above
export type Screen = ComponentType<any>;

/**
 * `P` is inferred from the default export of the imported module, so each screen keeps its own
 * props and is checked against its route in `screens`. The `extends object` also keeps the parser
 * of a .tsx file from reading `<P>` as a tag. Callers pass a function with the path written out
 * inside `import()`: the bundler needs the literal path to split the code, and the function puts
 * off the loading until it is called.
 */
const lazy = <P extends object>(load: () => Promise<{ default: ComponentType<P> }>) =>
  loadLazily(load, LoadingScreen);

/** Before the basket, and from there once more. */
const ViewPhotobook = lazy(() => import('../screens/photobook/ViewPhotobook'));
/**
 * One constant serves two routes, `CardPreview` and `ReviewCard`. A `lazy` call in each entry
 * would make two components, which React treats as unrelated types although the module behind them
 * is the same.
 */
const CardPreview = lazy(() => import('../screens/cardPreview/CardPreview'));
const CalendarPreview = lazy(() => import('../screens/calendarPreview/CalendarPreview'));
const MugPreview = lazy(() => import('../screens/mugPreview/MugPreview'));

/** On the way to an order, and in the customer's account. */
const ListCreditCard = lazy(() => import('../screens/listCreditCard/ListCreditCard'));
/**
 * Serves `WalletAdd` as well, just as `ListCreditCard` also serves `ReviewCreditCard` and
 * `WalletList`. A change to either screen therefore shows under each of its route names.
 */
const EditCreditCard = lazy(() => import('../screens/editCreditCard/EditCreditCard'));

/** Above the editor, and in the tabs. */
const ClipArtsDesigns = lazy(() => import('../screens/clipArtsDesigns/ClipArtsDesigns'));

/** In the tabs, and above what sends people to it. */
const TermsAndConditions = lazy(() => import('../screens/termsAndConditions/TermsAndConditions'));

/** The others hold screens, and show nothing themselves. */
export type ShownRoute = Exclude<RouteName, TabName | 'TabBarScreen'>;

/** `lazy(() => import('…'))` for each but the first two screens: it is loaded when first shown. */
export const screens: { [Name in ShownRoute]: ComponentType<ScreenProps<Name>> } = {
  Intro,
  Home,
  AllowNotifications: lazy(() => import('../screens/onboarding/AllowNotifications')),
  SelectCategory: lazy(() => import('../screens/selectCategory/SelectCategory')),
  SelectDesignFamily: lazy(() => import('../screens/selectDesignFamily/SelectDesignFamily')),
  SelectAbstractDesignFamily: lazy(
    () => import('../screens/selectAbstractDesignFamily/SelectAbstractDesignFamily'),
  ),
  AbstractDesignFamilyFilters: lazy(
    () => import('../screens/selectAbstractDesignFamily/AbstractDesignFamilyFilters'),
  ),
  SelectStudioAbstractDesignFamily: lazy(
    () => import('../screens/selectStudioAbstractDesignFamily/SelectStudioAbstractDesignFamily'),
  ),
  StudioSelection: lazy(() => import('../screens/studioSelection/StudioSelection')),
  SearchClipArts: lazy(() => import('../screens/search/SearchClipArts')),
  GettyImagesResults: lazy(() => import('../screens/search/GettyImagesResults')),
  StudioAbstractProductPickModal: lazy(
    () => import('../screens/search/StudioAbstractProductPickModal'),
  ),
  ViewStudioDesignFamily: lazy(
    () => import('../screens/viewStudioDesignFamily/ViewStudioDesignFamily'),
  ),
  AbstractFramesUpsell: lazy(() => import('../screens/abstractFramesUpsell/AbstractFramesUpsell')),
  SelectFormat: lazy(() => import('../screens/selectFormat/SelectFormat')),
  SelectCalendarStart: lazy(() => import('../screens/selectCalendarStart/SelectCalendarStart')),
  ProductDetails: lazy(() => import('../screens/productDetails/ProductDetails')),
  ProductPageUpsell: lazy(() => import('../screens/productPageUpsell/ProductPageUpsell')),
  ViewDesignFamily: lazy(() => import('../screens/viewDesignFamily/ViewDesignFamily')),
  SelectPhotoAlbum: lazy(() => import('../screens/selectPhotoAlbum/SelectPhotoAlbum')),
  SelectPhotos: lazy(() => import('../screens/selectPhotos/SelectPhotos')),
  SelectGooglePhotosItems: lazy(
    () => import('../screens/selectGooglePhotosItems/SelectGooglePhotosItems'),
  ),
  SelectFacebookPhotosItems: lazy(
    () => import('../screens/selectFacebookPhotosItems/SelectFacebookPhotosItems'),
  ),
  SelectInstagramPhotosItems: lazy(
    () => import('../screens/selectInstagramPhotosItems/SelectInstagramPhotosItems'),
  ),
  Confirmation: lazy(() => import('../screens/confirmation/Confirmation')),
  PayByCreditCard: lazy(() => import('../screens/payByCreditCard/PayByCreditCard')),
  EditCreditCard,
  WalletAdd: EditCreditCard,
  ListCreditCard,
  ReviewCreditCard: ListCreditCard,
  WalletList: ListCreditCard,
  ReviewOrder: lazy(() => import('../screens/reviewOrder/ReviewOrder')),
  Basket: lazy(() => import('../screens/basket/Basket')),
  ListAddresses: lazy(() => import('../screens/listAddresses/ListAddresses')),
  EditAddress: lazy(() => import('../screens/editAddress/EditAddress')),
  OrderDetails: lazy(() => import('../screens/orderDetails/OrderDetails')),
  AddPhoneForExpress: lazy(() => import('../screens/addPhoneForExpress/AddPhoneForExpress')),
  SelectBookTitle: lazy(() => import('../screens/photobook/SelectBookTitle')),
  ViewPhotobook,
  ReviewPhotobook: ViewPhotobook,
  PhotobookEditor: lazy(() => import('../screens/photobookEditor/PhotobookEditor')),
  HiddenPhotos: lazy(() => import('../screens/hiddenPhotos/HiddenPhotos')),
  Search: lazy(() => import('../screens/search/Search')),
  SearchResults: lazy(() => import('../screens/search/SearchResults')),
  Editor: lazy(() => import('../screens/editor/Editor')),
  DesignStickersEditor: lazy(() => import('../screens/editor/DesignStickersEditor')),
  LabelEditor: lazy(() => import('../screens/editor/labels/LabelEditor')),
  PhotoPrintEditor: lazy(() => import('../screens/editor/photoPrints/PhotoPrintEditor')),
  CardPreview,
  ReviewCard: CardPreview,
  FoilCardUpsell: lazy(() => import('../screens/cardUpsell/FoilCardUpsell')),
  FrameUpsell: lazy(() => import('../screens/frameUpsell/FrameUpsell')),
  TrimCardUpsell: lazy(() => import('../screens/cardUpsell/TrimCardUpsell')),
  CalendarPreview,
  ReviewCalendar: CalendarPreview,
  ChoosePaperType: lazy(() => import('../screens/choosePaperType/ChoosePaperType')),
  ChooseEnvelope: lazy(() => import('../screens/chooseEnvelope/ChooseEnvelope')),
  MugPreview,
  CanvasPreview: lazy(() => import('../screens/canvasPreview/CanvasPreview')),
  BirthPosterPreview: lazy(() => import('../screens/birthPosterPreview/BirthPosterPreview')),
  ReviewMug: MugPreview,
  ChooseDesignModal: lazy(() => import('../screens/chooseDesignModal/ChooseDesignModal')),
  ClipArtsDesigns,
  ClipArtsDesignsModal: ClipArtsDesigns,
  ChooseFormatsModal: lazy(() => import('../screens/chooseFormatsModal/ChooseFormatsModal')),
  ChangePhotos: lazy(() => import('../screens/changePhotos/ChangePhotos')),
  AccountPlusInfoModal: lazy(() => import('../screens/accountPlus/AccountPlusInfoModal')),
  AccountPlusUpsellModal: lazy(() => import('../screens/accountPlus/AccountPlusUpsellModal')),
  ShippingInformationModal: lazy(
    () => import('../screens/shippingInformationModal/ShippingInformationModal'),
  ),
  Favourites: lazy(() => import('../screens/favourites/Favourites')),
  MyOrders: lazy(() => import('../screens/myOrders/MyOrders')),
  BMPlusWelcomeScreen: lazy(() => import('../screens/accountPlus/BMPlusWelcomeScreen')),
  Support: lazy(() => import('../screens/support/Support')),
  LiveChat: lazy(() => import('../screens/liveChat/LiveChat')),
  Faq: lazy(() => import('../screens/faq/Faq')),
  ContactUsWWW: lazy(() => import('../screens/contactUsWWW/ContactUsWWW')),
  DeliveryInfo: lazy(() => import('../screens/deliveryInfo/DeliveryInfo')),
  WebView: lazy(() => import('../screens/webView/WebView')),
  Login: lazy(() => import('../screens/auth/Login')),
  Registration: lazy(() => import('../screens/auth/Registration')),
  ForgotPassword: lazy(() => import('../screens/auth/ForgotPassword')),
  ChangePassword: lazy(() => import('../screens/auth/ChangePassword')),
  PrivacyPolicy: lazy(() => import('../screens/privacyPolicy/PrivacyPolicy')),
  TermsAndConditions,
  TermsAndConditionsModal: TermsAndConditions,
  MyAccount: lazy(() => import('../screens/myAccount/MyAccount')),
  MyStoreCredits: lazy(() => import('../screens/myStoreCredits/MyStoreCredits')),
  AddressBook: lazy(() => import('../screens/addressBook/AddressBook')),
  CommunicationSettings: lazy(
    () => import('../screens/communicationSettings/CommunicationSettings'),
  ),
  ConnectedPhotoSources: lazy(
    () => import('../screens/connectedPhotoSources/ConnectedPhotoSources'),
  ),
  CountryAndLanguage: lazy(() => import('../screens/countryAndLanguage/CountryAndLanguage')),
  SelectCountry: lazy(() => import('../screens/selectCountry/SelectCountry')),
  SelectLanguage: lazy(() => import('../screens/selectLanguage/SelectLanguage')),
  MyProfile: lazy(() => import('../screens/myProfile/MyProfile')),
  Drafts: lazy(() => import('../screens/drafts/Drafts')),
  SimilarPhotos: lazy(() => import('../screens/similarPhotos/SimilarPhotos')),
};

/** Resolves with true once the connection is back, and with false if there is one. */
const reconnect = () =>
  new Promise<boolean>((resolve) => {
    // The return value tells at once whether the callback was taken. If it was, the promise stays
    // open until the callback runs and gives true. If not, nothing would ever settle the promise,
    // and `preloadScreens` would wait at this part for good, so it is settled with false here. The
    // answer thus separates a part that failed for want of a connection, which is worth another
    // attempt, from one that failed for some other reason.
    if (!tryAgainOnline(() => resolve(true))) resolve(false);
  });

/** Follows the links behind home's tiles and search results. */
const links = { preload: () => import('../services/links/handleDeepLink') };

/** Loads the screens one after another while nothing else happens, so that each opens at once. */
export async function preloadScreens() {
  // These three go before the rest. `links` is no component, but it has a `preload` of the same
  // shape, which is all that the loop needs. The two screens come up again in
  // `Object.values(screens)`; that costs no second download, since a module that was loaded once
  // is kept and a further `import()` of it gives the same one.
  const first = [links, screens.ViewDesignFamily, screens.ProductDetails];
  // `Object.values` keeps the order in which the entries are written, so moving an entry in
  // `screens` moves its turn here. The awaits inside the loop keep it to one part at a time;
  // started together, the downloads would compete with what the customer is waiting for.
  for (const part of [...first, ...Object.values(screens), PaymentSheet, OpenChat]) {
    // A part without `preload` is passed over without even waiting for an idle moment. The cast
    // further down rests on this check.
    let isDue = 'preload' in part;
    // Goes round once for a part that loads: wait, load, false. Without a connection, the load
    // fails, `reconnect` gives true when the connection is back, and the part has another round,
    // as often as that happens. A failure despite a connection gives false, and the next part has
    // its turn. As the failure becomes a value here, one broken part doesn't stop those after it.
    while (isDue) {
      // `whenIdle` itself is the executor, so it gets `resolve` as its callback. The wait stands
      // inside the inner loop so that a repeated attempt keeps out of the customer's way, too.
      await new Promise<void>(whenIdle);
      // What fails despite a connection is loaded when it is opened, and reports its failure then.
      isDue = await (part as typeof links).preload().then(() => false, reconnect);
    }
  }
}
