/*
 * Runs refreshExamples against a shop held in memory, first on a template just loaded, then on the
 * same pages with each text marked as its own example. Both runs must end with the same names.
 */
import { topics } from '../../../shop/topics';
import { getTextFrames } from '../../design/structure/record/frames';
import { setPages } from '../../state/designStructure';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopInMemory } from '../testing/openShopInMemory';
import { loadPublicDesign } from './loading/loadPublicDesign';
import { refreshExamples } from './refreshExamples';

test('of the words with which a template comes, only names and dates are examples', async () => {
  const shop = openShopInMemory(topics);
  const { store } = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  const { dispatch, getState } = store;
  await dispatch(loadPublicDesign({ encPublicDesignId: 'wedding-arch-portrait-sage' }));
  const pages = () => getState().designStructure.pages;
  // A text's index among the page's text frames is also its index in frameTextMap, which is how a
  // name finds its example.
  const examples = () =>
    pages().flatMap((page) =>
      getTextFrames(page).flatMap(({ name }, index) =>
        page.frameTextMap[index]!.defaultContent ? name : [],
      ),
    );
  const offered = examples();
  await dispatch(refreshExamples());
  expect(examples()).toEqual(offered);

  // As they were saved until January 2027.
  const marked = pages().map((page) => ({
    ...page,
    frameTextMap: page.frameTextMap.map((text) => ({ ...text, defaultContent: text.content })),
  }));
  dispatch(setPages(marked));
  expect(examples()).toContain('message');
  // Read after setPages, so that the comparison at the end covers the refresh alone: it must not
  // count as an edit.
  const { lastModified } = getState().designStructure;
  await dispatch(refreshExamples());
  expect(examples()).toEqual(offered);
  expect(getState().designStructure.lastModified).toBe(lastModified);
});
