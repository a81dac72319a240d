/*
 * Checks how the drafts on the phone and the shop's list become one list of items. The table calls
 * `buildDraftItems` directly with a fixed time, and compares type, design id and draft id in
 * order. The tests after it send actions through the root reducer and read the selectors instead,
 * since they depend on what lies between two calls: which item objects survive a change, whether
 * the shop's list is complete, and which list a status reads from.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { DesignFormat } from '../design/structure/record/DesignStructure';
import { DAY } from '../helpers/timeUnits';
import { DesignListType } from '../products/DesignListType';
import { ProductType } from '../products/ProductType';
import { cartSetData } from './cart';
import * as draft from './draft';
import {
  buildDraftItems,
  DraftItemType,
  type DraftListDesign,
  DraftStatusFilter,
  draftItemsSelector,
  filteredDraftItemsSelector,
} from './draftItems';
import { renewFirstPage, setItems } from './library';
import { rootReducer } from './rootReducer';
import type { RootState } from './types';

/**
 * The least of a store: each dispatch replaces the enclosed state with the reducer's result, so
 * `getState` has to be called again after a dispatch to see it.
 */
function openState() {
  let state = rootReducer(undefined, { type: '' }) as RootState;
  return {
    getState: () => state,
    dispatch: (action: UnknownAction) => {
      state = rootReducer(state, action) as RootState;
    },
  };
}

const { LOCAL, REMOTE } = DraftItemType;
/**
 * Passed as `now` in the table, so that ages around the limit of 30 days don't depend on the
 * clock. It is a multiple of 1000 and survives the way to seconds and back unchanged.
 */
const NOW = 1_700_000_000_000;
const MUG = 91;

type Design = draft.DraftRecord['designStructure'];

/**
 * The key equals the `draftId` inside, as it would after `draft.save`. `ts` goes to the record,
 * all else to its design.
 */
const drafts = (...designs: (Partial<Design> & { ts?: number })[]) =>
  Object.fromEntries(
    designs.map(({ ts = NOW, ...design }, index) => [
      `draft-${index + 1}`,
      { ts, designStructure: { draftId: `draft-${index + 1}`, productTypeId: MUG, ...design } },
    ]),
  );
const saved = (customerDesignId: number, more: Partial<DraftListDesign> = {}) => ({
  customerDesignId,
  productTypeId: MUG,
  updatedAt: NOW / 1000,
  ...more,
});
const daysAgo = (days: number) => (NOW - days * DAY) / 1000;
/**
 * Equal stamps stand for a design unchanged since its save. A case that needs a later change must
 * set `lastModified` after spreading this, or the 1 would win.
 */
const SAVED = { lastModified: 1, lastSavedToBackendAtLocal: 1 };
const cartWith = (customerDesignId: number) =>
  ({ carts: [{ orderId: 1, items: [{ customerDesignId }] }] }) as never;

type Listed = [type: DraftItemType, customerDesignId: unknown, localDraftId: unknown];

// Each case gives the phone's drafts, the shop's list, the expected items and perhaps a design in
// the basket. In "the newest first", draft-2 has no other time than its `ts`, NOW + 1000, and
// leads; the shop's design follows at NOW; draft-1 comes last, as its `lastModified` of NOW - 1
// counts before its later `ts`.
test.each<[string, draft.DraftState, DraftListDesign[], Listed[], number?]>([
  ['never saved, a year old', drafts({ ts: NOW - 365 * DAY }), [], [[LOCAL, undefined, 'draft-1']]],
  [
    'missing in the shop, for long',
    drafts({ customerDesignId: 42, lastSavedToBackendAt: daysAgo(31), ...SAVED }),
    [],
    [],
  ],
  [
    'missing in the shop for long, and changed here since',
    drafts({ customerDesignId: 42, lastSavedToBackendAt: daysAgo(31), ...SAVED, lastModified: 9 }),
    [],
    [[LOCAL, 42, 'draft-1']],
  ],
  [
    'missing in the shop',
    drafts({ customerDesignId: 42, lastSavedToBackendAt: daysAgo(29) }),
    [],
    [[LOCAL, 42, 'draft-1']],
  ],
  [
    'on both sides, newer on the phone',
    drafts({ customerDesignId: 42, ts: NOW + DAY }),
    [saved(42)],
    [[REMOTE, 42, 'draft-1']],
  ],
  [
    'saved in the same second, one of them opened here',
    drafts({ customerDesignId: 42, lastSavedToBackendAt: NOW / 1000 }),
    [saved(43), saved(42)],
    [
      [REMOTE, 43, undefined],
      [REMOTE, 42, 'draft-1'],
    ],
  ],
  [
    'two drafts of one design',
    drafts({ customerDesignId: 42, ts: NOW - 2 }, { customerDesignId: 42, ts: NOW - 1 }),
    [],
    [[LOCAL, 42, 'draft-2']],
  ],
  [
    'in the basket',
    drafts({ customerDesignId: 42 }),
    [saved(42), saved(43)],
    [[REMOTE, 43, undefined]],
    42,
  ],
  [
    'never editable, or lost',
    {
      ...drafts({ format: { formatObject: { product_type_id: 101 } } as DesignFormat }),
      'draft-9': null,
    },
    [saved(42, { productTypeId: 101 })],
    [],
  ],
  [
    'the newest first; opening is no change',
    drafts({ ts: NOW + DAY, lastModified: NOW - 1 }, { ts: NOW + 1000 }),
    [saved(42)],
    [
      [LOCAL, undefined, 'draft-2'],
      [REMOTE, 42, undefined],
      [LOCAL, undefined, 'draft-1'],
    ],
  ],
  [
    'a draft without an id can be opened and deleted, too',
    { default: { ts: NOW, designStructure: { productTypeId: MUG } } },
    [],
    [[LOCAL, undefined, 'default']],
  ],
])('%s', (_name, local, remote, expected, inCart = 0) => {
  // The list counts as complete here, so the 30 days apply. Without a fifth column the basket
  // holds design 0, which hides nothing.
  const items = buildDraftItems(remote, local, cartWith(inCart), true, NOW);
  expect(items.map((item) => [item.type, item.customerDesignId, item.localDraftId])).toEqual(
    expected,
  );
});

