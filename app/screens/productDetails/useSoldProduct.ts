import { useEffect, useRef, useState } from 'react';
import { useHigherDiscount } from '../../components/product/useHigherDiscount';
import { usePriceAnswer } from '../../components/usePriceAnswer';
import { useShopAnswer } from '../../components/useShopAnswer';
import { useKept } from '../../helpers/useKept';
import type { RouteParams } from '../../navigation/RouteParams';
import type { BundleItem } from '../../products/AbstractProduct';
import { findMatchingFrameProduct } from '../../products/frames';
import type { PriceRow } from '../../products/PriceList';
import { ADDITIONAL_PAGES, MIN_PAGES_AMOUNT } from '../../products/pageCounts';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { describeFailure } from '../../services/api/describeFailure';
import { getFormatChoices } from '../../services/paperFormats/formatChoices';
import { fetchPriceWithAddons } from '../../services/prices/fetchPriceWithAddons';
import { getPriceList } from '../../services/prices/priceLists';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';
import { hasPagesInPrice } from './components/ProductPriceBlock';
import type { OpenProduct } from './readProduct';

interface Sold {
  categoryId: number | undefined;
  productId: number;
  productTypeId: number;
}

async function fetchPrice(sold: Sold, frameId: number) {
  if (frameId) {
    const sum = await fetchPriceWithAddons({ ...sold, extraProductIds: [frameId] });
    return sum && { p: sum.priceDiscounted, pi: sum.priceInitial };
  }
  const pageCount = hasPagesInPrice(sold.productTypeId) ? MIN_PAGES_AMOUNT + ADDITIONAL_PAGES : 1;
  const list = await getPriceList({ ...sold, pageCount, useCache: false });
  return list?.defaultPrice;
}

type Price = Pick<PriceRow, 'p' | 'pi' | 'app' | 'appi'>;

/** What a product costs with its frame. */
function usePrice(sold: Sold | undefined, frameId: number) {
  const product = sold ? [sold.categoryId, sold.productId, frameId].join() : null;
  const { loading, result, error, retry } = usePriceAnswer<Price | undefined>(product, () =>
    fetchPrice(sold!, frameId),
  );
  // A code may pay for all of it. Only what usually costs nothing has no price.
  const price = result?.pi ? result : undefined;
  const pricedBefore = useKept(price ? product : null, () => !!price);
  return { isLoading: loading, isFirst: !product || pricedBefore !== product, price, error, retry };
}

/** Which product the choices of the page come to, with its frame, and what both cost. */
export function useSoldProduct(
  { productTypeId, abstractProduct, variant, frames: bundle }: OpenProduct,
  { productId: firstId, voucher }: RouteParams['ProductDetails'],
) {
  const dispatch = useDispatch();
  // Products without variants have formats instead, some of them a few to choose from.
  const isPlain = !isApparelOrLaterTypeId(productTypeId);
  const found = useShopAnswer(isPlain && firstId ? String(firstId) : null, () =>
    getFormatChoices(firstId!, productTypeId),
  );
  const formats = found.result ?? [];
  const [formatId, setFormatId] = useState(firstId);
  const format = formats.find(({ productId }) => productId === formatId);

  const categoryId = isPlain ? format?.categoryId : abstractProduct?.categoryId;
  const sold = isPlain ? format : variant;
  // Another variant has frames of its own: the one that looks like the chosen one.
  const [chosenFrame, setChosenFrame] = useState<BundleItem>();
  const frames = bundle?.items ?? [];
  const frame =
    chosenFrame &&
    (frames.find((each) => each.productId === chosenFrame.productId) ??
      findMatchingFrameProduct(chosenFrame, frames));
  const frameId = frame?.productId ?? 0;
  const { price, isLoading, isFirst, error, retry } = usePrice(
    sold && { categoryId, productId: sold.productId, productTypeId: sold.productTypeId },
    frameId,
  );
  const isPriceAwaited = isLoading || found.loading;

  // A frame that has no price can't be sold: the one before stays.
  const pricedFrame = useRef<BundleItem>(undefined);
  useEffect(() => {
    if (isPriceAwaited) return;
    if (price) pricedFrame.current = chosenFrame;
    else if (chosenFrame !== pricedFrame.current) {
      setChosenFrame(pricedFrame.current);
      dispatch(setToastParams({ text: describeFailure(error), type: 'error' }));
    }
  }, [dispatch, isPriceAwaited, price, chosenFrame, error]);

  return {
    isPlain,
    formats,
    /** The shop has answered, and the app knows none of its formats. */
    isUnsupported: found.result?.length === 0,
    format,
    chooseFormat: setFormatId,
    categoryId,
    productId: sold?.productId,
    price,
    isPriceAwaited,
    /** A price that is only asked for again, as after a code, keeps nobody from going on. */
    isBlocked: isPriceAwaited && isFirst,
    higherDiscount: useHigherDiscount(sold?.productId, price, voucher),
    frameId,
    chooseFrame: (id: number) => setChosenFrame(frames.find((each) => each.productId === id)),
    retry() {
      if (found.error) found.retry();
      retry();
    },
  };
}

export type SoldProduct = ReturnType<typeof useSoldProduct>;
