/*
 * Offers frames for a poster that is in the basket and puts the chosen one there too. If the
 * params name another design than the open one, that design is loaded first; only when the right
 * design is open and in the basket are the frames drawn. A tap is merely remembered. It takes
 * effect through the next button, which then goes on to the next purchase step, or, when that
 * button is hidden, on leaving the screen.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { ThemeText } from '../../common/theme/ThemeText';
import { useIsLate } from '../../common/useIsLate';
import { useLetterScale } from '../../common/useLetterScale';
import { FramesTray } from '../../components/formatsTray/FramesTray';
import { LoadFailed } from '../../components/LoadFailed';
import { EDITOR_ROUTES } from '../../components/preview/backToEditor';
import { goToNextPurchaseStep } from '../../components/preview/purchaseStep';
import { UpsellPreview } from '../../components/preview/UpsellPreview';
import { usePurchase } from '../../components/preview/usePurchase';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { getCustomerDesignId } from '../../design/structure/record/getCustomerDesignId';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { alertFailedAdd } from '../../services/cart/alertFailedAdd';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { cartGet } from '../../services/cart/cartGet';
import { cartItemRemove } from '../../services/cart/cartItemRemove';
import { reloadDesignForCart } from '../../services/cart/reloadDesignForCart';
import { syncPosterBindingToCart } from '../../services/design/editing/syncPosterBindingToCart';
import { refreshFrameBackgrounds } from '../../services/design/variants/refreshFrameBackgrounds';
import { fetchUpsellData } from '../../services/upsell/fetchUpsellData';
import { findOrderItemIdByCustomerDesignId } from '../../state/cart';
import {
  designBindingsSelector,
  posterBindingProductIdSelector,
} from '../../state/designOptionSelectors';
import * as designStructure from '../../state/designStructure';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { VariantFrames } from './VariantFrames';

/** Gives the open poster a frame, here and in the basket, or takes it away. Both say whether it worked. */
function useFrame(isNewRange: boolean) {
  const { dispatch, getState } = useStore();

  // Changes the open design only, not the basket. Refreshing the backgrounds is an extra for the
  // newer range, so its failure is swallowed and does not undo the frame.
  function setFrame(posterBindingProductId: number | null | undefined) {
    dispatch(designStructure.setData({ posterBindingProductId }));
    if (isNewRange) dispatch(refreshFrameBackgrounds()).catch(() => {});
  }

  return {
    async frame(id: number | null | undefined) {
      // Read before the change, because it is what a refusal restores. If the poster had no frame
      // and 501 is refused, the design goes back to undefined, the alert appears, and false keeps
      // the screen where it is.
      const before = posterBindingProductIdSelector(getState());
      setFrame(id);
      const answer = await dispatch(syncPosterBindingToCart());
      if (!answer?.error) return true;
      setFrame(before);
      alertFailedAdd(answer.error);
      return false;
    },
    async unframe(bindingOrderItemId: number | undefined) {
      // Here the basket comes first and the design second, so a removal that fails leaves the
      // design's frame in place. Without a bindingOrderItemId there is nothing to remove, and only
      // the design is changed.
      const answer = bindingOrderItemId && (await dispatch(cartItemRemove(bindingOrderItemId)));
      if (answer && alertFailedChange(answer)) return false;
      setFrame(null);
      return true;
    },
  };
}

/** Room for a frame's name, and for some of what is said of it. */
const NAME = 130;

