/*
 * Follows links through the real handleDeepLink and the real route table, with a faked shop and a
 * faked navigation that writes down what it is told to open. Most tests call follow and compare
 * the list of openings; the tables of cases are split by guests, customers and faulty links. The
 * rest covers what happens beside the opening: repeated links, web pages, vouchers, test cookies
 * and the chat. Store, shop and clock are shared by the tests, so a test that changes the store
 * for its case puts it back where later ones depend on it.
 */
import { DAY, SECOND } from '../../helpers/timeUnits';
import { NavigationService } from '../../navigation/NavigationService';
import { routeTable } from '../../navigation/routeTable';
import { cookies } from '../../platform/cookies';
import { links } from '../../platform/links';
import * as contentfulCreate from '../../state/contentfulCreate';
import { setIsFullScreenChatVisible } from '../../state/globalTemporary';
import { logoutUser } from '../../state/user';
import { openShopWith } from '../testing/openShopWith';
import { appsFlyerInitDeepLinking } from './appsFlyerInitDeepLinking';
import { DEEP_LINK_ROUTES, findLinkRoute, type LinkWord } from './DEEP_LINK_ROUTES';
import type { LinkRoute } from './DeepLink';
import { handleDeepLink } from './handleDeepLink';
import { queryOf } from './linkParts';

/**
 * The productTypeId turns up again as paperTypeId 12 in the screen parameters that "mug" expects.
 */
const variant = { internalUid: 'mug-white', productId: 71, productTypeId: 12, attributes: [] };
const abstractProduct = {
  products: [variant],
  initialProduct: variant,
  baseInternalUid: 'mug-white',
};

const shop = openShopWith({
  // "pages" is declared further down; that works because this runs only when a test asks the shop.
  // A page that isn't listed gets no app link.
  getDeepLink: ({ query }) => ({ deepLink: pages[query.httpUrl as string] }),
  customerDesignGetV3: () => ({ productTypeId: 12 }),
  getPersonalizedDesignV3: () => ({ customerDesignId: 77 }),
  productPage: () => ({ productPage: { title: 'Mug', abstractProduct } }),
  // Wood Print is sold only in this answer and not in the tiles stored below, so a test that finds
  // it has fetched the tiles.
  contentCreate: () => ({ rows: [{ items: [landing('Wood Print')] }] }),
  cartGet: () => ({ carts: [] }),
  cartVoucherAdd: () => ({ status: 1, appVoucher: { code: 'SPRING', expirationDate: '1 May' } }),
  // The studio link gives the plain designId 5; from here come the encrypted "xyz" and category 9
  // that the screen is expected to get.
  studioGet: () => ({
    landingPages: [
      {
        sections: [
          {
            items: [
              { designs: [{ designId: 5, designIdEncrypted: 'xyz', categoryId: 9, productId: 3 }] },
            ],
          },
        ],
      },
    ],
  }),
  abstractProductDesignGet: () => ({
    designAbstractProduct: {
      designProductItems: [{ encDesignId: 'abc', product: { productId: 4 } }],
    },
  }),
});

/** What the shop knows of its web pages. */
const pages: Record<string, string> = {
  'https://shop.example/be/mugs?size=l&voucher=A+B#top': 'brightmoor://drafts?from=web',
  'https://shop.example/be': 'brightmoor://home?from=web',
};

/**
 * What is passed as "more" lands inside referenceAppLanding. Fields of the tile itself, such as
 * the voucher of Notebooks, are spread around the result instead.
 */
const landing = (name: string, more: object = {}) => ({
  name: `tile ${name}`,
  badgeColor: 'red',
  referenceAppLanding: { name, ...more },
});
const appReference = { title: 'Mug', productPage: { title: 'Mug', abstractProduct } };

