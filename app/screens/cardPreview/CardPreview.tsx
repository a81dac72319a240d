/*
 * Shows the pages of a design and, on the next button, puts it into the basket and leads on. The
 * tap goes through press to addToBasket, which picks a possible finish or frame offer, starts the
 * purchase, and hands the navigation to passMembership as a callback. Without an offer, the shared
 * purchase step decides where to go.
 */
import { PagesPreview } from '../../components/preview/PagesPreview';
import {
  buyDesign,
  goToNextPurchaseStep,
  shouldShowCardUpsellScreenSelector,
  shouldShowFrameUpsellScreenSelector,
  shouldShowTrimUpsellScreenSelector,
} from '../../components/preview/purchaseStep';
import { usePurchase } from '../../components/preview/usePurchase';
import type { ReviewParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { pagesCountSelector } from '../../state/designStructureSelectors';
import { previewVisiblePagesSelector } from '../../state/editorSelectors';
import { useSelector, useStore } from '../../state/hooks';
import type { RootState } from '../../state/types';

/**
 * The first match wins, so a card that qualifies for both foil and trim gets the foil screen
 * first. Null means no offer, and the caller goes on with the usual purchase step.
 */
function offeredScreenSelector(state: RootState) {
  if (shouldShowCardUpsellScreenSelector(state)) return 'FoilCardUpsell';
  if (shouldShowTrimUpsellScreenSelector(state)) return 'TrimCardUpsell';
  return shouldShowFrameUpsellScreenSelector(state) ? 'FrameUpsell' : null;
}

/** Cards, notebooks, posters, and whatever has no preview of its own. */
export default function CardPreview({
  navigation,
  route,
}: ScreenProps<'CardPreview' | 'ReviewCard'>) {
  const { dispatch, getState } = useStore();
  const params: ReviewParams = route.params ?? {};
  const { shouldBeginCheckout } = params;
  const { isBusy, press, passMembership } = usePurchase(params);
  const pagesCount = useSelector(pagesCountSelector);
  const visiblePages = useSelector(previewVisiblePagesSelector);

  function addToBasket() {
    // Read before buyDesign is dispatched, so the choice rests on the design as it was at the tap
    // and not on what the purchase changes in the store.
    const offered = offeredScreenSelector(getState());
    dispatch(buyDesign(shouldBeginCheckout));
    return passMembership(() =>
      offered
        ? navigation.navigate(offered, { shouldBeginCheckout })
        : dispatch(goToNextPurchaseStep(navigation, shouldBeginCheckout)),
    );
  }

  // The fallback for when no visible pages are set: 3 pages give 0, 1, 2. A list that is set loses
  // indexes past the end, so 0, 1, 4 with 2 pages becomes 0, 1; an empty list stays empty.
  const all = Array.from({ length: pagesCount }, (_, index) => index);
  return (
    <PagesPreview
      pageIndexes={visiblePages?.filter((index) => index < pagesCount) ?? all}
      isReadOnly={params.preview}
      testID="cardPreview"
      isBusy={isBusy}
      onNext={() => press(addToBasket)}
    />
  );
}
