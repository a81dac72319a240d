/*
 * Offers further products in a modal after something was put in the basket. While it is shown it
 * asks for what others also bought, falls back to the similar designs of the page, and then asks
 * for the prices of whichever list it ended up with. The basket hook decides whether the modal may
 * appear and when it is open; this component turns page, basket and answers into the modal's
 * props.
 */
import { useAnswer } from '../../common/useAnswer';
import { tr } from '../../localisation/tr';
import { isApparelTypeId } from '../../products/productTypePredicates';
import { fetchPricesGrouped } from '../../services/catalogue/cataloguePrices';
import type { DesignPicture } from '../../services/catalogue/designPictures';
import {
  fetchRelatedProducts,
  OTHERS_ALSO_BOUGHT_SLOT,
} from '../../services/relatedProducts/fetchRelatedProducts';
import { actionGlobalSetData } from '../../state/global';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { RelatedPostersModal, type RelatedPostersModalProps } from '../product/RelatedPostersModal';
import { usePriceAnswer } from '../usePriceAnswer';
import type { useAddToBasket } from './useAddToBasket';
import type { DesignPage } from './useDesignPage';

/**
 * One shared empty list, so that renders during loading hand the modal the same array and not a
 * new one.
 */
const NONE: RelatedPostersModalProps['relatedPosters'] = [];

export interface OrderFlowProps {
  page: DesignPage;
  basket: ReturnType<typeof useAddToBasket>;
  title: string;
  target?: RelatedPostersModalProps['target'];
  pictures: readonly DesignPicture[];
}

/** The poster is in the basket: what would hang well beside it? */
export function OrderFlow({ page, basket, title, target, pictures }: OrderFlowProps) {
  const dispatch = useDispatch();
  const online = useSelector(onlineStateSelector);
  const { categoryId, design, frames, productId, productTypeId, similarDesigns } = page;
  const { isOrderFlowAllowed, isOrderFlowShown, closeOrderFlow } = basket;

  const isApparel = isApparelTypeId(productTypeId);
  // The key is the design id only while the modal is shown and the product isn't apparel;
  // otherwise it is null. Apparel therefore goes on with similarDesigns.
  const { loading, result: bought } = useAnswer(
    isOrderFlowShown && !isApparel ? String(design.designId) : null,
    () => fetchRelatedProducts(categoryId, design.designId, OTHERS_ALSO_BOUGHT_SLOT),
  );
  // An empty answer counts like none. Bought items are each wrapped in an array, because
  // similarDesigns is a list of groups and the code below expects that shape.
  const hasBought = !!bought?.length;
  const others = hasBought ? bought.map((item) => [item]) : similarDesigns;
  // Nothing rather than designs that others take the place of, under the finger.
  const related = loading ? NONE : others;
  // Only the first design of a group is priced, and an empty group is skipped: [[a, b], [], [c]]
  // asks for a and c. A design without a category of its own takes the one of the page.
  const priced = related.flatMap(([first]) =>
    first
      ? [{ productId: first.productId, categoryId: Number(first.categoryId ?? categoryId) }]
      : [],
  );
  // The list is built anew on each render, but its JSON text stays equal while the content does,
  // so the key changes just when other products are to be priced.
  const { result: prices } = usePriceAnswer(
    isOrderFlowShown && priced.length > 0 ? JSON.stringify(priced) : null,
    () => fetchPricesGrouped(priced),
  );
  // Has to come after the hooks above, which must run in the same order on every render.
  if (!isOrderFlowAllowed || !productId) return null;

  const relatedItemsTitle = isApparel
    ? tr('apparel.order_flow_modal.related_apparel.title')
    : hasBought
      ? tr('others_also_bought')
      : tr('artistic_posters.order_flow_modal.related_posters.title');
  // Pictures that aren't plain strings are left out. The preview is normally the first address;
  // when the product has a frame bundle but no frame is chosen, it is the second, or the first
  // again if there is just one.
  const addresses = pictures.filter((picture) => typeof picture === 'string');
  return (
    <RelatedPostersModal
      isVisible={isOrderFlowShown}
      onClose={closeOrderFlow}
      title={title}
      target={target}
      subtitle={frames.chosenProduct?.name}
      previewUri={
        frames.productId || !frames.bundle ? addresses[0] : (addresses[1] ?? addresses[0])
      }
      price={page.row}
      shipmentPrice={page.shipmentPrice}
      currency={page.currency}
      countryId={page.countryId}
      categoryId={categoryId}
      productId={productId}
      prices={prices}
      relatedItemsTitle={relatedItemsTitle}
      relatedPosters={related}
      online={online}
      onDoNotShowAgainButtonPress={() =>
        dispatch(actionGlobalSetData({ artisticPostersOrderFlowModalDisabled: true }))
      }
    />
  );
}