// A truthy updatedAt tells whenTilesAreKnown that the tiles are there, so the tests start without
// fetching them.
shop.store.dispatch(
  contentfulCreate.setData({
    updatedAt: 1,
    rows: [
      {
        items: [
          landing('Canvas'),
          landing('Apparel'),
          { ...landing('Mugs', { productItems: [{ appReference }] }), name: 'Mugs' },
          {
            ...landing('Notebooks', {
              contentItems: [
                {
                  catalog: {
                    items: [
                      {
                        name: 'spiral',
                        title: 'Spiral',
                        productPage: { productNameUrl: 'Spiral-Notebook' },
                        product: { productId: 8, paperTypeId: 2 },
                      },
                    ],
                  },
                },
              ],
            }),
            voucher: { code: 'NOTES', discount: 10 },
          },
        ],
      },
    ],
  }),
);

/** Screens in the order in which they were opened; a reset is told by what it leaves. */
let opened: unknown[] = [];
/**
 * The screens that the faked home tab has. A test shortens the list to take screens away, and
 * beforeEach brings them back.
 */
let routeNames: string[] = [];
let shown = 'Home';
beforeEach(() => {
  routeNames = Object.keys(routeTable);
  shown = 'Home';
});

// The state is built anew on each call, so a test can change "shown" or "routeNames" just before
// it follows a link.
NavigationService.instance = {
  getRootState: () => ({
    index: 0,
    routes: [
      {
        name: 'TabBarScreen',
        state: {
          index: 0,
          routes: [
            {
              name: 'HomeTab',
              state: { key: 's', index: 0, routes: [{ name: shown }], routeNames },
            },
          ],
        },
      },
    ],
  }),
  // Keeps the arguments as they came: navigate('HomeTab') is recorded as one element, and a call
  // with parameters as two.
  navigate: (...target: unknown[]) => opened.push(target),
  // Other actions are recorded as name and parameters, even when there are none. That is why many
  // expectations spell out undefined: toEqual tells arrays of different length apart.
  dispatch: ({ type, payload }: { type: string; payload: Record<string, unknown> }) =>
    opened.push(
      type === 'RESET'
        ? (payload.routes as { name: string }[]).map(({ name }) => `only ${name}`).join()
        : [payload.name, payload.params],
    ),
} as never;

// The faked clock moves only when a test moves it, which makes both the one-second rule and the
// cookies' expiry exact.
beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

async function follow(link: string) {
  // Until then the same link counts as heard of twice.
  jest.advanceTimersByTime(SECOND);
  // A new array rather than an emptied one, so that a list returned earlier keeps its contents.
  opened = [];
  // Address and query go in separately, as the listeners hand them over: "select-family?cid=5"
  // becomes the word and { cid: '5' }.
  await handleDeepLink(link.split('?')[0], queryOf(link));
  return opened;
}

/**
 * For screens that open in the home tab alone: the tabs are reset to HomeTab, then its stack to
 * Home, and only then comes the screen.
 */
const fresh = (...target: unknown[]) => ['only HomeTab', 'only Home', target];
/**
 * The account tab comes to the front first and the screen goes on top of it, with nothing reset.
 */
const inAccount = (...target: unknown[]) => [['MyAccountTab'], target];
/**
 * Login carries the wanted screen along as its redirect, including the parameters already read
 * from the link.
 */
const loginFor = (routeName: string, params?: object) =>
  inAccount('Login', { redirect: { params, routeName } });
const mug = {
  internalUid: 'mug-white',
  abstractProduct,
  isSelectMyPhotos: false,
  productId: 71,
  paperTypeId: 12,
  title: 'Mug',
};
/**
 * Where a link leads when nothing fits. It names no nested screen and so differs from the word
 * "home", which asks for Home itself.
 */
const home = [['HomeTab']];

/**
 * Serves two tests: each line is followed as a guest, and together they must cover the screens of
 * the route table. Words without a route, such as "intro" or "my-photos", lead home, while an
 * empty list means that nothing opens, not even home. Values keep the type the screen wants:
 * designId=007 stays the text "007", while cid=9 becomes the number 9.
 */
