/*
 * Works out the price of the open design as a list of lines with a total, and adds a subscription
 * banner where one is offered. The product itself makes the first line, titled after the active
 * options of the pickers; after it come the frame, the printed sides of a garment and the
 * stickers. Sides and stickers are found in the designer's document, while the product and the
 * frame are priced by their ids in the state. Each line goes through one helper that also sums it,
 * so the total matches the list.
 */
import { Platform } from 'react-native';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { tr } from '../../../localisation/tr';
import { Attributes, formatAttributes } from '../../../products/Attributes';
import type { PriceRow } from '../../../products/PriceList';
import { PRINT_AREA_BACK, PRINT_AREA_FRONT } from '../../../products/productTypeIds';
import {
  isApparelTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isWallArtTypeId,
  type ProductTypeIdLike,
} from '../../../products/productTypePredicates';
import { fetchClipArtsData } from '../../../services/design/requests/clipArtRequests';
import { getPriceList, getPriceLists } from '../../../services/prices/priceLists';
import { getProductUpsellList } from '../../../services/prices/upsellLists';
import { BmPlusType } from '../../../state/bmPlus';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusIsInTheCart,
  bmPlusTypeSelector,
  isBmPlusBlockedSelector,
  isBmPlusSubscribedSelector,
} from '../../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { isApparelMugOrPhoneCase } from '../../../state/editorCapabilities';
import type { AppThunk, RootState } from '../../../state/types';
import type {
  DesignerDesignDocument,
  FormatSelector,
  PriceBanner,
  PriceLine,
  PriceReport,
} from './payloads';

/** What is added to a product, at a price of its own. */
enum PriceAddonKind {
  /**
   * Its line is titled by paper type; the other two kinds have a fixed title.
   */
  apparelFrontBack,
  posterFrame,
  sticker,
}

/** The front of a garment is told by its paper. */
const FRONT_PAPER_TYPE_ID = 244;

/**
 * For a printed side, any paper type but the front's, a missing one included, gives the title of
 * the back.
 */
function titleOf(kind: PriceAddonKind, paperTypeId: unknown) {
  if (kind === PriceAddonKind.posterFrame) return tr('common_frame');
  if (kind === PriceAddonKind.sticker) return tr('common_sticker');
  return paperTypeId === FRONT_PAPER_TYPE_ID ? tr('print_on_front') : tr('print_on_back');
}

const TYPES: readonly string[] = [Attributes.BmMugType, 'PhoneModel', Attributes.PhonecaseModel];
const SIZES: readonly string[] = [...formatAttributes, Attributes.GarmentSize];
const COLORS: readonly string[] = [Attributes.BmMugColor, Attributes.GarmentColor];

/** What the product is called, and in which format it is made, in the words of the pickers. */
function describeProduct(
  selectors: readonly FormatSelector[],
  productTypeId: ProductTypeIdLike,
  productName: string | null | undefined,
) {
  // The last matching picker decides, and in it the last active option; the order inside the list
  // of names plays no part. With no such picker or nothing active the text is empty.
  const chosen = (typeNames: readonly string[]) =>
    selectors
      .findLast(({ typeName }) => typeNames.includes(typeName))
      ?.options.findLast(({ active }) => active)?.name ?? '';
  // Not every product has all of them.
  const lines = (...texts: string[]) => texts.filter(Boolean).join('\n');
  const [type, size, color] = [chosen(TYPES), chosen(SIZES), chosen(COLORS)];
  if (isMugTypeId(productTypeId)) {
    // The trim takes away the space that stays when one half is missing; with both missing the
    // text is empty and is left out of the lines.
    const look = `${color} ${chosen([Attributes.BmMugPrintArea])}`.trim();
    return { name: type, format: lines(type, size, look) };
  }
  if (isApparelTypeId(productTypeId)) {
    const name = productName || 'Apparel';
    return { name, format: lines(name, size, color) };
  }
  if (isPhoneCaseTypeId(productTypeId)) {
    return { name: type, format: lines(type, chosen([Attributes.PhonecaseSubstrate])) };
  }
  if (isWallArtTypeId(productTypeId)) {
    // Of a name like 'Portrait / Upright' only 'Portrait' is kept. Without an orientation the
    // split gives one empty text, and the size stands in.
    const [orientation] = chosen([Attributes.Orientation]).split(' / ');
    return { name: size, format: orientation || size };
  }
  return { name: '', format: '' };
}

const mediaOf = (document: DesignerDesignDocument) =>
  document.spreads.flatMap(({ pages }) => pages.flatMap(({ groups }) => groups?.media ?? []));

