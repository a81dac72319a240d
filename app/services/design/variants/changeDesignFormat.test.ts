/*
 * Runs `changeDesignFormat` in a real store against a shop in memory, for canvas, poster and mug.
 * The tests open an editor, put a photo in, and then change the format several times in a row, so
 * each change starts from the result of the one before. They check that photos still cover their
 * frames and that added pictures and texts keep their own kind.
 */
import { topics } from '../../../../shop/topics';
import { addImageWithFrameToPage } from '../../../design/structure/pages/addImageWithFrameToPage';
import { updatePageFrameImage } from '../../../design/structure/pages/pageUpdates';
import { getImageFrames } from '../../../design/structure/record/frames';
import { NavigationService } from '../../../navigation/NavigationService';
import { PaperFormatProductType } from '../../../products/paperFormats';
import { setPage } from '../../../state/designStructure';
import { getPaperFormat } from '../../paperFormats/getPaperFormat';
import { fetchProductTypes } from '../../products/fetchProductTypes';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { addTextFrame } from '../addTextFrame';
import { openCanvasEditor, openMugEditor, openPosterEditor } from '../opening/openLaidOutEditor';
import { replacePhoto } from '../photoThunks';
import { changeDesignFormat } from './changeDesignFormat';

const photo = { image: { uri: 'http://localhost/lake.jpg', width: 4000, height: 3000 } };

/**
 * Logs in and loads the product types before an editor is opened; navigation is replaced, as no
 * screens exist here. `design` and `page` are functions because the state is replaced with each
 * change, and a value read once would be outdated.
 */
async function openPhone() {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  const { store } = phone;
  await store.dispatch(fetchProductTypes());
  const design = () => store.getState().designStructure;
  return { store, design, page: () => design().pages[0]! };
}

afterEach(() => jest.restoreAllMocks());

test.each([
  // Portrait in another size, then landscape.
  ['canvas', 2104, [2105, 2108], PaperFormatProductType.CANVAS],
  ['poster', 2204, [2205, 2208], PaperFormatProductType.CUSTOM_POSTER],
  ['mug', 2501, [2503, 2502], PaperFormatProductType.MUGS],
] as const)(
  'a %s in another format keeps its photo and its number',
  async (kind, from, to, family) => {
    const { store, design, page } = await openPhone();
    const start = { productId: from };
    if (kind === 'canvas') await store.dispatch(openCanvasEditor(start));
    else if (kind === 'mug') await store.dispatch(openMugEditor({ ...start, productTypeId: 91 }));
    else await store.dispatch(openPosterEditor({ ...start, productTypeId: 54 }));
    store.dispatch(replacePhoto(0, 0, photo));
    // Moves the photo to the left edge of its frame, so that the changes start from a placement
    // the customer made.
    store.dispatch(
      setPage(
        0,
        updatePageFrameImage(page(), 0, {
          position: { ...page().frameImageMap[0]!.position!, left: 0 },
        }),
      ),
    );

    for (const productId of to) {
      // The new page is in the store as soon as the dispatch returns, so the checks can follow
      // directly; just the frames on offer are fetched afterwards.
      store.dispatch(changeDesignFormat((await getPaperFormat(productId, family))!));
      const [frame] = getImageFrames(page());
      const [placement] = page().frameImageMap;
      expect(page().images[placement!.imageIdx!]?.uri).toBe(photo.image.uri);
      // Nothing of the frame stays white.
      const { left, width, top, height } = placement!.position!;
      // The photo may start at or before the frame's edge and has to reach its far side. A photo
      // at left -20 with width 130 covers a frame of width 100: -20 is below 0.01, and 110 is
      // above 99.99. The 0.01 allows for rounding.
      expect(Math.max(left, top)).toBeLessThan(0.01);
      expect(left + width).toBeGreaterThan(frame!.width - 0.01);
      expect(top + height).toBeGreaterThan(frame!.height - 0.01);
      expect(design()).toMatchObject({
        productId,
        quantity: 1,
        format: { formatObject: { product_id: productId } },
      });
    }
  },
);

test('clip-arts and added texts take no places of photos in another format', async () => {
  const { store, page } = await openPhone();
  await store.dispatch(openMugEditor({ productId: 2501, productTypeId: 91 }));
  store.dispatch(replacePhoto(0, 0, photo));
  const heart = { type: 'addon', image: { uri: 'heart.png', width: 100, height: 100 } } as const;
  store.dispatch(
    setPage(0, addImageWithFrameToPage(page(), heart, { x: 50, y: 50, size: 20, type: 'addon' })),
  );
  store.dispatch(addTextFrame(0));
  // Goes back and forth and ends at the first format, so that a frame gained or lost on the way
  // would add up and show.
  for (const productId of [2502, 2503, 2502, 2501]) {
    const format = await getPaperFormat(productId, PaperFormatProductType.MUGS);
    store.dispatch(changeDesignFormat(format!));
    // The order counts, too: the photo's frame stays first and the clip-art doesn't turn into a
    // place for photos.
    expect(getImageFrames(page()).map(({ type }) => type)).toEqual(['image', 'addon']);
    expect(page().frameTextMap).toHaveLength(1);
  }
});
