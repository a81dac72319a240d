/*
 * Turns the word of a deep link into what it opens: a screen by name, often with a reader for its
 * parameters, or a function that gets the whole link. findLinkRoute only looks the entry up;
 * opening it is left to the caller. The readers pick fields out of the raw query one by one, so a
 * screen named here gets nothing that its reader doesn't name. The order of the table counts,
 * because the first key that fits wins. LinkWord comes from the same keys, so a renamed word also
 * shows up wherever the app writes links.
 */
import { NavigationService } from '../../navigation/NavigationService';
import { resetAndGoToPurchaseFlow, resetCurrentTabNavigation } from '../../navigation/resets';
import {
  PRODUCT_TYPE_ACRYLIC_PRINT,
  PRODUCT_TYPE_APPAREL,
  PRODUCT_TYPE_CANVAS,
  PRODUCT_TYPE_FOAM_PRINT,
  PRODUCT_TYPE_METALLIC_PRINT,
  PRODUCT_TYPE_MUGS,
  PRODUCT_TYPE_NEW_POSTERS,
  PRODUCT_TYPE_PERSONALIZED_WALLPAPER,
  PRODUCT_TYPE_PHONE_CASES,
  PRODUCT_TYPE_PHOTOBOOKS,
  PRODUCT_TYPE_POSTERS_DESIGN,
  PRODUCT_TYPE_WOOD_PRINT,
} from '../../products/contentProductNames';
import { dispatch } from '../../runtime';
import { setBmPlusAddLink } from '../../state/global';
import { setShowBMPlusBlackFridayModal } from '../../state/globalTemporary';
import { currentUser } from '../login/currentUser';
import type { DeepLink, LinkedScreen, LinkRoute } from './DeepLink';
import { categoryOf, flag, needed, number, sortByOf, text } from './linkValues';
import { openCategory } from './openCategory';
import { openCustomerDesign, openPersonalizedDesign, openProductDesigner } from './openDesigner';
import { openFormats, openProduct } from './openProduct';
import { openScreen, openTab, reportOpened, showOnTop } from './openRoute';
import { openDesignPage, openStudioSelection } from './openStudioLink';

const { navigate } = NavigationService;

const openBasket = resetAndGoToPurchaseFlow(NavigationService);

async function openDrafts() {
  // Awaited before the switch, so that it is the tab the customer is leaving that gets cut back,
  // not the drafts.
  await resetCurrentTabNavigation(NavigationService.dispatch);
  navigate('DraftsTab');
}

/**
 * Names the nested screen, so the customer lands on Home itself; a bare navigate('HomeTab') would
 * show whatever is open in that tab.
 */
function openHome() {
  navigate('HomeTab', { screen: 'Home' });
  reportOpened('Home');
}

/**
 * Only the exact text "home" leads to the home tab; any other page, or none, leads to the basket.
 * The flag is set first, so it is already there when either opens.
 */
async function openMembershipOffer({ params }: DeepLink) {
  dispatch(setBmPlusAddLink(true));
  if (params.page === 'home') navigate('HomeTab');
  else await openBasket();
}

function openMembershipDeals() {
  dispatch(setShowBMPlusBlackFridayModal(true));
  navigate('HomeTab', { screen: 'Home' });
}

/**
 * Asks no guest to log in: a guest gets MyAccount, a customer the credits. The tab must be open
 * before showOnTop puts the screen above it.
 */
async function openStoreCredits({ word }: DeepLink) {
  await openTab('MyAccountTab');
  showOnTop(currentUser().customerId ? 'MyStoreCredits' : 'MyAccount');
  reportOpened(word);
}

const families: LinkedScreen = {
  open: 'SelectDesignFamily',
  // A category that is missing or no number, such as "cats", ends in the home tab instead of an
  // empty screen. A flag that isn't set stays undefined, not false.
  params: (link) => ({
    categoryId: needed(categoryOf(link)),
    isSelectMyPhotos: flag(link.isSelectMyPhotos),
  }),
};

const abstractFamilies: LinkedScreen = {
  open: 'SelectAbstractDesignFamily',
  params: (link) => ({
    categoryId: needed(categoryOf(link)),
    categoryName: text(link.categoryName),
    sortBy: sortByOf(link),
    isStudioSelection: flag(link.isStudioSelection),
  }),
};

/**
 * Both words share this choice: isAbstract=1 takes the abstract screen together with its own
 * reader, anything that is no flag the plain one.
 */
const openFamilies = (link: DeepLink) =>
  openScreen(link, flag(link.params.isAbstract) ? abstractFamilies : families);

const formatsOf = (productName: string) => ({
  open: (link: DeepLink) => openFormats(link, productName),
});

/**
 * The fixed values are spread first and are therefore defaults: a productName in the query
 * replaces the one given here.
 */
const pageOf = (productName: string) => ({
  open: ({ word, params }: DeepLink) =>
    openProduct({ word, params: { isSinglePage: true, productName, ...params } }),
});

/**
 * Without "as const" the names would widen to string and the entries that reuse this would no
 * longer fit LinkRoute.
 */
const account = { open: 'MyAccount', tab: 'MyAccountTab' } as const;

/**
 * The words that links in letters, advertisements and notifications use, and what each opens. A star
 * stands for any ending. The first that fits counts; what isn't here leads home.
 */
