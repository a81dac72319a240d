import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useAnswer } from '../../common/useAnswer';
import { useShipmentPrice } from '../../components/product/ShipmentPriceInfo';
import { getLocale } from '../../localisation/locale';
import type { RouteParams } from '../../navigation/RouteParams';
import { SORT_BY_RELEVANCE } from '../../products/catalogueConstants';
import { isBookTypeId, isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { cartGet } from '../../services/cart/cartGet';
import { cartVoucherAddUnasked } from '../../services/cart/cartVoucherAddUnasked';
import { fetchPricesGrouped, getPrices } from '../../services/catalogue/cataloguePrices';
import { getCategoryData } from '../../services/catalogue/categoryData';
import { getSimilarDesigns } from '../../services/catalogue/getSimilarDesigns';
import { sameId } from '../../services/catalogue/sameId';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import {
  type BmPlusHigherDiscount,
  bmPlusHigherDiscountRequest,
} from '../../services/membership/membershipRequests';
import { shipmentPriceRequest } from '../../services/relatedProducts/relatedProductRequests';
import { abstractProductPageGet, readyToHangRequest } from '../../services/studio/studioRequests';
import { doDefaultVoucherCode } from '../../services/studio/studioVoucher';
import { fetchUpsellData } from '../../services/upsell/fetchUpsellData';
import { isTrimWithSpotEnabledSelector } from '../../state/abTests';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { countryIdSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import {
  describeFrames,
  describeStudioPage,
  discountOf,
  priceRowsOf,
  readStudioPage,
} from './describeStudioPage';
import { NO_CHOICES } from './StudioChoices';

/** Nothing of the shop's answers: the same record for all pages. */
const NO_FAMILIES: Awaited<ReturnType<typeof getCategoryData>>['families'] = [];

/** Codes of the basket's vouchers: with others, everything costs something else. */
const vouchersSelector = ({ cart }: { cart: { vouchers: { code: string }[] } }) =>
  cart.vouchers.map(({ code }) => code).join();

/**
 * The member discount of a product, where it beats everybody's. Members get its voucher by
 * themselves.
 */
function useHigherDiscount(productId: number | undefined, percent: number | undefined) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { result: isEnabled } = useAnswer('enabled', isBmPlusHigherDiscountsEnabled);
  const vouchers = useSelector(vouchersSelector);
  const { result: record } = useAnswer<BmPlusHigherDiscount | undefined>(
    isEnabled && isFocused && productId ? `${productId} ${vouchers}` : null,
    () => bmPlusHigherDiscountRequest(productId!),
  );
  const { campaign, isHigherDiscountEnabled, isHigherDiscountApplied } = record ?? {};
  const isBetter = Boolean(campaign && percent && campaign.value > percent);
  const isDue =
    isBetter &&
    isHigherDiscountEnabled &&
    !isHigherDiscountApplied &&
    (record?.isBmPlusMember || record?.isBmPlusInCart);
  useEffect(() => {
    // Once the basket has it, the shop says so, and the prices are asked for anew.
    if (isDue) dispatch(cartVoucherAddUnasked(campaign?.code));
  }, [dispatch, isDue, campaign]);

  const isShown = isHigherDiscountEnabled && (isBetter || isHigherDiscountApplied);
  return campaign && isShown ? record : undefined;
}

/** All that a studio design's page knows, and how the customer's choices change it. */
export function useStudioPage(params: RouteParams['ViewStudioDesignFamily']) {
  const dispatch = useDispatch();
  const categoryId = Number(params.categoryId);
  const [choices, setChoices] = useState(NO_CHOICES);
  const [attempts, setAttempts] = useState({ page: 0, category: 0, price: 0 });
  const currency = useSelector(cartCurrencySelector);
  const countryId = useSelector(countryIdSelector);
  const vouchers = useSelector(vouchersSelector);
  const isTrimWithSpotEnabled = Boolean(useSelector(isTrimWithSpotEnabledSelector));

  useEffect(() => {
    dispatch(doDefaultVoucherCode()).then((isSent) => {
      if (isSent) dispatch(cartGet());
    });
  }, [dispatch]);

  const pageAnswer = useAnswer(`${categoryId}/${params.designId}/${attempts.page}`, () =>
    abstractProductPageGet(categoryId, String(params.designId)),
  );
  const page = useMemo(() => readStudioPage(pageAnswer.result), [pageAnswer.result]);

  // A whole category is large: it waits until the price is there, where the page doesn't need it.
  const [isPriceSettled, setIsPriceSettled] = useState(false);
  const isCategoryWanted = !pageAnswer.loading && (isPriceSettled || page.variants.length === 0);
  const category = useAnswer(isCategoryWanted ? `${categoryId}/${attempts.category}` : null, () =>
    getCategoryData(categoryId, SORT_BY_RELEVANCE),
  );
  const families = category.result?.families ?? NO_FAMILIES;
  const family = useMemo(
    () =>
      families.find((each) => each.some(({ designId }) => sameId(designId, params.designId))) ?? [],
    [families, params.designId],
  );

  const description = useMemo(
    () => describeStudioPage({ params, page, family, isTrimWithSpotEnabled }, choices),
    [params, page, family, isTrimWithSpotEnabled, choices],
  );
  const { variant, design, productId, productTypeId } = description;
  const { designId } = design;

  const upsell = useAnswer(String(designId), () =>
    dispatch(fetchUpsellData({ designId, addVoucher: false })),
  );
  const priceKey = productId ? `${designId}/${productId}/${vouchers}/${attempts.price}` : null;
  const priceAnswer = useAnswer(priceKey, () => {
    const priced = { designId, designIdEncrypted: String(designId), productId: productId! };
    return getPrices([[{ ...priced, productTypeId: productTypeId! }]], categoryId, {
      isPublicDesignUpsell: true,
    });
  });
  useEffect(() => {
    if (priceKey && !priceAnswer.loading) setIsPriceSettled(true);
  }, [priceKey, priceAnswer.loading]);

  const unpriced = describeFrames(description, choices, priceAnswer.result);
  const frameIds = (unpriced.bundle?.items ?? []).flatMap((each) => each.productId || []);
  const framePrices = useAnswer(
    frameIds.length > 0 && !upsell.loading ? `${frameIds}/${vouchers}/${attempts.price}` : null,
    () =>
      fetchPricesGrouped(
        frameIds.map((id) => {
          const offer = upsell.result?.items?.find((each) => each.productId === id);
          return { productId: id, categoryId: offer?.categoryId ?? categoryId };
        }),
      ),
  );
  const prices = useMemo(
    () =>
      priceAnswer.result && {
        ...priceAnswer.result,
        product: [...priceAnswer.result.product, ...(framePrices.result ?? [])],
      },
    [priceAnswer.result, framePrices.result],
  );
  const frames = useMemo(
    () => describeFrames(description, choices, prices),
    [description, choices, prices],
  );
  const rows = useMemo(
    () => priceRowsOf(description, frames, prices),
    [description, frames, prices],
  );
  const row = rows.find(({ q }) => q === choices.quantity) ?? rows.find(({ d }) => d) ?? rows[0];
  const discount = row && discountOf(row);
  const higherDiscount = useHigherDiscount(productId, discount);

  const frameUid = frames.chosenProduct?.productUid as string | undefined;
  const { result: mounting } = useAnswer(
    variant?.productUid && frameUid ? `${variant.productUid}/${frameUid}` : null,
    () => readyToHangRequest(true, variant!.productUid!, frameUid!),
  );
  const delivery = useAnswer(productId ? `${productId}/${designId}` : null, () =>
    shipmentPriceRequest({
      productIds: [productId],
      categoryId,
      encPublicDesignId: designId,
      locale: getLocale(),
    }),
  );
  const shipped = useMemo(
    () =>
      productId && row ? { categoryId, productId, countryId, currency, quantity: row.q } : null,
    [categoryId, productId, countryId, currency, row],
  );
  const { data: shipmentPrice } = useShipmentPrice(shipped);
  const similarDesigns = useMemo(
    () => getSimilarDesigns(families, design.tags, designId),
    [families, design.tags, designId],
  );

  const isKnown = page.variants.length > 0 || family.length > 0;
  const isPageMissing = !pageAnswer.loading && page.variants.length === 0;
  const isCategoryMissing = !!category.result && families.length === 0;
  // An answer without this product is none.
  const isPriceMissing =
    !!priceKey && !priceAnswer.loading && !framePrices.loading && rows.length === 0;
  /** Asks again for what didn't come. */
  const retry = useCallback(
    () =>
      setAttempts((count) => ({
        page: count.page + Number(isPageMissing),
        category: count.category + Number(isCategoryMissing),
        price: count.price + Number(isPriceMissing),
      })),
    [isPageMissing, isCategoryMissing, isPriceMissing],
  );

  return {
    ...description,
    params,
    categoryId,
    content: page.content,
    page,
    family,
    choices,
    choose: setChoices,
    frames,
    prices,
    rows,
    row,
    discount,
    higherDiscount,
    isPriceLoading: priceAnswer.loading || (rows.length === 0 && framePrices.loading),
    isQuantityShown: !!row && !isBookTypeId(productTypeId) && !isSpreadDesignTypeId(productTypeId),
    isReadyToHang: Boolean(mounting?.mountable),
    deliveryMethods:
      delivery.result?.products?.find((each) => each.productId === productId)?.details?.delivery ??
      [],
    shipped,
    shipmentPrice,
    similarDesigns,
    currency,
    countryId,
    isTrimWithSpotEnabled,
    isKnown,
    isPageMissing,
    isPriceMissing,
    hasFailed: isPageMissing && isCategoryMissing,
    retry,
  };
}

export type StudioPage = ReturnType<typeof useStudioPage>;
