import { replaceOrNavigate } from '../../navigation/actions';
import { getTabRouteName, NavigationService } from '../../navigation/NavigationService';
import type { Destination } from '../../navigation/RouteParams';
import { resetAndGoToPurchaseFlow, resetCurrentTabNavigation } from '../../navigation/resets';
import {
  PRODUCT_TYPE_ACRYLIC_PRINT,
  PRODUCT_TYPE_APPAREL,
  PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
  PRODUCT_TYPE_CANVAS,
  PRODUCT_TYPE_FOAM_PRINT,
  PRODUCT_TYPE_METALLIC_PRINT,
  PRODUCT_TYPE_NEW_POSTERS,
  PRODUCT_TYPE_PHOTOBOOKS,
  PRODUCT_TYPE_POSTERS_DESIGN,
  PRODUCT_TYPE_WOOD_PRINT,
} from '../../products/contentProductNames';
import { dispatch } from '../../runtime';
import { setBmPlusAddLink } from '../../state/global';
import { setShowBMPlusBlackFridayModal } from '../../state/globalTemporary';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { setAppLanding } from '../catalogue/appLanding';
import { editPublicDesignFromScratch } from '../design/opening/editPublicDesign';
import { openDesign } from '../designLists/openDesign';
import { currentUser } from '../login/currentUser';
import { itemWithLanding } from './createTabItems';
import type { DeepLink } from './DeepLink';
import { fetchCustomerDesignV3 } from './deepLinkRequests';
import { openProductByName } from './openProductByName';
import { openFresh, openInPlace, openOnTop, openTab, reportOpened } from './openRoute';
import { openDesignPage, openStudioSelection } from './openStudioLink';

const { navigate } = NavigationService;

const WALL_CALENDARS_CATEGORY = 312;

/** Asks for a login; the login screen goes on to the route. */
export function openLogin({ word, params, query }: DeepLink, routeName = word) {
  navigate('Login', { redirect: { params, routeName } as Destination });
  trackAnalyticsEvent(AnalyticsEvent.DEEP_LINK_NAVIGATE_TO_LOGIN, query as Record<string, string>);
}

async function openCustomerDesign({ params }: DeepLink) {
  const designId = Number(params.designId);
  const { productTypeId } = await fetchCustomerDesignV3(designId);
  dispatch(openDesign({ customerDesignId: designId, productTypeId: Number(productTypeId) }));
}

const numberIn = (value: unknown) => (value ? Number(value) : undefined);

/** A design of the customer's, or a new one from a template. */
async function openProductDesigner({ params, query }: DeepLink) {
  const { designId, productTypeId, publicDesignId, calendarStartDate } = params;
  reportOpened('ProductDesigner', query);
  if (designId && productTypeId) {
    const customerDesignId = Number(designId);
    return dispatch(openDesign({ customerDesignId, productTypeId: Number(productTypeId) }));
  }
  if (!publicDesignId) return;
  await dispatch(
    editPublicDesignFromScratch({
      publicDesignId: String(publicDesignId),
      productTypeId: numberIn(productTypeId),
      categoryId: numberIn(params.categoryId),
      quantity: numberIn(params.quantity),
      spotFinishId: numberIn(params.spotFinishId),
      trimId: numberIn(params.trimId),
      paperFormatId: numberIn(params.paperFormatId),
      additionalDesignStructureOptions: calendarStartDate
        ? { calendarStartDate: String(calendarStartDate) }
        : {},
    }),
  );
}

const openBasket = resetAndGoToPurchaseFlow(NavigationService);

async function openMembershipOffer({ params }: DeepLink) {
  dispatch(setBmPlusAddLink(true));
  if (params.page === 'home') navigate('HomeTab');
  else await openBasket();
}

async function openStoreCredits({ word }: DeepLink) {
  if (getTabRouteName() !== 'MyAccountTab') await openTab('MyAccountTab');
  if (currentUser().customerId) navigate('MyStoreCredits');
  reportOpened(word);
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

function openFormats({ word }: DeepLink) {
  const productName = landingOfWord[word.toLowerCase()] ?? '';
  const landing = itemWithLanding(productName)?.referenceAppLanding;
  if (!landing) return;
  dispatch(setAppLanding(landing));
  const params = { isSelectMyPhotos: false, productName, isFromDeepLink: true };
  NavigationService.dispatch(replaceOrNavigate('SelectFormat', params));
}

async function openProduct(link: DeepLink) {
  const { productName, productId } = link.params;
  if (productName) await openProductByName(link, String(productName));
  else if (productId) openInPlace(link, 'ProductDetails', link.params);
}

/** The names by which links and the content service speak of the same landing. */
const landingOfType: Record<string, string> = {
  clothing: PRODUCT_TYPE_APPAREL,
  'accessories/tote-bags': PRODUCT_TYPE_APPAREL,
  appareldesigns: PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
};

function openCategory({ word, params }: DeepLink) {
  const key = word.toLowerCase();
  const given = String(params.productType ?? '');
  if (given.toLowerCase() === 'calendars') {
    navigate('SelectDesignFamily', {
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
  NavigationService.dispatch(
    replaceOrNavigate('SelectCategory', {
      productColor: item.badgeColor,
      productType,
      isSelectMyPhotos: false,
      voucher: item.voucher,
    }),
  );
}

function openOrders(link: DeepLink) {
  if (!currentUser().customerId) return openLogin(link, 'MyOrders');
  return openFresh(link, 'MyOrders', { loginRequired: true });
}

async function openInAccountTab(link: DeepLink) {
  await openTab('MyAccountTab');
  openOnTop(link);
}

async function openDrafts() {
  await resetCurrentTabNavigation(NavigationService.dispatch);
  navigate('DraftsTab');
}

const openStudioCategory = ({ params }: DeepLink) =>
  navigate('SelectStudioAbstractDesignFamily', {
    categoryId: Number(params.categoryId),
    isSelectMyPhotos: false,
    categoryName: params.customTitle as string | undefined,
    isStudioSelection: true,
  });

function openHome() {
  navigate('HomeTab', { screen: 'Home' });
  reportOpened('Home');
}

function openMembershipDeals() {
  dispatch(setShowBMPlusBlackFridayModal(true));
  navigate('HomeTab', { screen: 'Home' });
}

function openUnknown() {
  navigate('HomeTab');
  reportOpened('Home');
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
  [begins('select-format', 'select-wood-prints', 'select-foam-prints'), openFormats],
  [begins('product-details', 'productdetails'), openProduct],
  [begins('select-category', 'selectcategory', 'select-apparel', 'select-wall-art'), openCategory],
  [begins('profile-my-orders'), openOrders],
  [is('favorites', 'favourites'), (link) => openFresh(link, 'Favourites', link.params)],
  [
    begins(
      'selectformat',
      'select-family',
      'selectfamily',
      'selectdesignfamily',
      'select-design-family',
      'profile',
      'viewdesignfamily',
    ),
    openOnTop,
  ],
  [is('account', 'support', 'login', 'selectabstractdesignfamily'), openOnTop],
  [begins('addressbook'), openInAccountTab],
  [is('faq'), openInAccountTab],
  [begins('myprofile'), () => navigate('MyAccountTab')],
  [is('drafts'), openDrafts],
  [is('basket'), openBasket],
  [begins('view-category'), openStudioCategory],
  [is('home'), openHome],
  [is('bm-plus-early-black-friday-deals'), openMembershipDeals],
  [() => true, openUnknown],
];

export const openDeepLink = (link: DeepLink) =>
  openers.find(([fits]) => fits(link.word.toLowerCase()))?.[1](link);
