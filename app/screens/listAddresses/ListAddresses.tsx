/*
 * Lets the customer choose the shipping address of the basket, and edit or add addresses. The
 * outer component loads the list where needed, sends those who aren't logged in to the login, and
 * frames the page; the inner one draws the rows. A press on a row dispatches the choice, and the
 * mark moves when the first basket in the store has the new address ID. The dots of a row open one
 * action sheet that all rows share.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { MoreButton } from '../../components/basket/MoreButton';
import { ChoiceControl, grayBoxRadio } from '../../components/catalogue/ChoiceControl';
import { AddressActionSheet } from '../../components/delivery/AddressActionSheet';
import { AddressView } from '../../components/delivery/AddressView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useLoad } from '../../components/useLoad';
import { useScreenFrame } from '../../components/useScreenFrame';
import { latestOnly } from '../../helpers/latestOnly';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AddressFieldSet, formatAddress } from '../../services/addresses/formatAddress';
import { refreshAddresses } from '../../services/addresses/refreshAddresses';
import { selectAddress } from '../../services/addresses/selectAddress';
import { currentUser } from '../../services/login/currentUser';
import { loginAndNavigate } from '../../services/login/loginAndNavigate';
import { setErrorText } from '../../state/global';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { type ShipmentAddress, shipmentAddressesSelectors } from '../../state/shipmentAddresses';
import { AddressListNextBar } from './components/AddressListNextBar';

/**
 * Both callbacks take the address or its ID as an argument, so all rows can share the same two
 * functions.
 */
interface AddressRowProps {
  address: ShipmentAddress;
  index: number;
  isChosen: boolean;
  onPress: (shipmentAddressId: number) => void;
  onMore: (address: ShipmentAddress) => void;
}

/**
 * With `memo`, a row is drawn again only when one of its props changes. When the choice moves from
 * the third address to the fifth, those two rows change and the others stay, as long as their
 * address objects are the same.
 */
const AddressRow = memo(({ address, index, isChosen, onPress, onMore }: AddressRowProps) => {
  // The address as one text, used as the spoken label of both the choice and the dots button, so a
  // screen reader can tell the rows apart.
  const text = formatAddress(address, AddressFieldSet.NAME_AND_ADDRESS);
  return (
    <View>
      <ChoiceControl
        isChecked={isChosen}
        onPress={() => onPress(address.shipmentAddressId)}
        accessibilityLabel={text}
        style={[grayBoxRadio.radio, isChosen && grayBoxRadio.radioSelected]}
        checkboxStyle={grayBoxRadio.radioBox}
        label={
          <AddressView
            {...address}
            style={[grayBoxRadio.titleContainer, styles.address]}
            testID={`shipment.address.ID${index}`}
          />
        }
        testID={`radio.titleContainer.ID${index}`}
      />
      <View style={styles.more}>
        <MoreButton
          label={text}
          onPress={() => onMore(address)}
          testID={`shipment.address.dots.ID${index}`}
        />
      </View>
    </View>
  );
});

/** Where the order goes. */
export default function ListAddresses({ route }: ScreenProps<'ListAddresses'>) {
  // `getState` reads the store at the moment of loading without drawing the screen again at every
  // change.
  const { dispatch, getState } = useStore();
  const errorText = useSelector(({ global }) => global.errorText);
  // The way here has asked for them, and goes on without an answer.
  const { hasFailed, retry } = useLoad(async () => {
    // A list that is already there is used as it is. Only an empty one is asked for again, and
    // only for a customer who is logged in.
    const isKnown = getState().shipmentAddresses.list.length > 0;
    if (currentUser().customerId && !isKnown) await dispatch(refreshAddresses());
  });
  useScreenFrame({
    title: tr('shipment_address.title'),
    back: { isCloseButton: true, backActionRoute: ['ReviewOrder', 'Basket'] },
    tabBar: 'hidden',
  });

  useEffect(() => {
    // The error text is shared through the global state, so one left from another screen would
    // otherwise show in the banner here.
    dispatch(setErrorText(''));
    if (!currentUser().customerId) loginAndNavigate('ListAddresses', {}, false);
  }, [dispatch]);

  // Coming back online refreshes the list even if it is known. A failure then is ignored, and the
  // rows already there remain.
  return (
    <OfflineBannerContainer
      isBelowHeader
      onConnect={() => dispatch(refreshAddresses()).catch(() => {})}
    >
      <MessageBanner error={errorText} testID="shipment_address.error" />
      <AddressList hasFailed={hasFailed} retry={retry} />
      <AddressListNextBar fromBasket={route.params?.fromBasket ?? false} />
    </OfflineBannerContainer>
  );
}