export const DEEP_LINK_ROUTES = {
  home: { open: openHome },
  basket: { open: openBasket },
  drafts: { open: openDrafts },
  login: { open: 'Login' },

  // The account
  account,
  'my-profile': account,
  profile: { ...account, login: true },
  'profile-wallet': { open: 'WalletList', tab: 'MyAccountTab', login: true },
  'profile-address-book': { open: 'AddressBook', tab: 'MyAccountTab', login: true },
  'profile-locale': { open: 'CountryAndLanguage', tab: 'MyAccountTab' },
  'profile-my-store-credits': { open: 'MyStoreCredits', tab: 'MyAccountTab' },
  'account-credits': { open: openStoreCredits },
  'communication-settings': { open: 'CommunicationSettings', tab: 'MyAccountTab', login: true },
  'profile-my-orders*': { open: 'MyOrders', tab: 'HomeTab', login: true },
  'order-details': {
    open: 'OrderDetails',
    // Ids may be numbers or texts: "3" becomes 3, "x7" stays "x7". Only the order's id is
    // required.
    params: ({ orderId, orderItemId }) => ({
      orderId: needed(number(orderId) ?? text(orderId)),
      orderItemId: number(orderItemId) ?? text(orderItemId),
    }),
    tab: 'MyAccountTab',
    login: true,
  },
  favorites: { open: 'Favourites', tab: 'HomeTab' },
  favourites: { open: 'Favourites', tab: 'HomeTab' },

  // Help
  'profile-faq': { open: 'Faq', tab: 'MyAccountTab' },
  support: {
    open: 'Support',
    params: (link) => ({ navigateToLiveChat: flag(link.navigateToLiveChat) }),
  },
  'live-chat': { open: 'Support', params: () => ({ navigateToLiveChat: true }) },

  // The membership
  'bm-plus-info-modal': { open: 'AccountPlusInfoModal', params: () => ({ isFromDeepLink: true }) },
  'bmplus-add-link*': { open: openMembershipOffer },
  'bm-plus-early-black-friday-deals': { open: openMembershipDeals },

  // The catalogue
  'select-family': { open: openFamilies },
  'select-design-family': { open: openFamilies },
  'select-abstract-family': abstractFamilies,
  'view-category*': {
    open: 'SelectStudioAbstractDesignFamily',
    // The link calls the title customTitle, the screen categoryName. The two flags are fixed,
    // whatever the query says.
    params: (link) => ({
      categoryId: needed(categoryOf(link)),
      categoryName: text(link.customTitle),
      isSelectMyPhotos: false,
      isStudioSelection: true,
    }),
  },
  'select-category*': { open: openCategory },
  'select-apparel*': { open: (link) => openCategory(link, PRODUCT_TYPE_APPAREL) },
  'select-wall-art*': { open: (link) => openCategory(link, PRODUCT_TYPE_POSTERS_DESIGN) },
  'studio-selection': { open: openStudioSelection },
  'select-studio-selection-canvas': { open: openStudioSelection },
  'select-studio-selection-posters': { open: openStudioSelection },
  'select-studio-selection-wallpapers': { open: openStudioSelection },

  // Products
  'select-format-mugs': pageOf(PRODUCT_TYPE_MUGS),
  'select-format-phone-cases-personalized': pageOf(PRODUCT_TYPE_PHONE_CASES),
  'wallpapers-personalized': pageOf(PRODUCT_TYPE_PERSONALIZED_WALLPAPER),
  'select-format-photo-books': formatsOf(PRODUCT_TYPE_PHOTOBOOKS),
  'select-format-canvas': formatsOf(PRODUCT_TYPE_CANVAS),
  'select-format-posters': formatsOf(PRODUCT_TYPE_NEW_POSTERS),
  'select-format-acrylic-prints': formatsOf(PRODUCT_TYPE_ACRYLIC_PRINT),
  'select-format-aluminium-prints': formatsOf(PRODUCT_TYPE_METALLIC_PRINT),
  'select-wood-prints*': formatsOf(PRODUCT_TYPE_WOOD_PRINT),
  'select-foam-prints*': formatsOf(PRODUCT_TYPE_FOAM_PRINT),
  'select-format*': { open: (link) => openFormats(link) },
  'product-details*': { open: openProduct },
  'view-family': { open: openDesignPage },
  'view-design-family': { open: openDesignPage },

  // Designs
  designer: { open: openCustomerDesign },
  'design-editor': { open: openPersonalizedDesign },
  'product-designer': { open: openProductDesigner },
} satisfies Record<string, LinkRoute>;

/**
 * Works on each key by itself: "select-category*" becomes "select-category", "home" stays as it
 * is.
 */
type WithoutStar<Word> = Word extends `${infer Start}*` ? Start : Word;

/** For links that the app itself writes. */
export type LinkWord = WithoutStar<keyof typeof DEEP_LINK_ROUTES>;

/** Old links write "OrderDetails" for "order-details". */
const plain = (word: string) => word.toLowerCase().replaceAll('-', '');

/** What a link's word opens. The name of a screen counts as a word for it. */
export function findLinkRoute(given: string): LinkRoute | undefined {
  const word = plain(given);
  // Listing the entries finds the table's own keys only; looking up DEEP_LINK_ROUTES[word] would
  // also find inherited names such as "constructor". The list keeps the order written above, so
  // "select-format-mugs" must stand before "select-format*".
  const routes: [string, LinkRoute][] = Object.entries(DEEP_LINK_ROUTES);
  // Expects a name that went through plain, as the word did. The ending may be empty:
  // "select-format" fits "select-format*".
  const fits = (name: string) =>
    name.endsWith('*') ? word.startsWith(name.slice(0, -1)) : word === name;
  // Keys go before screen names. "MyOrders" fits no key and is found by its screen; "MyAccount"
  // gets the first entry with that screen, the one without login.
  const found =
    routes.find(([name]) => fits(plain(name))) ??
    routes.find(([, { open }]) => typeof open === 'string' && fits(plain(open)));
  return found?.[1];
}