export default function FrameUpsell({ navigation, route }: ScreenProps<'FrameUpsell'>) {
  const {
    shouldBeginCheckout,
    hideNextButton = false,
    customerDesignId: wantedDesignId,
    bindingOrderItemId,
    preview,
  } = route.params ?? {};
  const dispatch = useDispatch();
  const { isBusy, press } = usePurchase();
  const letterScale = useLetterScale();
  const designId = useSelector(getCustomerDesignId) ?? undefined;
  // The frame goes to the open design.
  const isOther = wantedDesignId !== undefined && wantedDesignId !== designId;
  // False while no design is open, and also as long as the basket has no item for it; either keeps
  // the screen waiting.
  const isInBasket = useSelector(
    ({ cart }) => !!designId && !!findOrderItemIdByCustomerDesignId(cart, designId),
  );
  const isNewRange = useSelector((state) => isApparelOrLaterTypeId(productTypeIdSelector(state)));
  const ownFrameId = useSelector(posterBindingProductIdSelector);
  const bindings = useSelector(designBindingsSelector);
  /** The frame that was tapped: nobody gets another one. */
  const [tappedId, setTappedId] = useState<number>();
  // The tap wins over the frame the design already has. The ?? lets an id of 0 through, which ||
  // would discard.
  const shownId = tappedId ?? ownFrameId ?? undefined;
  // No frame at all is looked up as id 0, the entry that stands for none. If the bindings lack it,
  // shown is undefined and the preview gets no mask.
  const shown = bindings?.find(({ id }) => id === (shownId ?? 0));

  const [attempt, setAttempt] = useState(0);
  // The attempt is part of the key, so a retry changes "0 7" into "1 7" and asks again. The
  // returned error is thrown to make it reach opening.error.
  const opening = useShopAnswer(isOther ? `${attempt} ${wantedDesignId}` : null, async () => {
    const design = { customerDesignId: wantedDesignId!, reorder: false };
    const answer = await dispatch(reloadDesignForCart(design));
    if (answer?.error) throw answer.error;
  });
  // Asked only once the right design is open; before that the offer would belong to another
  // poster.
  const offer = useShopAnswer(isOther || !designId ? null : String(designId), () =>
    dispatch(fetchUpsellData({ customerDesignId: designId })),
  );
  const isReady = isInBasket && !isOther;
  const isWaiting = !isReady || offer.loading;
  // Covers two waits, for the design in the basket and for the offer. They end differently when
  // late: without the design the screen fails, without the offer it is drawn with what it has.
  const isLate = useIsLate(isWaiting ? `frames ${attempt}` : null);

  const { frame, unframe } = useFrame(isNewRange);
  // Runs a step under press and moves on only if the step returns true, so a refused frame keeps
  // the customer here.
  const goOn = (step: () => Promise<boolean>) =>
    press(async () => {
      if (await step()) await dispatch(goToNextPurchaseStep(navigation, shouldBeginCheckout));
    });

  async function goWithout() {
    const isDone = await unframe(bindingOrderItemId);
    // Forgetting the tap matters for leave, which would otherwise put the frame just removed back
    // into the basket.
    if (isDone) setTappedId(undefined);
    return isDone;
  }

  // From the basket, whoever leaves has chosen, by whatever way they leave.
  const leave = useLatest(() => {
    // Not awaited, so leaving is not held up by the request. With the next button visible nothing
    // is sent here, as that button does the adding.
    if (hideNextButton && tappedId !== undefined) frame(tappedId);
  });
  // The listener is added once and reads leave.current when it fires, so it sees the latest tap
  // rather than the one from the first render.
  useEffect(() => navigation.addListener('beforeRemove', () => leave.current()), [navigation]);

  useScreenFrame({
    title: tr('frame_upsell'),
    back: {
      isCloseButton: preview,
      ...(!hideNextButton && !preview && { backActionRoute: EDITOR_ROUTES }),
    },
    tabBar: 'hidden',
  });

  // An error on opening ends the wait at once instead of letting it run until late.
  if (isWaiting && !isLate && !opening.error) return <LoadingScreen />;
  if (!isReady) {
    // Asks for the basket as well, since a basket that was never loaded also keeps isReady false.
    // The raised attempt restarts the late timer through its key.
    const retry = () => {
      setAttempt(attempt + 1);
      dispatch(cartGet());
    };
    return <LoadFailed onRetry={retry} />;
  }
  if (isNewRange) {
    return (
      <VariantFrames
        offer={offer.result}
        customerDesignId={designId}
        tappedId={tappedId}
        onSelect={setTappedId}
        isBusy={isBusy}
        onAdd={(id) => goOn(() => frame(id))}
        onContinue={() => goOn(goWithout)}
      />
    );
  }
  // The text's height grows with the letter scale up to 1.5: 130 at scale 1, 195 at 1.5 and still
  // 195 at 2. Longer texts scroll, and the preview keeps its room.
  return (
    <UpsellPreview
      nextButtonTextID="frame_upsell_next"
      hideNextButton={hideNextButton}
      isBusy={isBusy}
      onPressNext={() => goOn(() => frame(shownId))}
      maskUrl={shown?.flatMaskUrl}
      maskPosition={shown?.maskPos}
    >
      <View style={styles.frames}>
        <FramesTray isCurrentFrameNameHidden selectedId={shownId} onSelect={setTappedId} />
      </View>
      <ScrollView style={[styles.description, { height: NAME * Math.min(letterScale, 1.5) }]}>
        {shown?.longName ? (
          <View style={styles.texts}>
            <ThemeText h5 bold>
              {shown.longName}
            </ThemeText>
            <ThemeText base>{shown.description}</ThemeText>
          </View>
        ) : null}
      </ScrollView>
    </UpsellPreview>
  );
}

const styles = StyleSheet.create({
  // Its list has a line above it, too: the two become one.
  frames: { marginTop: -10 },
  description: { flexGrow: 0 },
  texts: { paddingHorizontal: 16, gap: 6 },
});