const forGuests: [link: string, expected: unknown[]][] = [
  ['intro', home],
  ['select-family?categoryId=5', [['SelectDesignFamily', { categoryId: 5 }]]],
  ['select-family?categoryId=5&isAbstract=1', [['SelectAbstractDesignFamily', { categoryId: 5 }]]],
  [
    'select-abstract-family?cid=5&sortBy=2',
    [['SelectAbstractDesignFamily', { categoryId: 5, sortBy: 2 }]],
  ],
  ['view-studio-family', home],
  ['select-product', home],
  ['order-details?orderId=3', loginFor('OrderDetails', { orderId: 3 })],
  ['login', [['Login', undefined]]],
  ['profile-faq', inAccount('Faq', undefined)],
  ['live-chat', [['Support', { navigateToLiveChat: true }]]],
  ['basket', ['only Home', ['BasketTab']]],
  ['drafts', ['only Home', ['DraftsTab']]],
  ['home', [['HomeTab', { screen: 'Home' }]]],
  ['account', inAccount('MyAccount', undefined)],
  ['profile', loginFor('MyAccount')],
  ['profile-wallet', loginFor('WalletList')],
  ['profile-my-store-credits', inAccount('MyStoreCredits', undefined)],
  ['profile-locale', inAccount('CountryAndLanguage', undefined)],
  ['profile-address-book', loginFor('AddressBook')],
  ['my-photos', home],
  ['my-photos-create', home],
  ['support', [['Support', {}]]],
  [
    'product-designer?designId=7&productTypeId=12',
    [['Editor', expect.objectContaining({ customerDesignId: 7, productTypeId: 12 })]],
  ],
  [
    'product-designer?publicDesignId=abc&productTypeId=4&categoryId=620',
    [['Editor', expect.objectContaining({ publicDesignId: 'abc', categoryId: 620 })]],
  ],
  ['product-designer?productTypeId=4', home],
  ['designer?designId=7', [['Editor', expect.objectContaining({ customerDesignId: 7 })]]],
  [
    'design-editor?internalUid=u1',
    [['Editor', expect.objectContaining({ customerDesignId: 77, productTypeId: 12 })]],
  ],
  ['communication-settings', loginFor('CommunicationSettings')],
  ['bm-plus-info-modal', [['AccountPlusInfoModal', { isFromDeepLink: true }]]],
  ['select-format-mugs', [['ProductDetails', mug]]],
  ['bmplus-add-link', ['only Home', ['BasketTab']]],
  ['bmplus-add-link?page=home', home],
  ['account-credits', inAccount('MyAccount', undefined)],
  [
    'view-family?designId=007&cid=9&spotFinishId=2',
    [['ViewDesignFamily', { designId: '007', categoryId: 9, spotFinishId: 2 }]],
  ],
  [
    'view-family?designId=abc&cid=9&isStudioSelection=1',
    [['ViewStudioDesignFamily', { categoryId: 9, designId: 'abc' }]],
  ],
  [
    'studio-selection?designId=5',
    fresh('ViewStudioDesignFamily', { categoryId: 9, designId: 'xyz' }),
  ],
  ['studio-selection', fresh('StudioSelection')],
  [
    'select-format-canvas',
    [['SelectFormat', { isSelectMyPhotos: false, productName: 'Canvas', isFromDeepLink: true }]],
  ],
  ['select-format-posters', []],
  [
    'product-details?productName=spiral-notebook',
    [
      [
        'ProductDetails',
        expect.objectContaining({ productId: 8, paperTypeId: 2, title: 'Spiral', formatType: '' }),
      ],
    ],
  ],
  ['product-details?productName=nothing', []],
  [
    'product-details?productId=8&paperTypeId=2',
    [['ProductDetails', { productId: 8, paperTypeId: 2 }]],
  ],
  [
    'product-details?slug=mug',
    [['ProductDetails', expect.objectContaining({ productId: 71, abstractProduct })]],
  ],
  [
    'select-category?productType=CALENDARS',
    [['SelectDesignFamily', { categoryId: 312, designs: [], isSelectMyPhotos: false }]],
  ],
  [
    'select-category?productType=clothing',
    [['SelectCategory', expect.objectContaining({ productType: 'Apparel', productColor: 'red' })]],
  ],
  ['select-category?productType=unknown', home],
  ['select-category', []],
  ['profile-my-orders', loginFor('MyOrders')],
  ['favorites', fresh('Favourites')],
  [
    'view-category?categoryId=9&customTitle=Cats',
    [
      [
        'SelectStudioAbstractDesignFamily',
        { categoryId: 9, isSelectMyPhotos: false, categoryName: 'Cats', isStudioSelection: true },
      ],
    ],
  ],
  ['bm-plus-early-black-friday-deals', [['HomeTab', { screen: 'Home' }]]],
  ['something/else?x=1', home],
];