/** A sticker is paid each time that it is on the product. */
async function getStickerProductIds(document: DesignerDesignDocument) {
  // Repeats stay in the list, as they are what counts the stickers. For ids 7, 7 and 9 the lookup
  // asks for 7 and 9, and if these map to 70 and 90 the result is 70, 70, 90. A sticker without a
  // product is dropped.
  const ids = mediaOf(document).flatMap(({ type, addonId }) =>
    type === 'addon' && addonId ? Number(addonId) : [],
  );
  if (ids.length === 0) return [];
  const { clipArts = [] } = await fetchClipArtsData([...new Set(ids)]);
  const productIds = new Map(clipArts.map(({ clipArtId, productId }) => [clipArtId, productId]));
  return ids.flatMap((id) => productIds.get(id) ?? []);
}

/** The sides of a garment on which something is printed, the front first. */
async function getPrintAreaProductIds(
  { spreads }: DesignerDesignDocument,
  categoryId: number | undefined,
  productId: number,
) {
  const [upsell] = await getProductUpsellList(categoryId, [productId]);
  // The index ties each side to its spread: 0 is the front, 1 the back. A side counts when the
  // first page of its spread holds at least one media element and the product has such a print
  // area.
  return [PRINT_AREA_FRONT, PRINT_AREA_BACK].flatMap((productTypeId, side) => {
    const isPrinted = spreads[side]?.pages[0]?.groups?.media?.length;
    const area = upsell?.printAreas?.find((each) => each.productTypeId === productTypeId);
    return isPrinted && area ? area.productId : [];
  });
}

function getPriceBanner(state: RootState): PriceBanner | null {
  const offer = bmPlusDescriptionsSubscriptionSelector(state);
  const isOffered =
    Platform.OS === 'ios' &&
    bmPlusTypeSelector(state) !== BmPlusType.ONE_TIME_PAYMENT &&
    !isBmPlusSubscribedSelector(state) &&
    !bmPlusIsInTheCart(state) &&
    !isBmPlusBlockedSelector(state);
  if (!isOffered || !offer?.checkoutDescription) return null;
  const price = formatCurrency(
    offer.bmPlusPrice?.discountedPrice ?? 0,
    cartCurrencySelector(state),
  );
  // A function is passed because a replacement text would have its dollar patterns, such as $&,
  // expanded; the price has to go in as it is.
  return {
    description: offer.checkoutDescription.replace('{discounted_bmplus_price}', () => price),
    actionID: 'bmplus_learn_more',
    iconAssetName: 'bmPlusIcon',
  };
}

/** What the design costs, line by line; nothing for a product without a price. */
export const getPriceReport =
  (
    document: DesignerDesignDocument,
    selectors: readonly FormatSelector[],
    productName?: string | null,
  ): AppThunk<Promise<PriceReport | undefined>> =>
  async (_dispatch, getState) => {
    const { categoryId, productTypeId, posterBindingProductId, ...design } =
      getState().designStructure;
    const productId = Number(design.productId);
    const currency = cartCurrencySelector(getState());
    const base = await getPriceList({
      categoryId,
      productId,
      productTypeId: productTypeId ?? undefined,
    });
    if (!base?.defaultPrice) return undefined;

    const priceList: PriceLine[] = [];
    // Sums are kept as numbers and formatted once at the end. A product with p 20 and pi 25 plus a
    // sticker with 3 for both gives 23 and 28.
    const total = { p: 0, pi: 0 };
    const toLine = (title: string, { p, pi }: Pick<PriceRow, 'p' | 'pi'>): PriceLine => ({
      title,
      initialPriceFormatted: formatCurrency(pi, currency),
      priceFormatted: formatCurrency(p, currency),
    });
    function add(title: string, row: PriceRow) {
      priceList.push(toLine(title, row));
      total.p += row.p;
      total.pi += row.pi;
    }
    async function addAddons(kind: PriceAddonKind, productIds: number[]) {
      const list = await getPriceLists(categoryId, productIds);
      // The loop goes over the ids, not the price list, so an id given twice makes two lines and
      // is summed twice. An id without a default price makes no line.
      for (const id of productIds) {
        const addon = list?.find((entry) => entry.productId === id);
        if (addon?.defaultPrice) add(titleOf(kind, addon.paperTypeId), addon.defaultPrice);
      }
    }

    const { name, format } = describeProduct(selectors, productTypeId, productName);
    add(format, base.defaultPrice);
    // Each step is awaited before the next, which fixes the order of the lines.
    if (posterBindingProductId) {
      await addAddons(PriceAddonKind.posterFrame, [posterBindingProductId]);
    }
    if (isApparelTypeId(productTypeId)) {
      const sides = await getPrintAreaProductIds(document, categoryId, productId);
      await addAddons(PriceAddonKind.apparelFrontBack, sides);
    }
    if (isApparelMugOrPhoneCase(productTypeId)) {
      await addAddons(PriceAddonKind.sticker, await getStickerProductIds(document));
    }
    return {
      productName: name,
      priceList,
      totalPrice: toLine('', total),
      priceBanner: getPriceBanner(getState()),
    };
  };
