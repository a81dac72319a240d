import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../../../common/loading/LoadingScreen';
import { Modal } from '../../../../common/modals/Modal';
import { useTurn } from '../../../../common/modals/turns';
import { CloseButton } from '../../../../common/theme/CloseButton';
import { colors } from '../../../../common/theme/colors';
import { useInsets } from '../../../../common/useInsets';
import { useIsLate } from '../../../../common/useIsLate';
import { tr } from '../../../../localisation/tr';
import { AnalyticsEvent } from '../../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../../services/analytics/trackAnalyticsEvent';
import {
  getCrossSellCheckoutItems,
  isCrossSellCheckoutLoading,
  isCrossSellVisible,
  isLoadingSingleItem,
  setIsCrossSellVisible,
  singleCrossSellItemSelector,
} from '../../../../state/crossSell';
import { useDispatch, useSelector } from '../../../../state/hooks';
import { BeforeYouGoList } from './BeforeYouGoList';
import { BirthPosterCrossSellCard } from './BirthPosterCrossSellCard';

export function BeforeYouGoModal() {
  const dispatch = useDispatch();
  const { top, bottom } = useInsets();
  const item = useSelector(singleCrossSellItemSelector);
  const isItemLoading = useSelector(isLoadingSingleItem);
  const hasSomething = useSelector(
    (state) =>
      Boolean(getCrossSellCheckoutItems(state)?.length) || isCrossSellCheckoutLoading(state),
  );
  const isWanted = useSelector(isCrossSellVisible);
  const isVisible = useTurn(isWanted && (hasSomething || Boolean(item)));

  const isAsking = useSelector(isCrossSellCheckoutLoading);
  const isLate = useIsLate(isVisible && (isItemLoading || (!item && isAsking)) ? 'offers' : null);
  useEffect(() => {
    // Nobody who wants to order waits for an offer.
    if (isLate) dispatch(setIsCrossSellVisible(false));
  }, [isLate, dispatch]);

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
});