test.each(forGuests)('a guest follows %s', async (link, expected) => {
  // toEqual passes over properties that are undefined, so optional parameters that the link lacks
  // needn't be listed.
  expect(await follow(`brightmoor://${link}`)).toEqual(expected);
});

test('every screen that a word names has its case above', () => {
  const tested = forGuests.map(([link]) => findLinkRoute(link.split('?')[0]!)?.open);
  // Entries that open by a function have no screen name to compare and drop out here.
  const screens = Object.values(DEEP_LINK_ROUTES).flatMap(({ open }) =>
    typeof open === 'string' ? open : [],
  );
  // Compares the leftovers with an empty list, so a failure prints the names of the screens that
  // still need a case.
  expect(screens.filter((screen) => !tested.includes(screen))).toEqual([]);
});

// The same words that send a guest to Login open their screens directly here, and account-credits
// shows the credits instead of the account.
test.each([
  ['profile', inAccount('MyAccount', undefined)],
  ['profile-wallet', inAccount('WalletList', undefined)],
  ['profile-address-book', inAccount('AddressBook', undefined)],
  ['communication-settings', inAccount('CommunicationSettings', undefined)],
  [
    'order-details?orderId=3&orderItemId=x7',
    inAccount('OrderDetails', { orderId: 3, orderItemId: 'x7' }),
  ],
  ['profile-my-orders', fresh('MyOrders')],
  ['account-credits', inAccount('MyStoreCredits', undefined)],
])('a customer follows %s', async (link, expected) => {
  shop.login({ customerId: 42, roleId: 2 });
  expect(await follow(`brightmoor://${link}`)).toEqual(expected);
  // The store is shared, and the tests below expect a guest again.
  shop.store.dispatch(logoutUser());
});

/**
 * Names that belong to other screens, and values that don't count: "yes" and "0" are no flags,
 * "gold" is no number. It has no leading "&", so the links below end in "?" or "&".
 */
const junk =
  'af_dp=brightmoor%3A%2F%2Fhome&designs=1&abstractProduct=1&amount=1&expireAt=1&supportItems=1' +
  '&redirect=Home&landing=1&isSelectMyPhotos=yes&navigateToLiveChat=0&spotFinishId=gold';

test.each([
  ['profile-my-store-credits?', inAccount('MyStoreCredits', undefined)],
  ['support?', [['Support', {}]]],
  ['login?', [['Login', undefined]]],
  ['favourites?', fresh('Favourites')],
  ['select-family?cid=5&', [['SelectDesignFamily', { categoryId: 5 }]]],
  ['view-family?designId=a&cid=9&', [['ViewDesignFamily', { designId: 'a', categoryId: 9 }]]],
  [
    'product-details?productId=8&paperTypeId=2&',
    [['ProductDetails', { productId: 8, paperTypeId: 2 }]],
  ],
  ['order-details?orderId=3&', loginFor('OrderDetails', { orderId: 3 })],
])('what a screen does not know, it does not get: %s', async (link, expected) => {
  expect(await follow(`brightmoor://${link}${junk}`)).toEqual(expected);
});

// Only "true" and "1" count, to the letter. Anything else must give undefined; false would fail
// the comparison.
test.each([
  ['true', true],
  ['1', true],
  ['false', undefined],
  ['TRUE ', undefined],
  ['', undefined],
])('"%s" as a flag', async (given, isSelectMyPhotos) => {
  const opens = await follow(`brightmoor://select-family?categoryId=5&isSelectMyPhotos=${given}`);
  expect(opens).toEqual([['SelectDesignFamily', { categoryId: 5, isSelectMyPhotos }]]);
});

