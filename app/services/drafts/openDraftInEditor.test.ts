/*
 * Opens drafts kept in the store and checks where they lead and what they load. The first test
 * goes through the product families and compares the single navigation call and the state with the
 * draft. The second opens two drafts of one calendar and follows which events end up checked.
 * Requests are answered by a shop in memory, and navigation is only recorded.
 */
import { waitFor } from '@testing-library/react';
import { topics } from '../../../shop/topics';
import { getIdsOnPage } from '../../design/calendarEvents/eventLists';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { NavigationService } from '../../navigation/NavigationService';
import { ProductType } from '../../products/ProductType';
import * as designStructure from '../../state/designStructure';
import { save } from '../../state/draft';
import { loadPublicDesign } from '../design/loading/loadPublicDesign';
import { fetchProductTypes } from '../products/fetchProductTypes';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopInMemory } from '../testing/openShopInMemory';
import { openDraftInEditor } from './openDraftInEditor';

function openPhone() {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
  return { ...phone, navigate };
}

afterEach(() => jest.restoreAllMocks());

const { Card, Canva, Poster, Mug, Layflat, Flipbook, PhoneCases, WallPaper } = ProductType;

// Each row gives the product type, the category, the route and the family. For the birth poster
// the category 1423 decides, although its type 4 would lead elsewhere.
test.each<[string, number, number, string, ProductType]>([
  ['a photo book', 79, 801, 'ViewPhotobook', Flipbook],
  ['a layflat book', 106, 801, 'ViewPhotobook', Layflat],
  ['a wall calendar', 52, 312, 'Editor', ProductType.Calendar],
  ['a family planner, for the shop a calendar', 85, 607, 'Editor', ProductType.Calendar],
  ['a canvas', 88, 805, 'Editor', Canva],
  ['a canvas in variants', 130, 805, 'Editor', Canva],
  ['a mug', 92, 806, 'Editor', Mug],
  ['a mug in variants', 127, 806, 'Editor', Mug],
  ['a birth poster, whatever its type', 4, 1423, 'Editor', ProductType.BirthPoster],
  ['a notebook', 98, 1601, 'Editor', ProductType.Notebook],
  ['a colouring book', 102, 1701, 'Editor', ProductType.Book],
  ['a poster', 54, 318, 'Editor', Poster],
  ['a poster in variants', 136, 318, 'Editor', Poster],
  ['an acrylic print', 104, 1523, 'Editor', ProductType.AcrylicPrints],
  ['a print on wood', 138, 1526, 'Editor', ProductType.Wood],
  ['a shirt', 108, 1529, 'Editor', ProductType.Apparel],
  ['a phone case', 178, 1528, 'Editor', PhoneCases],
  ['a wallpaper', 177, 1527, 'Editor', WallPaper],
  ['a card', 27, 623, 'Editor', Card],
])('%s opens in its own editor', async (...testCase) => {
  const [, productTypeId, categoryId, route, editedDesignType] = testCase;
  const { store, navigate } = openPhone();
  await store.dispatch(fetchProductTypes());
  const design = { draftId: 'draft-1', productTypeId, categoryId, title: 'Us', internalUid: 'u1' };
  store.dispatch(save({ draft: { ts: 1, designStructure: { ...design, pages: [] } } }));
  // Another design is open beforehand, with an id that the draft lacks. If loading merged the
  // draft into it, the 7 would still be there below.
  store.dispatch(designStructure.setData({ draftId: 'draft-2', customerDesignId: 7 }));
  await store.dispatch(openDraftInEditor('draft-1'));
  // Compares the whole list of calls, so a second navigation or a further parameter would fail.
  expect(navigate.mock.calls).toEqual([
    [route, { categoryId, editedDesignType, skipGetStarted: true }],
  ]);
  expect(store.getState().designStructure).toMatchObject(design);
  expect(store.getState().designStructure.customerDesignId).toBeUndefined();
  expect(store.getState().appLanding?.internalUid).toBe('u1');
});

test('a calendar finds the events that it shows checked, and no others', async () => {
  const { store } = openPhone();
  await store.dispatch(
    loadPublicDesign({ encPublicDesignId: 'calendar-leaves-portrait-sage', categoryId: 312 }),
  );
  const { designStructure: design } = store.getState();
  // Unchecked events give an empty array, which `flatMap` drops, so only the ids of checked ones
  // remain.
  const checked = () =>
    store.getState().calendarEvents.defaultEvents.flatMap(({ id, checked }) => (checked ? id : []));
  const [page, ...pages] = design.pages;
  const draft = (draftId: string, shown: PageRecord[]) =>
    save({ draft: { ts: 1, designStructure: { ...design, draftId, pages: shown } } });
  store.dispatch(draft('draft-1', design.pages));
  // Only the first page keeps its layout, so this draft shows no events, though it is otherwise
  // the same calendar.
  store.dispatch(draft('draft-2', [page!, ...pages.map((each) => ({ ...each, layout: null }))]));
  await store.dispatch(openDraftInEditor('draft-2'));
  expect(checked()).toEqual([]);
  await store.dispatch(openDraftInEditor('draft-1'));
  // The opening doesn't wait for the calendar's offers, so the events may be checked only after
  // its promise has resolved.
  await waitFor(() => expect(checked()).toEqual(getIdsOnPage(design.pages)));
  // Two empty lists would be equal as well; this makes sure that there were events to find.
  expect(checked().length).toBeGreaterThan(0);
  expect(store.getState().calendarBackgrounds.list.length).toBeGreaterThan(0);
});
