/*
 * Wraps a preview in one of two ways. Opened from the basket, the preview stands alone; otherwise
 * it gets a line about issues above it and a bar with a button below. A press on that button first
 * checks for issues: with some, a dialog opens whose order button continues the purchase, and
 * without any the purchase starts at once. It then passes a possible way back to the order, the
 * membership offer, the adding to the basket and the choice of the next screen, in this order.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Later } from '../../common/Later';
import { namesOf } from '../../common/namesOf';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import { getStackRoutes } from '../../navigation/NavigationService';
import type { PreviewParams, ReviewParams } from '../../navigation/RouteParams';
import { resetAndGoToPurchaseFlow } from '../../navigation/resets';
import type { Navigation } from '../../navigation/ScreenProps';
import {
  designIssuesCountSelector,
  designIssuesSelector,
} from '../../state/designStructureSelectors';
import { setShowPostponedIssues } from '../../state/editor';
import { useSelector, useStore } from '../../state/hooks';
import { DesignIssuesModal } from '../designIssues/DesignIssuesModal';
import { IssuesBeforeOrder } from '../designIssues/IssuesBeforeOrder';
import { IssuesLine } from './IssuesLine';
import { buyDesign, shouldShowFrameUpsellScreenSelector } from './purchaseStep';
import { usePurchase } from './usePurchase';

interface PreviewFooterProps {
  navigation: Navigation;
  route: { params?: PreviewParams | ReviewParams };
  /** Begins the test ids of its buttons. */
  testID: string;
  children: ReactNode;
}

/** What the list of issues was opened by. */
type Opened = 'line' | 'next' | null;

/** Stands around a preview: what is wrong with the design, and the way to the basket. */
export function PreviewFooter({ children, ...footer }: PreviewFooterProps) {
  const { bottom } = useInsets();
  // Params may be missing, in which case fromBasket is undefined and the full footer is drawn.
  const { fromBasket } = (footer.route.params ?? {}) as ReviewParams;
  if (fromBasket) {
    return (
      <View style={[styles.whole, { paddingBottom: Math.max(20, bottom) }]}>
        <Later>{children}</Later>
      </View>
    );
  }
  return (
    <Later>
      <Footer {...footer}>{children}</Footer>
    </Later>
  );
}

function Footer({ navigation, route: { params }, testID, children }: PreviewFooterProps) {
  // The handlers read the state with getState when they run, so they decide by what holds at the
  // press and not at the last drawing.
  const { dispatch, getState } = useStore();
  const { bottom } = useInsets();
  const issues = useSelector(designIssuesSelector);
  const { isBusy, press, passMembership } = usePurchase(params);
  // One value for both dialogs, so they can't be open together.
  const [opened, setOpened] = useState<Opened>(null);
  const close = () => setOpened(null);
  const { shouldBeginCheckout } = params ?? {};

  const addProductToBasket = () =>
    press(() => {
      // An item of the order that waits below was changed.
      const isOrderBelow = getStackRoutes().some(({ name }) => name === 'ReviewOrder');
      // With a new product or a checkout to begin, the purchase goes on below even if the order is
      // in the stack.
      if (isOrderBelow && !getState().global.isProductCreate && !shouldBeginCheckout) {
        // Returns before buyDesign, so going back to the order adds nothing to the basket here.
        return navigation.dispatch(backAction('ReviewOrder')!);
      }
      // Where the membership is offered, this step runs later, from the offer's callback, and the
      // press itself ends as soon as the offer is opened.
      return passMembership(() => {
        // Read before the design is bought, so that nothing buyDesign changes in the state can
        // alter the choice of screen.
        const isFrameOffered = shouldShowFrameUpsellScreenSelector(getState());
        // Isn't awaited: the next screen opens while the design may still be on its way into the
        // basket. buyDesign also prevents its own navigation, which leaves that to the two lines
        // below.
        dispatch(buyDesign(shouldBeginCheckout));
        if (isFrameOffered) return navigation.navigate('FrameUpsell', { shouldBeginCheckout });
        return dispatch(resetAndGoToPurchaseFlow(navigation, shouldBeginCheckout));
      });
    });

  function onPressNext() {
    if (designIssuesCountSelector(getState()) > 0) setOpened('next');
    else addProductToBasket();
  }

  // Shared by both dialogs. The postponed issues are switched on before going back, so the screen
  // below already finds them shown.
  function onFix() {
    close();
    dispatch(setShowPostponedIssues(true));
    navigation.goBack();
  }

  return (
    <View style={styles.whole}>
      <IssuesLine onPress={() => setOpened('line')} testID={`${testID}.designIssuesButton`} />
      <View style={styles.whole}>{children}</View>
      <View style={[styles.bar, { paddingBottom: Math.max(20, bottom) }]}>
        <ThemeButton
          title={tr('common.next')}
          onPress={onPressNext}
          isLoading={isBusy}
          {...namesOf(`${testID}.nextButton`)}
        />
      </View>
      <DesignIssuesModal
        visible={opened === 'line'}
        designIssues={issues}
        onRequestClose={close}
        onIgnoreButtonPress={close}
        onFixButtonPress={onFix}
      />
      <IssuesBeforeOrder
        issues={issues}
        isOpen={opened === 'next'}
        onClose={close}
        onFix={onFix}
        onBackToEditing={() => navigation.goBack()}
        onOrder={addProductToBasket}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  bar: { padding: 20 },
});