// An empty categoryId must not pass as 0, nor a negative one as a category. "constructor" is a
// name that every plain object inherits and must not be taken for a route.
test.each([
  'select-family',
  'select-family?categoryId=cats',
  'view-family?designId=abc',
  'view-category?categoryId=',
  'view-category?categoryId=-1',
  'order-details',
  'designer?designId=x',
  'profile-nowhere',
  'constructor',
])('a link that says too little leads home: %s', async (link) => {
  expect(await follow(`brightmoor://${link}`)).toEqual(home);
});

// With the tab, the home tab comes second: the account tab is already open when the screen proves
// to be missing. For profile-wallet the missing screen is Login, since a guest follows it.
test.each([
  ['select-family?categoryId=5', home],
  ['profile-locale', inAccount('HomeTab')],
  ['profile-wallet', inAccount('HomeTab')],
])('so does one whose screen is not there: %s', async (link, expected) => {
  routeNames = ['Home'];
  expect(await follow(`brightmoor://${link}`)).toEqual(expected);
});

test('the help opens its links above itself, where the tab has the screen', async () => {
  // With the help in front, Faq opens right above it and the account tab isn't brought up first.
  shown = 'Support';
  expect(await follow('brightmoor://profile-faq')).toEqual([['Faq', undefined]]);
  routeNames = ['Home'];
  // The home tab no longer has the screen, so the way leads through the account tab again, and
  // from there home.
  expect(await follow('brightmoor://profile-locale')).toEqual(inAccount('HomeTab'));
});

test('an open chat covers no screen that a link opens', async () => {
  shop.store.dispatch(setIsFullScreenChatVisible(true));
  await follow('brightmoor://support');
  expect(shop.store.getState().globalTemporary.isFullScreenChatVisible).toBe(false);
});

test('a link that is the first start of the app finds what the shop sells', async () => {
  const { contentfulCreate: before } = shop.store.getState();
  // Back to the state of a fresh install, so that the tiles must be fetched before the word can
  // find its product.
  shop.store.dispatch(contentfulCreate.setData({ ...contentfulCreate.defaultState }));
  const opens = await follow('brightmoor://select-wood-prints');
  expect(opens).toEqual([['SelectFormat', expect.objectContaining({ productName: 'Wood Print' })]]);
  // Later tests get the full set of tiles again.
  shop.store.dispatch(contentfulCreate.setData(before));
});

test('a link that arrives twice within a second is followed once', async () => {
  expect(await follow('brightmoor://home')).toHaveLength(1);
  // Called directly from here on, because follow would move the clock and start a new list.
  await handleDeepLink('brightmoor://home');
  // The shop translates this page into "home?from=web", so it counts as the same link although
  // address and query differ.
  await handleDeepLink('https://shop.example/be');
  expect(opened).toHaveLength(1);
  jest.advanceTimersByTime(SECOND);
  await handleDeepLink('brightmoor://home');
  expect(opened).toHaveLength(2);

  // Four calls, two openings: another categoryId makes another link, an added media_source
  // doesn't.
  for (const categoryId of ['5', '6']) {
    await handleDeepLink('brightmoor://select-family', { categoryId });
    await handleDeepLink('brightmoor://select-family', { categoryId, media_source: 'letter' });
  }
  // The first two openings are the ones of "home" from above.
  expect(opened.slice(2)).toEqual([
    ['SelectDesignFamily', { categoryId: 5 }],
    ['SelectDesignFamily', { categoryId: 6 }],
  ]);
});

test('a web page opens the screen that the shop names for it, with its voucher', async () => {
  opened = [];
  const web = 'https://shop.example/be/mugs?size=l&voucher=A+B#top';
  jest.spyOn(links, 'getLaunchLink').mockResolvedValue(web);
  await appsFlyerInitDeepLinking();
  // appsFlyerInitDeepLinking doesn't wait for followLink, which loads its module first; this lets
  // that work finish before the comparison.
  await jest.runAllTimersAsync();
  expect(opened).toEqual(['only Home', ['DraftsTab']]);
  // The shop is asked for the whole address, with query and fragment, because withoutQuery is
  // applied to app links only.
  expect(shop.asked('getDeepLink').at(-1)?.query).toEqual({ httpUrl: web });
});

