/*
 * Changes the variant of an open design and checks what is carried over: photos, frames, sizes and
 * bound products. The editor is opened for real, on a store whose requests are answered by the
 * shop in memory, so the product numbers used here have to exist in the shop's own data. `open`
 * gives each test its store along with functions that read the current state.
 */
import { topics } from '../../../../shop/topics';
import { addImageWithFrameToPage } from '../../../design/structure/pages/addImageWithFrameToPage';
import { getImageFrames } from '../../../design/structure/record/frames';
import { NavigationService } from '../../../navigation/NavigationService';
import * as alert from '../../../platform/alert';
import { productItemSelector } from '../../../state/appLandingSelectors';
import { setPage } from '../../../state/designStructure';
import { setAbstractProduct } from '../../catalogue/appLanding';
import { abstractProductGet } from '../../products/abstractProductGet';
import { fetchProductTypes } from '../../products/fetchProductTypes';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { openEditorFromDesign } from '../opening/openEditorFromDesign';
import { replacePhoto } from '../photoThunks';
import { changeAbstractProductFormat } from './changeAbstractProductFormat';

const photo = (name: string, width = 4000, height = 3000) => ({
  image: { uri: `http://localhost/${name}.jpg`, width, height },
});

/** A product's variant in the editor, with what the shop refuses. */
async function open(productId: number, options = {}) {
  // Parts of addresses. A request whose address contains one is answered with an error, and a test
  // may add parts after the editor is open.
  const refused = new Set<string>();
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) =>
    [...refused].some((part) => url.includes(part))
      ? { error: { code: 'NO', message: 'Not today' } }
      : shop.answer(method, url, body),
  );
  phone.login({ customerId: 1, roleId: 1 });
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  const { store } = phone;
  await store.dispatch(fetchProductTypes());
  const { abstractProduct } = await abstractProductGet(productId);
  const { internalUid } = abstractProduct.products.find((each) => each.productId === productId)!;
  store.dispatch(setAbstractProduct(abstractProduct));
  await store.dispatch(
    openEditorFromDesign({
      internalUid,
      productId,
      abstractProduct,
      additionalDesignStructureOptions: options,
    }),
  );
  // Functions and not values, because the store replaces the design with each change and a kept
  // object would be out of date.
  const design = () => store.getState().designStructure;
  const page = () => design().pages[0]!;
  return {
    store,
    refused,
    design,
    page,
    variants: abstractProduct.products,
    chosen: () => productItemSelector(store.getState())?.internalUid,
    // Rounded, so that tiny differences in the arithmetic don't fail a comparison.
    boxes: () =>
      getImageFrames(page()).map(({ left, top, width, height }) =>
        [left, top, width, height].map(Math.round),
      ),
    uris: () => page().frameImageMap.map(({ imageIdx }) => page().images[imageIdx!]?.uri),
    change: (next: number, size?: { width: number; height: number }) =>
      store.dispatch(
        changeAbstractProductFormat({
          variant: abstractProduct.products.find((each) => each.productId === next),
          size,
        }),
      ),
  };
}

// Gives `NavigationService.navigate` and the alert back their real code, so that spies don't pass
// from one test to the next.
afterEach(() => jest.restoreAllMocks());

test('a photo poster in another size has the frames of a new one, the photo, and its frame', async () => {
  // The bound product has to change along with the poster, here from 3026 to 3024.
  const { store, design, boxes, uris, change } = await open(2226, { posterBindingProductId: 3026 });
  store.dispatch(replacePhoto(0, 0, photo('lake')));
  expect(await change(2224)).toBe(true);
  expect(uris()).toEqual(['http://localhost/lake.jpg']);
  expect(design()).toMatchObject({
    productId: 2224,
    productUid: 'poster_wallart_30x40',
    posterBindingProductId: 3024,
  });
  // Read before the second `open`, to be compared with a design that was started in the new size
  // and never changed.
  const moved = boxes();
  const fresh = await open(2224);
  expect(moved).toEqual(fresh.boxes());
});

test('a mug keeps its photos and clip-arts on the side that is printed', async () => {
  // Right, left, all around.
  const { store, page, uris, boxes, change } = await open(2581);
  // Builds on the current page each time, so the second picture is added to the first and doesn't
  // replace it.
  const put = (name: string, x: number, type: 'image' | 'addon') =>
    store.dispatch(
      setPage(
        0,
        addImageWithFrameToPage(
          page(),
          { ...photo(name), ...(type === 'addon' && { type }) },
          { x, y: 45, size: 40, type },
        ),
      ),
    );
  put('cat', 130, 'image');
  put('heart', 170, 'addon');
  const before = boxes();
  expect(await change(2582)).toBe(true);
  expect(uris()).toEqual(['http://localhost/cat.jpg', 'http://localhost/heart.jpg']);
  // Everything moves left by the same 102: a left edge at 130 would be at 28 afterwards. The
  // distance between the two pictures stays.
  expect(boxes().map(([left]) => left)).toEqual(before.map(([left]) => left! - 102));
  // The way back has to restore the old places exactly, or switching to and fro would make
  // pictures wander.
  expect(await change(2581)).toBe(true);
  expect(boxes()).toEqual(before);
});

test('a wallpaper is made for the customer’s wall, in another material, too', async () => {
  const { store, design, boxes, change } = await open(2481);
  store.dispatch(replacePhoto(0, 0, photo('lake')));
  // The variant is the same and only the size differs, which must still count as a change.
  expect(await change(2481, { width: 4000, height: 2000 })).toBe(true);
  expect(design().dimensions).toMatchObject({ width: 4000, height: 2000, max_width: 8000 });
  const sized = boxes();
  // The last two numbers of a box are width and height: the photo's frame covers the whole wall.
  expect(sized[0]!.slice(2)).toEqual([4000, 2000]);
  // No size is passed here, so the customer's own has to come from the design.
  expect(await change(2482)).toBe(true);
  expect(design()).toMatchObject({ productId: 2482, dimensions: { width: 4000, height: 2000 } });
  expect(boxes()).toEqual(sized);
});

test('a refused change leaves the design and the chosen variant, and the customer is told', async () => {
  const told = jest.spyOn(alert, 'BMAlert').mockImplementation(() => {});
  const { refused, design, chosen, change } = await open(2226);
  const before = design();
  // Added only now, so that opening the editor isn't refused as well.
  refused.add('get-by-product-uid');
  // Not awaited yet: the new variant must show as chosen at once, before the shop has answered,
  // and go back to 50x70 after the refusal.
  const changing = change(2223);
  expect(chosen()).toBe('poster_wallart_20x30');
  expect(await changing).toBe(false);
  expect(told).toHaveBeenCalledWith('Not today');
  expect(chosen()).toBe('poster_wallart_50x70');
  // The same object, so the design was not even rewritten with equal values.
  expect(design()).toBe(before);
});

test('of several picks the last one counts', async () => {
  const { design, change } = await open(2226);
  // Both changes start before either has an answer. The earlier one resolves with false although
  // nothing refused it, and must not touch the design.
  expect(await Promise.all([change(2224), change(2225)])).toEqual([false, true]);
  expect(design().productId).toBe(2225);
});
