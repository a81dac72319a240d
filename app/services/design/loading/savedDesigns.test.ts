import { DESIGNS } from '../../../../shop/catalogue/designs/designs';
import { topics } from '../../../../shop/topics';
import {
  isCanvasTypeId,
  isMugTypeId,
  isPhotobookTypeId,
  isSpreadDesignTypeId,
} from '../../../products/productTypePredicates';
import { setTextFieldContent } from '../../../state/designStructure';
import { clear } from '../../../state/draft';
import { fetchProductTypes } from '../../products/fetchProductTypes';
import { openFakeShop } from '../../testing/openFakeShop';
import { openCanvasEditor, openMugEditor } from '../opening/openLaidOutEditor';
import { sendDesignToBackend } from '../saving/sendDesignToBackend';
import { openShopInMemory } from '../saving/testing/openShopInMemory';
import { loadCustomerDesign } from './loadCustomerDesign';
import { loadPublicDesign } from './loadPublicDesign';

function openShop() {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  const { store } = phone;
  return {
    store,
    design: () => store.getState().designStructure,
    save: () => store.dispatch(sendDesignToBackend(store.getState().designStructure)),
    /** Frames without a name get a new one at each save. */
    kept() {
      const row = shop.db.prepare('SELECT structure FROM customerDesigns').get()!;
      const text = String(row.structure);
      const names = [...new Set(text.match(/(?:image|text)_frame_\d+/g))];
      const named = names.reduce((all, name, at) => all.replaceAll(name, `frame ${at}`), text);
      return JSON.parse(named.replaceAll('"type":"mug"', '"type":null'));
    },
  };
}

afterEach(() => jest.restoreAllMocks());

const kinds = DESIGNS.filter(
  ({ product: { productTypeId: type }, folded }, index, all) =>
    !isSpreadDesignTypeId(type) &&
    index ===
      all.findIndex((other) => other.product.productTypeId === type && other.folded === folded),
);

test.each(kinds.map((design) => [design.id, design] as const))(
  '%s stays what it is when it is saved and opened again',
  async (id, { product: { productTypeId, productId } }) => {
    const { store, design, save, kept } = openShop();
    await store.dispatch(fetchProductTypes());
    if (isMugTypeId(productTypeId))
      await store.dispatch(openMugEditor({ productId, productTypeId }));
    else if (isCanvasTypeId(productTypeId)) await store.dispatch(openCanvasEditor({ productId }));
    else
      await store.dispatch(
        loadPublicDesign({ encPublicDesignId: id, categoryId: 620, quantity: 1 }),
      );
    expect(design().pages.length).toBeGreaterThan(0);
    store.dispatch(setTextFieldContent(0, 0, 'Us two'));

    const { customerDesignId } = (await save())!;
    const texts = () => design().pages.map((page) => page.frameTextMap.map((text) => text.content));
    const written = texts();
    const made = kept();
    store.dispatch(clear());
    await store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, quantity: 1, productTypeId }),
    );
    expect(texts()).toEqual(written);
    expect(design()).toMatchObject({ customerDesignId, productTypeId, encPublicDesignId: id });

    await save();
    const first = kept();
    // Only the captions of a book's sample photos are added.
    if (!isPhotobookTypeId(productTypeId)) expect(first).toEqual(made);
    await store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, quantity: 1, productTypeId }),
    );
    await save();
    expect(kept()).toEqual(first);
  },
);
