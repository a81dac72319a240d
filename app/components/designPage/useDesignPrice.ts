/*
 * Works out what a design costs with its chosen finishes, frame and quantity. The design's prices
 * are asked for on their own, while a bundle's frames take two requests, first their offers and
 * then their prices. Both lists are merged and turned into rows by priceRowsOf, and the one row
 * picked from them feeds the discount and the shipment price.
 */
import { useMemo, useState } from 'react';
import { describeDiscount } from '../../common/price/describeDiscount';
import {
  fetchPricesGrouped,
  getPrices,
  type PricesBundle,
} from '../../services/catalogue/cataloguePrices';
import { readyToHangRequest } from '../../services/studio/studioRequests';
import { fetchUpsellData } from '../../services/upsell/fetchUpsellData';
import { voucherCodesSelector } from '../../state/cart';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { countryIdSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { useShipmentPrice } from '../product/ShipmentPriceInfo';
import { useHigherDiscount } from '../product/useHigherDiscount';
import { usePriceAnswer } from '../usePriceAnswer';
import { useShopAnswer } from '../useShopAnswer';
import type { DesignChoices } from './DesignChoices';
import {
  type DesignPageDescription,
  describeFrames,
  keyOf,
  priceRowsOf,
} from './describeDesignPage';

interface Priced {
  description: DesignPageDescription;
  choices: DesignChoices;
  categoryId: number;
  /** Known from the list that led here. */
  firstPrices?: PricesBundle | null;
}

/**
 * What the design costs with all that is chosen. Every answer belongs to the product that it was
 * asked for: what is shown is never another one's price.
 */
export function useDesignPrice({ description, choices, categoryId, firstPrices }: Priced) {
  const dispatch = useDispatch();
  const currency = useSelector(cartCurrencySelector);
  const countryId = useSelector(countryIdSelector);
  const vouchers = useSelector(voucherCodesSelector);
  const { variant, design, productId, productTypeId } = description;
  const designKey = keyOf(design);

  const terms = `${currency}/${vouchers}`;
  // Never set again, so it keeps the currency and vouchers of the first render.
  const [firstTerms] = useState(terms);
  const answer = usePriceAnswer(productId ? `${designKey}/${productId}/${currency}` : null, () => {
    const priced = { ...design, designIdEncrypted: String(designKey), productId: productId! };
    return getPrices([[{ ...priced, productTypeId: productTypeId! }]], categoryId, {
      isPublicDesignUpsell: true,
    });
  });
  // The list's prices fill in only until the own answer is there, and only under the first terms:
  // after a change of currency or voucher they no longer apply.
  const known = answer.result ?? (terms === firstTerms ? (firstPrices ?? undefined) : undefined);

  // Only the bundle is taken from this first pass. It depends on the variant, not on prices, so
  // the frame ids are known before their prices are asked for.
  const { bundle } = describeFrames(description, choices, known);
  const frameIds = (bundle?.items ?? []).flatMap((each) => each.productId || []);
  const upsell = useShopAnswer(frameIds.length > 0 ? String(designKey) : null, () =>
    dispatch(fetchUpsellData({ designId: designKey, addVoucher: false })),
  );
  // Waits for the offers, since they tell each frame's category; a frame without an offer is
  // priced in the design's own. Frames 12 and 15 in EUR give the key "12,15/EUR".
  const framePrices = usePriceAnswer(
    frameIds.length > 0 && !upsell.loading ? `${frameIds}/${currency}` : null,
    () =>
      fetchPricesGrouped(
        frameIds.map((id) => {
          const offer = upsell.result?.items?.find((each) => each.productId === id);
          return { productId: id, categoryId: offer?.categoryId ?? categoryId };
        }),
      ),
  );
  // Builds a new list and leaves the answer as it was. Until the frames' prices arrive, a chosen
  // bundle frame isn't found in it and priceRowsOf returns no rows, rather than a price without
  // the frame.
  const prices = useMemo(
    () => known && { ...known, product: [...known.product, ...(framePrices.result ?? [])] },
    [known, framePrices.result],
  );
  const frames = useMemo(
    () => describeFrames(description, choices, prices),
    [description, choices, prices],
  );
  const rows = useMemo(
    () => priceRowsOf(description, frames, prices),
    [description, frames, prices],
  );
  // With 50 chosen and rows for 10, 25 and 100, where only 25 has a d, the row for 25 is taken;
  // without any d it is the one for 10.
  const row = rows.find(({ q }) => q === choices.quantity) ?? rows.find(({ d }) => d) ?? rows[0];
  const higherDiscount = useHigherDiscount(productId, row);

  const frameUid = frames.chosenProduct?.productUid as string | undefined;
  // Asked only for a bundle's frame, as frameUid is read from chosenProduct and not from
  // chosenOption.
  const { result: mounting } = useShopAnswer(
    variant?.productUid && frameUid ? `${variant.productUid}/${frameUid}` : null,
    () => readyToHangRequest(true, variant!.productUid!, frameUid!),
  );
  const shipped = useMemo(
    () =>
      productId && row
        ? { categoryId, productId, productTypeId, countryId, currency, quantity: row.q }
        : null,
    [categoryId, productId, productTypeId, countryId, currency, row],
  );
  const { data: shipmentPrice } = useShipmentPrice(shipped);

  // Frame requests count as loading only while there are no rows, so they don't hold back a price
  // that can already be shown.
  const isPriceLoading =
    answer.loading || (rows.length === 0 && (upsell.loading || framePrices.loading));

  return {
    frames,
    prices,
    rows,
    /** Of the quantity that is chosen; another product may not be sold in it. */
    row,
    discount: describeDiscount(row?.p, row?.pi, higherDiscount),
    higherDiscount,
    isPriceLoading,
    /** It didn't come, or not yet; an answer without this product is none. */
    isPriceMissing: !!productId && rows.length === 0 && !isPriceLoading,
    // Any of the three answers can leave the rows empty, so all of them are asked again.
    retryPrice() {
      answer.retry();
      upsell.retry();
      framePrices.retry();
    },
    isReadyToHang: Boolean(mounting?.mountable),
    shipped,
    shipmentPrice,
    currency,
    countryId,
  };
}
