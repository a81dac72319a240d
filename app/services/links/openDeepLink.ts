import { canShow, getLeafRouteName, NavigationService } from '../../navigation/NavigationService';
import type { RouteName } from '../../navigation/RouteParams';
import { resetAndGoToPurchaseFlow, resetCurrentTabNavigation } from '../../navigation/resets';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import {
  PRODUCT_TYPE_ACRYLIC_PRINT,
  PRODUCT_TYPE_APPAREL,
  PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
  PRODUCT_TYPE_CANVAS,
  PRODUCT_TYPE_FOAM_PRINT,
  PRODUCT_TYPE_METALLIC_PRINT,
  PRODUCT_TYPE_MUGS,
  PRODUCT_TYPE_NEW_POSTERS,
  PRODUCT_TYPE_PHOTOBOOKS,
  PRODUCT_TYPE_POSTERS_DESIGN,
  PRODUCT_TYPE_WOOD_PRINT,
} from '../../products/contentProductNames';
import { dispatch } from '../../runtime';
import { setBmPlusAddLink } from '../../state/global';
import {
  setIsFullScreenChatVisible,
  setShowBMPlusBlackFridayModal,
} from '../../state/globalTemporary';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { setAppLanding } from '../catalogue/appLanding';
import { editPublicDesignFromScratch } from '../design/opening/editPublicDesign';
import { openDesign } from '../designLists/openDesign';
import { currentUser } from '../login/currentUser';
import { itemWithLanding, whenTilesAreKnown } from './createTabItems';
import type { DeepLink } from './DeepLink';
import { fetchCustomerDesignV3 } from './deepLinkRequests';
import { reportedParams } from './linkParts';
import { openLandingFormats, openLandingProduct, openProduct } from './openProduct';
import { openFresh, openHomeTab, openTab, reportOpened, show, showOnTop } from './openRoute';
import { openDesignPage, openStudioSelection } from './openStudioLink';
import { flag, IncompleteLink, number, readDestination, readParams, text } from './readParams';

const { navigate } = NavigationService;

const WALL_CALENDARS_CATEGORY = 312;

/** Most of them can't be shown in the basket's tab. */
const accountScreens = new Set<RouteName>([
  'AddressBook',
  'CommunicationSettings',
  'CountryAndLanguage',
  'Faq',
  'MyOrders',
  'MyProfile',
  'MyStoreCredits',
  'OrderDetails',
  'WalletList',
]);

/** Whoever presses a link of the help comes back to it: perhaps they are about to pay. */
const isAskedByHelp = (route: RouteName) => getLeafRouteName() === 'Support' && canShow(route);

/** The screen that has the link's word for its name. */
async function openScreen(link: DeepLink) {
  const destination = readDestination(link);
  if (!destination) return openHomeTab();
  const { routeName } = destination;
  if (accountScreens.has(routeName) && !isAskedByHelp(routeName)) await openTab('MyAccountTab');
  if (showOnTop(destination.routeName, destination.params)) reportOpened(link.word);
}

/** Asks for a login; the login screen goes on to the screen that the link names. */
async function openLogin(link: DeepLink) {
  const redirect = readDestination(link);
  // Nobody logs in for a screen that isn't there.
  if (!redirect) return openHomeTab();
  if (accountScreens.has(redirect.routeName)) await openTab('MyAccountTab');
  if (!show('Login', { redirect })) return;
  trackAnalyticsEvent(AnalyticsEvent.DEEP_LINK_NAVIGATE_TO_LOGIN, reportedParams(link.params));
}

async function openCustomerDesign({ params }: DeepLink) {
  const customerDesignId = number(params.designId);
  if (!customerDesignId) throw new IncompleteLink();
  const { productTypeId } = await fetchCustomerDesignV3(customerDesignId);
  dispatch(openDesign({ customerDesignId, productTypeId: Number(productTypeId) }));
}

/** A design of the customer's, or a new one from a template. */
async function openProductDesigner({ params }: DeepLink) {
  const customerDesignId = number(params.designId);
  const productTypeId = number(params.productTypeId);
  const publicDesignId = text(params.publicDesignId);
  const calendarStartDate = text(params.calendarStartDate);
  reportOpened('ProductDesigner', params);
  if (customerDesignId && productTypeId) {
    return dispatch(openDesign({ customerDesignId, productTypeId }));
  }
  if (!publicDesignId) throw new IncompleteLink();
  await dispatch(
    editPublicDesignFromScratch({
      publicDesignId,
      productTypeId,
      categoryId: number(params.categoryId),
      quantity: number(params.quantity),
      spotFinishId: number(params.spotFinishId),
      trimId: number(params.trimId),
      paperFormatId: number(params.paperFormatId),
      additionalDesignStructureOptions: calendarStartDate ? { calendarStartDate } : {},
    }),
  );
}

const openBasket = resetAndGoToPurchaseFlow(NavigationService);

async function openMembershipOffer({ params }: DeepLink) {
  dispatch(setBmPlusAddLink(true));
  if (params.page === 'home') navigate('HomeTab');
  else await openBasket();
}

/** Its first screen, whatever is open in its tab. */
const openAccount = () => navigate('MyAccountTab', { screen: 'MyAccount' });

async function openStoreCredits(link: DeepLink) {
  openAccount();
  await whenStackIsMounted();
  if (currentUser().customerId) showOnTop('MyStoreCredits');
  reportOpened(link.word);
}

