/*
 * Feeds `migrateOnRestore` with the state of one made-up customer, stamped with varying versions,
 * and checks what each migration changes and what it leaves alone. The clearing of caches is
 * mocked, so its calls also tell how many migrations with a cache to clear have run.
 */
import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { migrateOnRestore } from './stateMigrations';

// Has to return a promise, since the caller attaches a `catch` to it.
jest.mock('../../helpers/expiringCache', () => ({ cacheRemoveByPrefix: jest.fn(async () => {}) }));

/**
 * One element per call, its prefixes sorted so that their order doesn't matter.
 */
const clearedCaches = () => jest.mocked(cacheRemoveByPrefix).mock.calls.map((call) => call.sort());

// Forgets the recorded calls but keeps the mock's implementation.
beforeEach(() => jest.clearAllMocks());

/** The stored state of a customer whose app was last started in the given version. */
const storedBy = (appVersion: string) => ({
  global: { appVersion, country: 'DE', isStoreLoaded: true, isProductCreate: false },
  user: { user: { customerId: 42 } },
  location: { photos: { 'ph://1': 'Oslo' } },
  shipmentAddresses: {
    isLoading: false,
    list: [
      { shipmentAddressId: 1, phoneNumber: '', phonePrefix: '' },
      { shipmentAddressId: 2, phoneNumber: '5550100', phonePrefix: '+49' },
    ],
  },
  draft: {
    'draft-1': {
      ts: 1,
      designStructure: {
        productTypeId: 79,
        isDateRangeShownOnSpine: false,
        pages: [{ uuid: 'same', type: 'cover' }, { uuid: 'same' }],
      },
    },
    'draft-2': { ts: 2, designStructure: { productTypeId: 6, pages: [{ uuid: 'same' }] } },
    'draft-3': {},
    'draft-4': null,
  },
});

type Fixture = ReturnType<typeof storedBy>;
const migrated = (from: string, running: string) =>
  migrateOnRestore(storedBy(from), running) as unknown as Fixture;

test('3.7.0: an address without a phone number says so', () => {
  const { list } = migrated('3.6.9.120', '3.7.0.1').shipmentAddresses;
  expect(list).toEqual([
    { shipmentAddressId: 1, phoneNumber: null, phonePrefix: null },
    { shipmentAddressId: 2, phoneNumber: '5550100', phonePrefix: '+49' },
  ]);
  // Without an address list the migration passes the state on; only the two flags of `global` are
  // set, and `appVersion` stays.
  expect(migrateOnRestore({ global: { appVersion: '3.6.0' } }, '3.7.0')).toEqual({
    global: { appVersion: '3.6.0', isStoreLoaded: false, isProductCreate: true },
  });
});

test('4.2.0: pages of photo books get ids of their own, empty drafts go', () => {
  const { draft } = migrated('4.1.0', '4.2.0');
  expect(Object.keys(draft)).toEqual(['draft-1', 'draft-2']);
  const { pages, ...book } = draft['draft-1'].designStructure;
  // The missing field becomes true, while a stored false is kept.
  expect(book).toMatchObject({ isTitleShownOnSpine: true, isDateRangeShownOnSpine: false });
  expect(pages[0]).toMatchObject({ type: 'cover' });
  // `same` and two new ids make 3; a page that kept its id, or two pages sharing one, would give
  // less.
  expect(new Set(['same', ...pages.map(({ uuid }) => uuid)]).size).toBe(3);
  // No photo book, so even its page id stays.
  expect(draft['draft-2']).toEqual(storedBy('').draft['draft-2']);
  expect(clearedCaches()).toEqual([
    [
      'getDesigns',
      'getDesignsLimited',
      'getFilters',
      'getPriceList',
      'getPublicDesign',
      'getShipmentPriceList',
    ],
  ]);
});

test('4.3.0: cached designs go, the state stays', () => {
  const { draft } = migrated('4.2.0', '4.3.0');
  // The empty drafts are still there: the migration of the version that wrote the state doesn't
  // run again.
  expect(draft).toEqual(storedBy('').draft);
  expect(clearedCaches()).toEqual([
    ['getDesigns', 'getDesignsLimited', 'getFilters', 'getPublicDesign'],
  ]);
});

test('5.5.0: labels that the shop may have as a folded card are saved again', () => {
  const design = { customerDesignId: 1, productTypeId: 31, foldingType: 'flat', pages: [1, 2, 3] };
  const statusOf = (changes: object) => {
    const draft = { one: { designStructure: { ...design, backendSyncStatus: 2, ...changes } } };
    const state = migrateOnRestore({ global: { appVersion: '5.4.0' }, draft }, '5.5.0');
    return (state as { draft: typeof draft }).draft.one.designStructure.backendSyncStatus;
  };
  expect(statusOf({})).toBe(1);
  // Only designs with more than two pages are affected.
  expect(statusOf({ pages: [1, 2] })).toBe(2);
  expect(statusOf({ foldingType: 'letterfold' })).toBe(2);
});

// From 4.1.7 both 4.2.0 and 4.3.0 clear caches, from 4.2.0-staging.1 only 4.3.0. A different patch
// number drops nothing, a step back to an older version drops the screen's slices without
// migrating, and an unreadable version counts as the running one.
test.each([
  // written by, running, on-screen work dropped, caches cleared by so many migrations
  ['4.1.7', '5.0.3', true, 2],
  ['4.2.0-staging.1', '5.0.0-dev.2', true, 1],
  ['5.0.1', '5.0.4', false, 0],
  ['5.1.0', '5.0.0', true, 0],
  ['unreadable', '5.0.0', false, 0],
])('stored by %s, started in %s', (from, running, isDropped, cleared) => {
  const state = migrated(from, running);
  expect(state.location === undefined).toBe(isDropped);
  expect(clearedCaches()).toHaveLength(cleared);
  expect(state.global).toMatchObject({ isStoreLoaded: false, isProductCreate: true });
  expect(state.user).toEqual({ user: { customerId: 42 } });
});

test('a first start has nothing to migrate', () => {
  // No `global` is made up where none was stored.
  expect(migrateOnRestore({}, '5.0.0')).toEqual({});
});
