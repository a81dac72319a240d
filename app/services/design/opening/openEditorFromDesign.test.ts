/*
 * Begins designs against a shop kept in memory and checks the screens that open and the design
 * left in the store. `openPhone` logs a customer in and records calls to the navigation instead of
 * carrying them out, so `ways` reads as the path that the customer takes. Products come from the
 * same shop, which keeps the variant ids true to it.
 */
import { topics } from '../../../../shop/topics';
import { NavigationService } from '../../../navigation/NavigationService';
import { ProductType } from '../../../products/ProductType';
import { abstractProductGet } from '../../products/abstractProductGet';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { openEditorFromDesign } from './openEditorFromDesign';

const SCENE = { url: 'https://s.example/scene.jpg', left: 1, top: 2, width: 3, height: 4 };

function openPhone() {
  const shop = openShopInMemory(topics);
  // Just the scenes get a fixed answer; other requests go to the shop in memory.
  const phone = openFakeShop(async ({ url, method, body }) =>
    url.includes('editor-scenes')
      ? { data: { scenes: [{ ...SCENE, name: 'Front' }] } }
      : shop.answer(method, url, body),
  );
  phone.login({ customerId: 1, roleId: 1 });
  const ways: unknown[][] = [];
  jest.spyOn(NavigationService, 'navigate').mockImplementation((...way) => {
    ways.push(way);
  });
  jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {
    ways.push(['back']);
  });
  // A function, because the state has to be read after the design has been put there, not when the
  // phone opens.
  return { ...phone, ways, design: () => phone.store.getState().designStructure };
}

afterEach(() => jest.restoreAllMocks());

const having = expect.objectContaining;

// The last column tells whether the first page gets a background: the same poster has one with a
// frame and none without.
test.each([
  ['a poster', 2221, {}, ProductType.WallArt, false],
  ['a framed poster', 2221, { posterBindingProductId: 3001 }, ProductType.WallArt, true],
  ['a shirt', 2521, {}, ProductType.Apparel, true],
  ['an acrylic print', 2321, {}, ProductType.AcrylicPrints, false],
])('%s begins with room for photos, and in its surroundings', async (...row) => {
  const [, productId, options, editedDesignType, hasScene] = row;
  const { store, ways, design } = openPhone();
  const { abstractProduct } = await abstractProductGet(productId);
  // The editor finds the variant by this id, not by the product id, so it is looked up first.
  const { internalUid } = abstractProduct.products.find((each) => each.productId === productId)!;
  await store.dispatch(
    openEditorFromDesign({
      internalUid,
      productId,
      abstractProduct,
      additionalDesignStructureOptions: options,
    }),
  );
  expect(ways).toEqual([['Editor', having({ editedDesignType })]]);
  expect(design()).toMatchObject({ productId, internalUid, quantity: 1, ...options });
  const [page] = design().pages;
  // A frame that isn't for text is room for a photo.
  expect(page?.layout?.frames.some(({ type }) => type !== 'text')).toBe(true);
  expect(!!page?.designBackground).toBe(hasScene);
});

test('a wallpaper asks for its format first, and leaves the screen that opened it', async () => {
  const { store, ways } = openPhone();
  const { abstractProduct } = await abstractProductGet(2481);
  const { internalUid, productId } = abstractProduct.products[0]!;
  await store.dispatch(
    openEditorFromDesign({
      internalUid,
      productId,
      abstractProduct,
      choosesFormatFirst: true,
      goesBackFirst: true,
      isSelectMyPhotos: true,
    }),
  );
  expect(ways).toEqual([['back'], ['ChooseFormatsModal', having({ skipGoingBack: true })]]);
  // Closes the format screen by hand, as the mocked navigation never shows it.
  (ways[1]![1] as { onClose: () => void }).onClose();
  // The second step back belongs to `openEditor`, which runs on closing and is told to go back
  // first as well.
  expect(ways.slice(2)).toEqual([
    ['back'],
    [
      'SelectPhotoAlbum',
      having({ returnRoute: 'Editor', editedDesignType: ProductType.WallPaper }),
    ],
  ]);
});

test('a variant that the product lacks opens nothing', async () => {
  const { store, ways } = openPhone();
  const { abstractProduct } = await abstractProductGet(2481);
  const start = openEditorFromDesign({ internalUid: 'gone', productId: 1, abstractProduct });
  await expect(store.dispatch(start)).rejects.toThrow('gone');
  // The variant is checked before any navigation, so the customer stays where they were.
  expect(ways).toEqual([]);
});
