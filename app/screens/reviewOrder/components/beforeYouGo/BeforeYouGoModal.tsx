/*
 * Lays a sheet of proposals over the order screen, holding either a single poster offer or a list
 * of products. It opens when the store wants it, there is something to show or load, and its turn
 * among the modals has come. Two clocks limit it: it no longer opens once the order button has
 * been usable for a moment, and it closes when awaited offers take too long. The first is
 * remembered in this component, the second in the store.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../../../common/loading/LoadingScreen';
import { Modal } from '../../../../common/modals/Modal';
import { useTurn } from '../../../../common/modals/turns';
import { CloseButton } from '../../../../common/theme/CloseButton';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { useInsets } from '../../../../common/useInsets';
import { useIsLate } from '../../../../common/useIsLate';
import { DeliveryInfoLink } from '../../../../components/DeliveryInfoLink';
import { getCountry } from '../../../../localisation/locale';
import { tr } from '../../../../localisation/tr';
import { AnalyticsEvent } from '../../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../../services/analytics/trackAnalyticsEvent';
import {
  type CrossSellItem,
  getCrossSellCheckoutItems,
  getLoadedCheckoutPreviewCount,
  isCrossSellCheckoutLoading,
  isCrossSellVisible,
  isLoadingSingleItem,
  setIsCrossSellVisible,
  singleCrossSellItemSelector,
} from '../../../../state/crossSell';
import { useDispatch, useSelector } from '../../../../state/hooks';
import { isOrderNotReady } from '../../../../state/isOrderNotReady';
import { BirthPosterCrossSellCard } from './BirthPosterCrossSellCard';
import { CrossSellItemCard } from './CrossSellItemCard';

/**
 * Shared by all renders, so a missing list keeps the same identity.
 */
const NONE: CrossSellItem[] = [];

/** Before that, nobody has seen that the order can be placed, and moved a finger there. */
const REACTION_TIME = 400;

/**
 * Goes through three stages: a loading screen without offers, then the mounted but transparent
 * cards under a white veil, then the cards alone. The middle stage is needed because the images
 * only load and count themselves once they are mounted.
 */
function BeforeYouGoList() {
  const items = useSelector(getCrossSellCheckoutItems) ?? NONE;
  const isLoading = useSelector(isCrossSellCheckoutLoading);
  // Compares with >= since the count only has to reach the number of items: 2 of 3 waits, 3 of 3
  // shows. With no items it is true at once, and no wait for pictures begins.
  const hasPictures = useSelector((state) => getLoadedCheckoutPreviewCount(state) >= items.length);
  const isLate = useIsLate(hasPictures ? null : 'pictures');
  const isComplete = hasPictures || isLate;
  return (
    <View style={styles.all}>
      <View style={styles.head}>
        <ThemeText h6 bold center role="heading" style={styles.title}>
          {tr('before_you_go')}
        </ThemeText>
        <ThemeText small center color={colors.fontPrimaryLight3}>
          {tr('before_you_go_subtitle')}
        </ThemeText>
      </View>
      {isLoading || items.length === 0 ? (
        <LoadingScreen />
      ) : (
        // All at once, when their pictures are there.
        <View style={styles.all}>
          <View style={[styles.all, !isComplete && styles.hidden]}>
            <CrossSellCheckoutList items={items} />
          </View>
          {isComplete ? null : <LoadingScreen veil="white" />}
        </View>
      )}
    </View>
  );
}

/**
 * The delivery link is added for Germany only and scrolls with the cards, as it sits inside the
 * same ScrollView.
 */
function CrossSellCheckoutList({ items }: { items: CrossSellItem[] }) {
  const navigation = useNavigation();
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {items.map((item, index) => (
        <CrossSellItemCard key={`cross-sell-${item.publicDesignId}`} item={item} index={index} />
      ))}
      {getCountry() === 'DE' ? <DeliveryInfoLink navigation={navigation} /> : null}
    </ScrollView>
  );
}

