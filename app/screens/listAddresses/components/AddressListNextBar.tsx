/*
 * Draws the bar under the address list that takes the customer on to the order. The store decides
 * whether it can be pressed: canProgress wants a connection and an order whose delivery address is
 * among the listed ones. A press goes back to ReviewOrder and reports the choice. Coming from the
 * basket the bar has just the next button; otherwise a back button stands in it too.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { BottomButtonBar, type BottomButtonBarProps } from '../../../common/theme/BottomButtonBar';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { tr } from '../../../localisation/tr';
import { backAction } from '../../../navigation/actions';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { onlineStateSelector } from '../../../state/globalSelectors';
import { useSelector } from '../../../state/hooks';
import { shipmentAddressesSelectors } from '../../../state/shipmentAddresses';
import type { RootState } from '../../../state/types';

const BottomBackBar = ({ onBack, ...props }: BottomButtonBarProps & { onBack: () => void }) => (
  <BottomButtonBar {...props}>
    <ThemeButton
      secondary
      rounded
      theme="bottomBack"
      accessibilityLabel={tr('common.back')}
      onPress={onBack}
      buttonStyle={styles.back}
    >
      <MaterialIcon name="arrow-back" size={24} color={colors.fontPrimaryLight2} />
    </ThemeButton>
  </BottomButtonBar>
);

/**
 * Looks at the first cart alone. Without a cart, order is undefined and so is the ID compared,
 * which equals no address number, so the bar stays disabled. An address that has left the list,
 * say 12 when the list holds 10 and 11, disables it as well.
 */
const canProgress = (state: RootState) => {
  const [order] = state.cart.carts;
  const addresses = shipmentAddressesSelectors.getShipmentAddressesList(state);
  return (
    Boolean(onlineStateSelector(state)) &&
    addresses.some(({ shipmentAddressId }) => shipmentAddressId === order?.shippingAddressId)
  );
};

export function AddressListNextBar({ fromBasket }: { fromBasket: boolean }) {
  const navigation = useNavigation();
  const isReady = useSelector(canProgress);
  // Changes the title and nothing else; canProgress already disables the bar while there is no
  // cart.
  const isEmpty = useSelector(({ cart }) => cart.carts.length === 0);
  const bar = {
    isDisabled: !isReady,
    testID: `common.next_${isReady ? 'enabled' : 'disabled'}`,
    onPress() {
      const action = backAction('ReviewOrder');
      if (action) navigation.dispatch(action);
      trackAnalyticsEvent(AnalyticsEvent.DELIVERY_ADDRESS_SELECTED, { is_new: false });
    },
  };
  if (fromBasket) return <BottomButtonBar title={tr('common.next')} {...bar} />;
  return (
    <BottomBackBar
      title={tr(isEmpty ? 'basket.adding_item_to_basket' : 'common.next')}
      onBack={() => navigation.goBack()}
      {...bar}
    />
  );
}

const styles = StyleSheet.create({ back: { marginRight: 10 } });
