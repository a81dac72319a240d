import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { ProductType } from '../../products/ProductType';
import { cartAddPublicDesign } from '../../services/cart/cartAdd';
import { cartGet } from '../../services/cart/cartGet';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { loadAppLandingProductPage, setAppLanding } from '../../services/catalogue/appLanding';
import { getPrices } from '../../services/catalogue/cataloguePrices';
import { getCategoryData } from '../../services/catalogue/categoryData';
import { refreshContentfulCreate } from '../../services/catalogue/contentfulCreate';
import { sameId } from '../../services/catalogue/sameId';
import { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
import { beginPhotobook } from '../../services/design/opening/photoSelection';
import { loadDraftToState } from '../../services/design/saving/drafts';
import { getReferenceAppLanding } from '../../services/links/createTabItems';
import { getLayflat, getPhotobookPaperFormats } from '../../services/paperFormats/getPaperFormat';
import { initPhotos } from '../../services/photobook/bookPhotoThunks';
import { startPhotoLocationQueue } from '../../services/photobook/photoLocationQueue';
import { fetchProductUpsell } from '../../services/upsell/fetchProductUpsell';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { draftStateSelector, save } from '../../state/draft';
import { paperFormatsSelector } from '../../state/paperFormats';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { openTemplate } from '../openTemplate';
import { makeBook } from './makeBook';
import { openManyPhotos } from './openManyPhotos';

type Params = Record<string, unknown>;
type Preparation = (value: string, params: Params) => AppThunk<Promise<object | undefined>>;

function found<T>(record: T, what: string) {
  if (!record) throw new Error(`There is no ${what}`);
  return record as NonNullable<T>;
}

/**
 * What the screens on the way here would have done and handed on, by the word that asks for it in
 * the address. The answer joins the screen's parameters.
 */
const preparations: Record<string, Preparation> = {
  /** The open design: a template, or by its number one that the customer saved. */
  design:
    (id, { filled, productTypeId }) =>
    async (dispatch) => {
      if (Number(id)) {
        const design = { customerDesignId: Number(id), productTypeId: productTypeId as number };
        await dispatch(loadCustomerDesign({ ...design, reorder: false }));
      } else await dispatch(openTemplate(id, !!filled));
      return undefined;
    },

  /** A shirt full of photos, for measurements. */
  photoCount: (count) => async (dispatch) => {
    dispatch(openManyPhotos(Number(count)));
    return { editedDesignType: ProductType.Apparel };
  },

  /** The design that was changed last on this phone, as it was left. */
  draft: () => async (dispatch, getState) => {
    const drafts = Object.entries(draftStateSelector(getState()));
    const [latest] = drafts.sort(([, a], [, b]) => (b?.ts ?? 0) - (a?.ts ?? 0));
    dispatch(loadDraftToState(found(latest?.[0], 'draft')));
    return undefined;
  },

  /** The open design, so many times begun on this phone. */
  drafts: (count) => async (dispatch, getState) => {
    const { designStructure: open } = getState();
    for (let number = 1; number <= Number(count); number++) {
      const designStructure = { ...open, draftId: `draft-${number}`, lastModified: Date.now() };
      dispatch(save({ draft: { ts: Date.now(), designStructure } }));
    }
    return undefined;
  },

  /** A template with its colours, formats and prices, as the lists of `categoryId` hand it on. */
  family:
    (designId, { categoryId }) =>
    async () => {
      const { families } = await getCategoryData(categoryId as number, SORT_BY_RELEVANCE);
      const isWanted = (id: unknown) => sameId(id, designId);
      const designs = found(
        families.find((family) =>
          family.some((design) => isWanted(design.designIdEncrypted) || isWanted(design.designId)),
        ),
        `design ${designId} in category ${categoryId}`,
      );
      return { designId, designs, prices: await getPrices([designs], categoryId as number) };
    },

  /** What was chosen on home, such as "Cards"; the page of a product needs one like "Wallpaper". */
  tile: (name) => async (dispatch, getState) => {
    const landing = found(getReferenceAppLanding(name, getState()), `tile ${name}`);
    dispatch(setAppLanding(landing));
    const hasProduct = landing.productItems?.[0]?.appReference;
    return {
      productName: landing.name,
      productType: landing.name,
      ...(hasProduct && (await dispatch(loadAppLandingProductPage(landing)))),
    };
  },

  /** What the shop offers in place of a variant, such as "wallpaper_300x250". */
  offerFor:
    (productUid, { categoryId }) =>
    async (_, getState) => {
      const currency = cartCurrencySelector(getState());
      const upsellData = await fetchProductUpsell({
        categoryId: categoryId as number,
        productUid,
        currency,
      });
      return { upsellData };
    },

  /** A photo book of this product type: still without photos, or made of `photos`. */
  book:
    (productTypeId, { photos, photosPerPage }) =>
    async (dispatch, getState) => {
      await Promise.all([getPhotobookPaperFormats(), getLayflat()]);
      const format = paperFormatsSelector(getState()).find((each) =>
        sameId(each.productTypeId, productTypeId),
      );
      const params = dispatch(beginPhotobook(found(format, `book of type ${productTypeId}`)));
      if (photos) await dispatch(makeBook(Number(photos), Number(photosPerPage ?? 1)));
      return params;
    },

  /** The photos of the open design, to choose from. */
  choosing: () => async (dispatch) => {
    dispatch(initPhotos());
    return undefined;
  },

  /** The photos of the open design, as if all showed one moment: the first stands for them. */
  moment: () => async (dispatch, getState) => {
    const { photos } = getState().designStructure;
    dispatch(storagePhotoSelection.setData({ unusedPhotos: photos }));
    const [face, ...similarPhotos] = photos;
    return { photo: { ...face, similarPhotos }, photos: [], sections: [] };
  },

  /** The basket holds this design as the shop made it, unless something lies there already. */
  basket: (encPublicDesignId) => async (dispatch) => {
    const { carts = [] } = await dispatch(cartGet());
    if (!carts.some(({ items }) => items.length > 0)) {
      await dispatch(
        cartAddPublicDesign({ encPublicDesignId, categoryId: 2941, quantity: 1, withIds: true }),
      );
    }
    return undefined;
  },

  /** The basket has an address, a way to be sent and a card, as its button to the checkout sees to. */
  checkout: () => async (dispatch) => {
    await dispatch(cartSetupShippingAddressAndPaymentMethod());
    return undefined;
  },

  /** The open book names the places of its photos, as when an order is reviewed. */
  places: () => async (dispatch) => {
    await dispatch(startPhotoLocationQueue());
    return undefined;
  },
};

/** What is JSON counts as such, and a text that looks like it stands in quotes. */
function readValue(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Does what the query asks for, and resolves with the parameters that the screen is opened with. */
export const prepareScreen =
  (query: string): AppThunk<Promise<Params>> =>
  async (dispatch) => {
    const words = Object.fromEntries(new URLSearchParams(query));
    const params: Params = {};
    for (const [name, text] of Object.entries(words)) {
      if (!preparations[name]) params[name] = readValue(text);
    }
    // Whoever comes from home has met its tiles.
    await dispatch(refreshContentfulCreate());
    for (const [name, text] of Object.entries(words)) {
      const prepare = preparations[name];
      if (prepare) Object.assign(params, await dispatch(prepare(text, params)));
    }
    return params;
  };