test.each([
  ['https://evil.example/login', 1],
  // It only carries a web address, so it must not be opened as one.
  ['javascript:alert("https://shop.example")', 0],
])('a page of somebody else opens where its address is seen: %s', async (link, times) => {
  const browser = jest.spyOn(links, 'openPage').mockClear().mockResolvedValue();
  expect(await follow(link)).toEqual([]);
  // The second way in: the same address as the "link" parameter of an app link.
  await follow(`brightmoor://home?link=${encodeURIComponent(link)}`);
  // Both ways open the browser or neither does, hence two calls for the first address and none for
  // the second.
  expect(browser.mock.calls).toEqual(Array(2 * times).fill([link]));
});

test('however much links put into test cookies, requests stay short enough for the shop', async () => {
  const set = jest.spyOn(cookies, 'set').mockClear().mockResolvedValue();
  // Percent-encoded, "é" takes six characters, so ab_b grows to 5400 where the plain letters stay
  // at 900.
  const long = (letter: string) => letter.repeat(900);
  await follow(`brightmoor://nowhere?ab_a=${long('a')}&ab_b=${long('é')}&ab_c=${long('c')}`);
  await follow(`brightmoor://home?ab_d=${long('d')}&ab_huge=${long('xyz')}`);
  // Replays the calls as a cookie store would: a later expiry keeps the cookie, a past or missing
  // one removes it. What is left at the end is what requests would carry.
  const kept = new Map<string, string>();
  for (const [, { name, value, expires }] of set.mock.calls) {
    if (Date.parse(expires ?? '') > Date.now()) kept.set(name, value);
    else kept.delete(name);
  }
  // The older cookies gave way to the newer ones, and ab_huge, with 2700 characters, isn't kept at
  // all.
  expect([...kept.keys()]).toEqual(['ab_c', 'ab_d']);
});

test('whatever it opens, a link ends the intro, adds its voucher and sets its test cookies', async () => {
  const set = jest.spyOn(cookies, 'set').mockClear().mockResolvedValue();
  // "nowhere" has no route, which shows that the side effects don't depend on one. "other" lacks
  // the ab_ prefix and must not become a cookie.
  await follow(
    'brightmoor://nowhere?voucherCode=SPRING&ab_menu=b&ab_x%3B=1%3B%20path%3D%2F&other=1',
  );
  const { seenIntro, addedVoucher } = shop.store.getState().global;
  expect({ seenIntro, code: addedVoucher?.code }).toEqual({ seenIntro: true, code: 'SPRING' });
  expect(shop.asked('cartVoucherAdd').at(-1)?.json).toMatchObject({ code: 'SPRING' });
  // A semicolon would end a cookie's value, so it stays encoded in name and value, while "=" and
  // "/" are written as they are.
  expect(set.mock.calls.map(([, { name, value }]) => [name, value])).toEqual([
    ['ab_menu', 'b'],
    ['ab_x%3B', '1%3B%20path=/'],
  ]);
  const expires = set.mock.calls[0]?.[1].expires ?? '';
  // Exact to the millisecond, because the clock stands still between setting the cookie and this
  // line.
  expect(Date.parse(expires) - Date.now()).toBe(7 * DAY);
});

/** The type check fails when one of these lines is right after all. */
test('a misspelt word, screen or parameter does not compile', () => {
  const routes = [
    // @ts-expect-error: no such screen
    { open: 'OrderDetail' },
    // @ts-expect-error: the screen can't do without its parameters
    { open: 'OrderDetails' },
    // @ts-expect-error: not among the screen's parameters
    { open: 'OrderDetails', params: () => ({ order: 3 }) },
  ] satisfies LinkRoute[];
  // @ts-expect-error: no such word
  const word: LinkWord = 'order-detail';
  // Uses the values once at run time: three routes and one word. The real check is made by the
  // compiler.
  expect([...routes, word]).toHaveLength(4);
});