const landingOfWord: Record<string, string> = {
  'select-wood-prints': PRODUCT_TYPE_WOOD_PRINT,
  'select-format-photo-books': PRODUCT_TYPE_PHOTOBOOKS,
  'select-format-canvas': PRODUCT_TYPE_CANVAS,
  'select-format-posters': PRODUCT_TYPE_NEW_POSTERS,
  'select-format-acrylic-prints': PRODUCT_TYPE_ACRYLIC_PRINT,
  'select-format-aluminium-prints': PRODUCT_TYPE_METALLIC_PRINT,
  'select-foam-prints': PRODUCT_TYPE_FOAM_PRINT,
};

async function openFormats(link: DeepLink) {
  const productName = landingOfWord[link.word.toLowerCase()] ?? text(link.params.productName);
  if (productName === PRODUCT_TYPE_MUGS && (await openLandingProduct(link))) return;
  openLandingFormats(productName);
}

/** The names by which links and the content service speak of the same landing. */
const landingOfType: Record<string, string> = {
  clothing: PRODUCT_TYPE_APPAREL,
  'accessories/tote-bags': PRODUCT_TYPE_APPAREL,
  appareldesigns: PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
};

function openCategory({ word, params }: DeepLink) {
  const key = word.toLowerCase();
  const given = text(params.productType) ?? '';
  if (given.toLowerCase() === 'calendars') {
    show('SelectDesignFamily', {
      categoryId: WALL_CALENDARS_CATEGORY,
      designs: [],
      isSelectMyPhotos: false,
    });
    return;
  }
  let productType = landingOfType[given.toLowerCase()] ?? given;
  if (key.startsWith('select-apparel')) productType = PRODUCT_TYPE_APPAREL;
  if (key.startsWith('select-wall-art')) productType = PRODUCT_TYPE_POSTERS_DESIGN;
  if (!productType) return;

  const item = itemWithLanding(productType);
  if (!item?.referenceAppLanding) return navigate('HomeTab');
  dispatch(setAppLanding(item.referenceAppLanding));
  showOnTop('SelectCategory', {
    productColor: item.badgeColor,
    productType,
    isSelectMyPhotos: false,
    voucher: item.voucher,
  });
}

const openOrders = (link: DeepLink) =>
  currentUser().customerId ? openFresh(link, 'MyOrders') : openLogin({ ...link, word: 'MyOrders' });

const openFamilies = (link: DeepLink) =>
  openScreen(flag(link.params.isAbstract) ? { ...link, word: 'SelectAbstractDesignFamily' } : link);

async function openDrafts() {
  await resetCurrentTabNavigation(NavigationService.dispatch);
  navigate('DraftsTab');
}

const openStudioCategory = ({ params }: DeepLink) =>
  show('SelectStudioAbstractDesignFamily', readParams('SelectStudioAbstractDesignFamily', params));

function openHome() {
  navigate('HomeTab', { screen: 'Home' });
  reportOpened('Home');
}

function openMembershipDeals() {
  dispatch(setShowBMPlusBlackFridayModal(true));
  navigate('HomeTab', { screen: 'Home' });
}

type Opener = (link: DeepLink) => unknown;

const is =
  (...words: string[]) =>
  (word: string) =>
    words.includes(word);
const begins =
  (...starts: string[]) =>
  (word: string) =>
    starts.some((start) => word.startsWith(start));

const fromTiles =
  (open: Opener): Opener =>
  async (link) => {
    await whenTilesAreKnown();
    return open(link);
  };

/** What opens a link, by its word in small letters; the first that fits. */
const openers: [fits: (word: string) => boolean, open: Opener][] = [
  [is('designer'), openCustomerDesign],
  [is('productdesigner'), openProductDesigner],
  [begins('bmplus-add-link'), openMembershipOffer],
  [is('account-credits'), openStoreCredits],
  [is('view-family'), openDesignPage],
  [
    is(
      'studio-selection',
      'select-studio-selection-wallpapers',
      'select-studio-selection-posters',
      'select-studio-selection-canvas',
    ),
    openStudioSelection,
  ],
  [
    begins('select-format', 'selectformat', 'select-wood-prints', 'select-foam-prints'),
    fromTiles(openFormats),
  ],
  [begins('product-details', 'productdetails'), fromTiles(openProduct)],
  [
    begins('select-category', 'selectcategory', 'select-apparel', 'select-wall-art'),
    fromTiles(openCategory),
  ],
  [begins('profile-my-orders'), openOrders],
  [is('favorites', 'favourites'), (link) => openFresh(link, 'Favourites')],
  [is('selectdesignfamily'), openFamilies],
  [is('account', 'myprofile'), openAccount],
  [is('drafts'), openDrafts],
  [is('basket'), openBasket],
  [begins('view-category'), openStudioCategory],
  [is('home'), openHome],
  [is('bm-plus-early-black-friday-deals'), openMembershipDeals],
  [() => true, openScreen],
];

/** A link that says too little for its screen leads home. */
export async function openDeepLink(link: DeepLink) {
  const word = link.word.toLowerCase();
  const asksForLogin = link.loginRequired && !currentUser().customerId;
  const open = asksForLogin ? openLogin : openers.find(([fits]) => fits(word))![1];
  // The chat would cover the screen; it goes on as a bubble.
  dispatch(setIsFullScreenChatVisible(false));
  try {
    await open(link);
  } catch (failure) {
    if (!(failure instanceof IncompleteLink)) throw failure;
    openHomeTab();
  }
}
