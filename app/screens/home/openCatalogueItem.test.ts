/*
 * Checks where a tap on a catalogue tile leads, by the tile's landing, its link and the state of
 * the connection. `tap` runs the real thunk with tracking, links and navigation replaced by
 * recorders, and returns one list of what happened. The tables compare that whole list, so an
 * extra step or another order fails as well.
 */
import { NavigationService } from '../../navigation/NavigationService';
import { alertStack } from '../../platform/alert/alertStack';
import { links } from '../../platform/links';
import type { AppLanding } from '../../products/AppLanding';
import * as analytics from '../../services/analytics/trackAnalyticsEvent';
import { openFakeShop } from '../../services/testing/openFakeShop';
import { openShopWith } from '../../services/testing/openShopWith';
import type { CreateRowItem } from '../../state/contentfulCreate';
import { networkStatusChanged } from '../../state/offline';
import { openCatalogueItem } from './openCatalogueItem';

type Item = Partial<CreateRowItem>;

const voucher = { code: 'CARDS25', discount: 25 };
const initialProduct = { internalUid: 'u1', productId: 5, productTypeId: 91, attributes: [] };
const productPage = {
  title: 'A mug',
  abstractProduct: { baseInternalUid: 'u1', products: [initialProduct], initialProduct },
};
const entry = { appReference: { productPage } };

/** Taps a tile and tells what came of it, in order. */
async function tap(item: Item, { isOnline = true } = {}) {
  const happened: unknown[] = [];
  // The recorders are async because the code under test awaits or catches what some of these calls
  // return.
  const log =
    (kind: string) =>
    async (...what: unknown[]) => {
      happened.push([kind, ...what]);
    };
  jest.spyOn(analytics, 'trackAnalyticsEvent').mockImplementation(log('event'));
  jest.spyOn(links, 'open').mockImplementation(log('link'));
  // `openCatalogueItem.ts` takes `navigate` once, when it is loaded. Setting the instance for each
  // tap works because it is looked up at the time of the call.
  NavigationService.instance = { navigate: log('screen') } as never;

  // Offline has to be true in two places: requests fail, and the state says so on the next line.
  // Some branches look at the state, while a lazily loaded product page only notices by its failed
  // request.
  const { store } = isOnline ? openShopWith({}) : openFakeShop(() => 'offline');
  store.dispatch(networkStatusChanged(isOnline));
  // The item comes last and can replace any default. The empty name reports no event unless the
  // landing or the item brings one.
  await store.dispatch(openCatalogueItem({ name: '', badgeColor: '#FAB150', voucher, ...item }));

  // An alert is recorded by its title and comes last in the list. It is taken off the shared stack
  // so that the next tap doesn't find it.
  const alert = alertStack.get()[0];
  if (alert) {
    happened.push(['alert', alert.title]);
    alertStack.remove(alert.id);
  }
  return happened;
}

afterEach(() => {
  jest.restoreAllMocks();
  NavigationService.instance = null;
});

const formats = (productName: string) => [
  'screen',
  'SelectFormat',
  { isSelectMyPhotos: false, productName },
];
const categories = (productType: string) => [
  'screen',
  'SelectCategory',
  { productColor: '#FAB150', productType, isSelectMyPhotos: false, voucher },
];
/**
 * Only these fields are compared; the loaded product may carry others.
 */
const productDetails = [
  'screen',
  'ProductDetails',
  expect.objectContaining({ productId: 5, title: 'A mug', isSelectMyPhotos: false, voucher }),
];
const update = ['alert', 'Update required'];
const noConnection = ['alert', 'No Internet Connection'];
const offline = { isOnline: false };

// Pairs of rows show the rules. 'Canvas' opens the formats even offline, while 'canvas' reports
// the same event but ends at the update alert, because the format names count in their own
// spelling. Mugs with one product page go to the product, and with two to the formats.
test.each<[AppLanding, { isOnline: boolean } | undefined, unknown[]]>([
  [{ name: 'Canvas' }, offline, [['event', 'create_canvas'], formats('Canvas')]],
  [{ name: 'canvas' }, undefined, [['event', 'create_canvas'], update]],
  [{ name: 'cards' }, undefined, [['event', 'create_cards'], categories('cards')]],
  [{ name: 'Cards' }, offline, [['event', 'create_cards'], noConnection]],
  [{ name: 'Mugs', productItems: [entry] }, undefined, [['event', 'create_mugs'], productDetails]],
  [
    { name: 'Mugs', productItems: [entry, entry] },
    undefined,
    [['event', 'create_mugs'], formats('Mugs')],
  ],
  [
    {
      name: 'Mugs',
      productItems: [{ appReference: { productPageLazy: { url: 'https://a.b/c' } } }],
    },
    offline,
    [['event', 'create_mugs'], noConnection],
  ],
  [
    { name: 'DirectCards', productItems: [{ reference: { categoryId: 629 } }] },
    undefined,
    [['screen', 'SelectDesignFamily', { categoryId: 629, designs: [], isSelectMyPhotos: false }]],
  ],
  [{ name: 'DirectCards' }, undefined, [update]],
  [
    { name: 'Studio Selection Posters' },
    undefined,
    [
      ['event', 'select_studio_selections_posters'],
      ['event', 'studio_selection', {}, [0]],
      ['screen', 'StudioSelection'],
    ],
  ],
  [{ name: 'Holograms' }, undefined, [update]],
])('a tile with the landing %j leads on (%j)', async (referenceAppLanding, net, expected) => {
  expect(await tap({ referenceAppLanding }, net)).toEqual(expected);
});

// An empty landing counts as none, so the link is followed. A link without a scheme gets the app's
// own, and one with https stays as it is. A tile with neither landing nor link only reports its
// event.
test.each<[Item, unknown[]]>([
  [
    { name: 'Calendars', referenceDeepLink: { link: 'select-family?categoryId=312' } },
    [
      ['event', 'create_calendars'],
      ['link', 'brightmoor://select-family?categoryId=312'],
    ],
  ],
  [
    { referenceDeepLink: { link: 'https://shop.example/help' }, referenceAppLanding: {} },
    [['link', 'https://shop.example/help']],
  ],
  [{ name: 'create your poster' }, [['event', 'create_design_posters']]],
])('a tile without a landing follows its link: %j', async (item, expected) => {
  expect(await tap(item)).toEqual(expected);
});
