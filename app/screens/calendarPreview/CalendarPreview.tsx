/*
 * Shows the pages of a calendar and, from the button, puts it in the basket and leads on to the
 * next step of the purchase. It serves two routes; the `preview` parameter makes it read-only.
 */
import { PagesPreview } from '../../components/preview/PagesPreview';
import { buyDesign, goToNextPurchaseStep } from '../../components/preview/purchaseStep';
import { usePurchase } from '../../components/preview/usePurchase';
import { countShownPages } from '../../design/formats/shortKey/calendarPages';
import type { ReviewParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { pagesCountSelector, productTypeIdSelector } from '../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../state/hooks';

export default function CalendarPreview({
  navigation,
  route,
}: ScreenProps<'CalendarPreview' | 'ReviewCalendar'>) {
  const dispatch = useDispatch();
  // Opened without parameters, both values are undefined, and the pages are not read-only.
  const { preview, shouldBeginCheckout }: ReviewParams = route.params ?? {};
  const { isBusy, press } = usePurchase();
  const count = countShownPages(
    useSelector(pagesCountSelector),
    useSelector(productTypeIdSelector),
  );

  // The purchase is started before the next step is sought. Only the second result is returned to
  // `press`.
  function addToBasket() {
    dispatch(buyDesign(shouldBeginCheckout));
    return dispatch(goToNextPurchaseStep(navigation, shouldBeginCheckout));
  }

  // The indexes run from 0 to `count` - 1: a count of 13 gives 0 to 12.
  return (
    <PagesPreview
      pageIndexes={Array.from({ length: count }, (_, index) => index)}
      isReadOnly={preview}
      testID="calendarPreview"
      isBusy={isBusy}
      onNext={() => press(addToBasket)}
    />
  );
}
