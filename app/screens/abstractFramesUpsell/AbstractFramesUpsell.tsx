/*
 * Offers frames for a poster design before the basket: the customer picks one and adds it, or goes
 * on without. The frames, the voucher and the prices come from useFrameOffer, and the chosen id
 * settles which price, preview and tile are shown. The two buttons and both close handlers end in
 * leave, which goes back once and tells the opener whether the question was answered. A single
 * running state keeps adding and removing apart, and a failed request leaves the screen open for
 * another try.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { CloseButton } from '../../common/theme/CloseButton';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { DesignSummary } from '../../components/product/DesignSummary';
import { FrameChoiceTile } from '../../components/product/FrameChoiceTile';
import { UpsellVoucherText } from '../../components/UpsellVoucherText';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { mapAbstractProductProductItemToDesignFrame } from '../../products/frameChoices';
import { alertFailedAdd } from '../../services/cart/alertFailedAdd';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { addProductToCart } from '../../services/cart/cartAddRequests';
import { cartGet } from '../../services/cart/cartGet';
import { cartItemRemove } from '../../services/cart/cartItemRemove';
import { sameId } from '../../services/catalogue/sameId';
import { getProductPrice } from '../../services/prices/priceLists';
import { findOrderItemIdByCustomerDesignId } from '../../state/cart';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { countryIdSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { useFrameOffer } from './useFrameOffer';

export default function AbstractFramesUpsell({
  navigation,
  route: { params },
}: ScreenProps<'AbstractFramesUpsell'>) {
  // quantity falls back to 1 and is used twice, for the price shown and for the basket request, so
  // the two stay in step.
  const { categoryId, quantity = 1, bindingOrderItemId, onChoosePosterBindingId } = params;
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const { frames, isLoading, load, previews, upsell, prices } = useFrameOffer(params);
  // Stays undefined until a tap, unless the opener passed an id, and selectedId then falls back to
  // the second frame once the list is there. With ids 0, 12 and 15 and no tap, 12 is selected. A
  // tapped 0 is kept, since ?? replaces only null and undefined, but add returns at once for it.
  const [chosenId, setChosenId] = useState(params.posterBindingProductId);
  // The first one is no frame.
  const selectedId = chosenId ?? frames?.[1]?.productId;
  // One value for both requests, so they exclude each other: the running one shows its spinner on
  // its own button and disables the other.
  const [running, setRunning] = useState<'add' | 'removal' | null>(null);
  const currency = useSelector(cartCurrencySelector);
  const countryId = useSelector(countryIdSelector);
  // The basket row the frame will belong to. An id from the opener wins; otherwise the row is
  // looked up by the design being edited, and without a design it stays undefined.
  const orderItemId = useSelector(
    ({ cart, designStructure: { customerDesignId } }) =>
      params.orderItemId ??
      (customerDesignId ? findOrderItemIdByCustomerDesignId(cart, customerDesignId) : undefined),
  );

  // A ref and not state, so that add and goOnWithout see its current value after their awaits and
  // not the one from the render they started in.
  const isOpen = useStillShown();

  // isAnswered is true after adding a frame or going on without one, and false when the screen is
  // merely closed.
  function leave(isAnswered: boolean) {
    // Whoever left while the shop was thinking is somewhere else by now.
    if (!isOpen.current) return;
    // Cleared before going back, so that a second call while the screen is on its way out doesn't
    // close the page underneath too.
    isOpen.current = false;
    navigation.goBack();
    params.onCloseAbstractFrames?.(isAnswered);
  }

  // Reports each tap at once, so the opener knows the choice even if the screen is closed
  // afterwards.
  function choose(id: number) {
    setChosenId(id);
    onChoosePosterBindingId?.(id);
  }

  // Adds the selected frame, bound to its poster through bundleOwnerOrderItemId. A rejected
  // request ends in an alert without leave, and the finally block frees the buttons either way.
  async function add() {
    if (!selectedId) return;
    // The preselected frame may never have been tapped, in which case choose hasn't reported it.
    onChoosePosterBindingId?.(selectedId);
    setRunning('add');
    try {
      await addProductToCart({
        productId: selectedId,
        categoryId,
        quantity,
        bundleOwnerOrderItemId: orderItemId,
      });
      // Not awaited: the screen closes while the basket is still being read again.
      dispatch(cartGet());
      leave(true);
    } catch (failure) {
      alertFailedAdd(failure);
    } finally {
      setRunning(null);
    }
  }

  // If a frame is already in the basket, declining means removing it first. Without
  // bindingOrderItemId there is nothing to undo, and no request is made.
  async function goOnWithout() {
    if (bindingOrderItemId) {
      setRunning('removal');
      const answer = await dispatch(cartItemRemove(bindingOrderItemId));
      setRunning(null);
      // The failure arrives as the answer and not as an exception. A true result keeps the screen
      // open, with the earlier choice still reported to the opener.
      if (alertFailedChange(answer)) return;
    }
    // Called without an id, which tells the opener that no frame is chosen.
    onChoosePosterBindingId?.();
    leave(true);
  }

  // Stands above the early return below, because hooks have to run in the same order on every
  // render.
  useScreenFrame({
    left: null,
    right: (
      <CloseButton
        color={colors.black}
        onPress={() => leave(false)}
        testID="abstract_frames.close"
      />
    ),
  });

  // The whole page waits for the voucher only. Frames that are still loading get a spinner in
  // their own row further down.
  if (upsell.loading) return <LoadingScreen />;

  // The id may come from the route, so it is matched with sameId. The tiles then compare with the
  // productId of the frame found here, for which strict equality is enough.
  const chosen = frames?.find(({ productId }) => sameId(productId, selectedId));
  // Falsy until both the prices and the chosen frame are there, which also keeps the checkout
  // button disabled.
  const row = prices && chosen && getProductPrice(prices, chosen.productId, quantity);
  // The summary takes the second preview, then the first, and last the second preview of the
  // design itself.
  const chosenPreviews = chosen?.previews as string[] | undefined;
  // Coming back online loads again only if there are no frames yet. An empty list is treated like
  // a missing one: a spinner while loading, a retry after that. The bottom padding is at least 20,
  // so an inset of 34 gives 34 and an inset of 0 gives 20.
  return (
    <OfflineBannerContainer onConnect={() => !frames && load()}>
      <ScrollView contentContainerStyle={[styles.page, { paddingBottom: Math.max(20, bottom) }]}>
        <UpsellVoucherText data={upsell.result} />
        <ThemeText size={14} role="heading" style={styles.title}>
          {tr('abstract_frames.title')}
        </ThemeText>
        <View style={[styles.row, !frames?.length && styles.grow]}>
          {frames?.length ? (
            <ScrollView
              horizontal
              showsHorizontalScrollIndicator={false}
              contentContainerStyle={styles.tiles}
            >
              {frames.map((frame) => (
                <FrameChoiceTile
                  key={frame.productId}
                  item={mapAbstractProductProductItemToDesignFrame(frame)}
                  selected={frame.productId === (chosen?.productId ?? 0)}
                  onPress={() => choose(frame.productId)}
                  testID={`abstract_frames.frame.${frame.productId}`}
                />
              ))}
            </ScrollView>
          ) : isLoading ? (
            <LoadingScreen transparent />
          ) : (
            <LoadFailed onRetry={load} />
          )}
        </View>
        {frames?.length ? (
          <View style={styles.grow}>
            <DesignSummary
              previewUri={chosenPreviews?.[1] ?? chosenPreviews?.[0] ?? previews[1]}
              title={chosen?.name ?? ''}
              price={row}
              currency={currency}
              countryId={countryId}
              onClose={() => leave(false)}
            />
          </View>
        ) : null}
        <View style={styles.buttons}>
          <ThemeButton
            title={tr('abstract_frames.checkout')}
            // A frame can't be bought before its price is shown.
            disabled={!row || running === 'removal'}
            isLoading={running === 'add'}
            onPress={add}
            testID="abstract_frames.checkout"
          />
          <ThemeButton
            secondary
            title={tr('abstract_frames.continue')}
            disabled={running === 'add'}
            isLoading={running === 'removal'}
            onPress={goOnWithout}
            testID="abstract_frames.continue"
          />
        </View>
      </ScrollView>
    </OfflineBannerContainer>
  );
}

/**
 * The frame row also takes grow while it has no tiles, so that the spinner or the retry sits in
 * the middle of the free space.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, backgroundColor: colors.white },
  title: { fontWeight: '500', marginHorizontal: 20, marginTop: 8 },
  row: { minHeight: 100, justifyContent: 'center' },
  tiles: { alignItems: 'center', gap: 10, paddingHorizontal: 20 },
  grow: { flexGrow: 1 },
  buttons: { gap: 10, marginHorizontal: 20 },
});