/**
 * The retry row stands in the list's empty place, so it shows only when loading failed and there
 * are no addresses. With rows present, a failure leaves them as they are.
 */
function AddressList({ hasFailed, retry }: { hasFailed: boolean; retry: () => void }) {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const addresses = useSelector(shipmentAddressesSelectors.getShipmentAddressesList);
  const isLoading = useSelector(({ shipmentAddresses }) => shipmentAddresses.isLoading);
  // Only the first basket counts. Without one this is undefined, and no row is marked.
  const chosenId = useSelector(({ cart }) => cart.carts[0]?.shippingAddressId);
  // Kept apart from `isAsking`: closing the sheet leaves the address in place, so its content
  // doesn't vanish while it closes.
  const [asked, setAsked] = useState<ShipmentAddress>();
  const [isAsking, setIsAsking] = useState(false);
  // `latestOnly` is handed over uncalled, so React runs it once and `beginChoice` stays the same
  // function for the life of the list. Calling it in the render would start a new one each time.
  const [beginChoice] = useState(latestOnly);
  useEffect(
    // What was chosen for a basket that is still empty is forgotten with the list.
    () => () => {
      // Called for its effect alone when the list goes away; what it returns is dropped.
      beginChoice();
    },
    [beginChoice],
  );
  // The rows stay as they are while the basket changes.
  const actions = useRef({
    // This object is the one from the first render. That is sound because it uses only `dispatch`,
    // `beginChoice` and state setters, which don't change. A prop or a selected value used in here
    // would keep its first value for good.
    choose: (id: number) => {
      // Each press begins a new choice and sends its result along with the ID, so quick presses on
      // two rows can be told apart.
      dispatch(selectAddress(id, beginChoice()));
    },
    // The address is set together with the flag, so the sheet opens with the row that was pressed.
    ask: (address: ShipmentAddress) => {
      setAsked(address);
      setIsAsking(true);
    },
  }).current;

  // The loading screen is only for a first load with nothing to show. A refresh keeps the rows in
  // view, and a retry after a failure keeps the page with its button for new addresses.
  if (isLoading && !hasFailed && addresses.length === 0) return <LoadingScreen />;
  return (
    <>
      <FlatList
        data={addresses}
        keyExtractor={({ shipmentAddressId }) => String(shipmentAddressId)}
        extraData={chosenId}
        renderItem={({ item, index }) => (
          <AddressRow
            address={item}
            index={index}
            isChosen={item.shipmentAddressId === chosenId}
            onPress={actions.choose}
            onMore={actions.ask}
          />
        )}
        ListHeaderComponent={
          <ThemeText
            small
            center
            color={colors.fontPrimaryLight3}
            style={styles.header}
            {...namesOf('shipment_address.header')}
          >
            {tr('shipment_address.header')}
          </ThemeText>
        }
        ListEmptyComponent={
          hasFailed ? <RetryRow onRetry={retry} testID="shipment_address.retry" /> : undefined
        }
        ListFooterComponent={
          <View style={styles.footer}>
            <ThemeButton
              secondary
              shrink
              theme="smallCentered"
              title={tr('common.add_new_address')}
              onPress={() => navigation.navigate('EditAddress')}
              testID="common.add_new_address"
            />
          </View>
        }
        style={styles.page}
        contentContainerStyle={styles.list}
      />
      <AddressActionSheet
        isVisible={isAsking}
        onClose={() => setIsAsking(false)}
        address={asked}
        onEdit={(shipmentAddress) => navigation.navigate('EditAddress', { shipmentAddress })}
      />
    </>
  );
}

/**
 * `page` sizes the visible window of the list, while `list` pads the content that scrolls inside
 * it.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingHorizontal: 20, paddingVertical: 16 },
  header: { marginBottom: 16 },
  footer: { alignItems: 'center', marginTop: 10 },
  address: { paddingRight: 10 },
  // Beside the row's own button, not in it: each can be reached by keyboard.
  more: { position: 'absolute', top: 4, right: 2 },
});