export function BeforeYouGoModal() {
  const dispatch = useDispatch();
  // The insets keep the panel clear of the system bars. With a top inset of 47 it starts 107 down,
  // and the dimmed page shows above it.
  const { top, bottom } = useInsets();
  const item = useSelector(singleCrossSellItemSelector);
  const isItemLoading = useSelector(isLoadingSingleItem);
  // Loading counts as something, so the sheet can open before the first offer is there and show
  // its loading screen.
  const hasSomething = useSelector(
    (state) =>
      Boolean(getCrossSellCheckoutItems(state)?.length) || isCrossSellCheckoutLoading(state),
  );
  // Once set it stays until this component is unmounted. The store's flag is left alone, so a
  // newly mounted modal can still show the offers.
  const [isTooLate, setIsTooLate] = useState(false);
  const isWanted = useSelector(isCrossSellVisible) && !isTooLate;
  // What is wanted and what is visible are kept apart: the code below goes by isVisible, because
  // the sheet may want to open and not have its turn yet.
  const isVisible = useTurn(isWanted && (hasSomething || Boolean(item)));

  const canOrder = !useSelector(isOrderNotReady);
  // The timer runs only while the order can be placed and the sheet is closed. If offers open it
  // after 100 ms, the cleanup cancels the timer and the sheet stays; after 400 ms without it,
  // isTooLate keeps it shut. It also starts again after the sheet is closed, so later offers don't
  // reopen it.
  useEffect(() => {
    if (!canOrder || isVisible) return;
    // It would slide under the finger that places the order. The next order is another chance.
    const timer = setTimeout(() => setIsTooLate(true), REACTION_TIME);
    return () => clearTimeout(timer);
  }, [canOrder, isVisible]);

  const isAsking = useSelector(isCrossSellCheckoutLoading);
  // Waiting is measured only while the sheet is visible. A single item that is already there ends
  // it, even if the list is still loading, because the list isn't shown then.
  const isLate = useIsLate(isVisible && (isItemLoading || (!item && isAsking)) ? 'offers' : null);
  useEffect(() => {
    // Nobody who wants to order waits for an offer.
    if (isLate) dispatch(setIsCrossSellVisible(false));
  }, [isLate, dispatch]);

  // Every way out that the customer has runs through here: the cross, the system's back request
  // and the poster's skip button. Clearing the flag in the store is what makes isWanted false and
  // so closes the sheet.
  function close() {
    trackAnalyticsEvent(AnalyticsEvent.CROSS_SELL_CHECKOUT_CLOSE);
    dispatch(setIsCrossSellVisible(false));
  }

  return (
    <Modal
      visible={isVisible}
      transparent
      animationType="slide"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={close}
      // Also by what ends the proposals. Then there are none until the next start.
      onDismiss={close}
      aria-label={tr('before_you_go')}
    >
      <View style={[styles.page, { paddingTop: top + 60 }]}>
        <View style={[styles.panel, { paddingBottom: bottom }]} testID="before_you_go">
          <CloseButton onPress={close} style={styles.close} testID="before_you_go.close" />
          {isItemLoading ? (
            <LoadingScreen />
          ) : item ? (
            <BirthPosterCrossSellCard item={item} onSkip={close} />
          ) : (
            <BeforeYouGoList />
          )}
        </View>
      </View>
    </Modal>
  );
}

/**
 * The close button comes before the content in the tree, so without zIndex the content would be
 * drawn over it and take its touches.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  panel: {
    flex: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: colors.white,
  },
  close: {
    position: 'absolute',
    top: 4,
    right: 0,
    zIndex: 1,
    minHeight: 44,
    justifyContent: 'center',
  },
  all: { flex: 1 },
  head: { gap: 4, paddingTop: 20, paddingHorizontal: 20, paddingBottom: 12 },
  // Beside the close button.
  title: { paddingHorizontal: 44 },
  hidden: { opacity: 0 },
  list: { padding: 20, paddingTop: 8, gap: 16 },
});