test('an edit makes a new item of the edited design alone, and none of a basket that changes', () => {
  const store = openState();
  const select = () => draftItemsSelector(DesignListType.DRAFTS)(store.getState());
  for (const record of Object.values(drafts({}, { customerDesignId: 42 }))) {
    store.dispatch(draft.save({ draft: record! }));
  }
  store.dispatch(setItems({ items: [saved(42), saved(43)], filter: DesignListType.DRAFTS }));
  const before = select();
  expect(before).toHaveLength(3);
  store.dispatch(cartSetData({ isFetching: true }));
  store.dispatch(
    draft.save({
      draft: {
        designStructure: {
          draftId: 'draft-2',
          productTypeId: MUG,
          customerDesignId: 42,
          title: 'Us',
        },
      },
    }),
  );
  // Design 42 is shown from the shop's record, which the edit of its draft didn't touch. All three
  // items are therefore the same objects, and the selector hands out its earlier array.
  expect(select()).toBe(before);
  store.dispatch(
    draft.save({
      draft: { designStructure: { draftId: 'draft-1', productTypeId: MUG, title: 'Us' } },
    }),
  );
  // The save replaced the record of draft-1, and items are remembered by record, so this one alone
  // is made anew.
  expect(select().filter((item) => !before.includes(item))).toMatchObject([
    { localDraftId: 'draft-1' },
  ]);
});

test('an old design stays until the shop’s complete list lacks it', () => {
  const store = openState();
  const old = drafts({ customerDesignId: 42, lastSavedToBackendAt: daysAgo(31), ...SAVED });
  store.dispatch(draft.save({ draft: old['draft-1']! }));
  const kind = DesignListType.DRAFTS;
  const count = () => draftItemsSelector(kind)(store.getState()).length;
  // While more pages may follow, the limit is 0 and no draft is old enough to be hidden.
  expect(count()).toBe(1);
  // Now the list is complete and lacks design 42. The selector uses the real clock, which is past
  // NOW, so 31 days before NOW is beyond the limit as well.
  store.dispatch(renewFirstPage({ kind, items: [], hasNext: false, keepsOlder: false }));
  expect(count()).toBe(0);
});

test('lists by status and product', () => {
  const store = openState();
  const items = [
    saved(1),
    saved(2, { customerOrderId: 7 }),
    saved(3, { customerOrderId: 8, statusName: 'payment_interrupted' }),
    saved(4, { productTypeId: 54 }),
  ];
  // Each status reads a list of its own. With the same designs in all three, the differences below
  // come from the filter alone.
  for (const filter of [DesignListType.ALL, DesignListType.DRAFTS, DesignListType.ORDERED]) {
    store.dispatch(setItems({ items, filter }));
  }
  const ids = (status: DraftStatusFilter, types: ProductType[] = []) =>
    filteredDraftItemsSelector(
      types,
      status,
    )(store.getState()).map((item) => item.customerDesignId);
  expect(ids(DraftStatusFilter.All)).toEqual([1, 2, 3, 4]);
  // Design 3 has an order whose payment was interrupted: it is neither a draft nor ordered, and
  // shows up under All only.
  expect(ids(DraftStatusFilter.Draft)).toEqual([1, 4]);
  expect(ids(DraftStatusFilter.Ordered)).toEqual([2]);
  expect(ids(DraftStatusFilter.Draft, [ProductType.Mug])).toEqual([1]);
});
