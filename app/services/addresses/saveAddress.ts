import { StackActions } from '@react-navigation/native';
import { delay } from '../../helpers/delay';
import { backAction, resetNavigationAction } from '../../navigation/actions';
import {
  getLeafRouteName,
  getStackRoutes,
  NavigationService,
} from '../../navigation/NavigationService';
import type { RouteName, RouteParams } from '../../navigation/RouteParams';
import { setErrorText } from '../../state/global';
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import type { AppThunk } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { describeFailure } from '../api/describeFailure';
import { postShopData } from '../api/shopData';
import { cartSetShippingMethods, orderAddressUpdate, sendCartTo } from '../cart/cartDeliveryThunks';
import { ADDRESS_FIELDS, type AddressForm } from './addressForm';
import { refreshAddresses } from './refreshAddresses';
import { resolveAustraliaZoneId } from './resolveAustraliaZoneId';

type Params = NonNullable<RouteParams['EditAddress']>;

/** The shop works out by itself where in a basket an address matters. */
const SETTLING_TIME = 500;

function bodyOf(form: AddressForm, isPlaced: boolean) {
  const { shipmentAddressId, ...fields } = form;
  return {
    ...(!isPlaced && { shipmentAddressId }),
    ...fields,
    ...(form.countryId === 'AU' && {
      australiaZoneId: resolveAustraliaZoneId(form.zoneCode, form.zip),
    }),
    validate: 1,
  };
}

const isSame = (address: ShipmentAddress, form: AddressForm) =>
  ADDRESS_FIELDS.every(
    (field) => field === 'zoneCode' || (address[field] ?? '') === form[field].trim(),
  );

/** Whether the shop has said no. After anything else, what was sent may be there. */
const isRefusal = (error: unknown) => {
  const { code, details } = error as { code?: string; details?: unknown };
  return Boolean(details || (code && !code.startsWith('HTTP_')));
};

/** An answer got lost, and nobody could say whether the shop has the new address. */
let isUnclear = false;

const findSame = (addresses: readonly ShipmentAddress[], form: AddressForm) =>
  addresses.findLast((address) => isSame(address, form))?.shipmentAddressId;

const findSaved =
  (form: AddressForm): AppThunk<Promise<number | undefined>> =>
  async (dispatch) => {
    const addresses = await dispatch(refreshAddresses());
    isUnclear = false;
    return findSame(addresses, form);
  };

/** The other screens know the address even while the shop can't list it. */
const keepInList =
  (saved: ShipmentAddress): AppThunk =>
  (dispatch, getState) => {
    const others = getState().shipmentAddresses.list.filter(
      ({ shipmentAddressId }) => shipmentAddressId !== saved.shipmentAddressId,
    );
    dispatch(shipmentAddresses.setData({ list: [...others, saved] }));
  };

/** Sends the address once: a second time would make two of it. */
const send =
  (form: AddressForm, isPlaced: boolean): AppThunk<Promise<number>> =>
  async (dispatch, getState) => {
    const isNew = isPlaced || !form.shipmentAddressId;
    // Of a placed order, only the move there may have been refused.
    const known = isUnclear
      ? isNew && (await dispatch(findSaved(form)))
      : isPlaced && findSame(getState().shipmentAddresses.list, form);
    if (known) return known;
    try {
      const saved = await postShopData<ShipmentAddress>(
        isNew ? 'shipmentAddressAdd' : 'shipmentAddressUpdate',
        bodyOf(form, isPlaced),
        1,
        undefined,
        true,
      );
      const { shipmentAddressId } = saved;
      await dispatch(refreshAddresses()).catch(() => dispatch(keepInList(saved)));
      return shipmentAddressId;
    } catch (error) {
      if (isRefusal(error)) throw error;
      isUnclear = isNew;
      // Where only an answer got lost, the address is there all the same.
      const saved = await dispatch(findSaved(form)).catch(() => undefined);
      if (!saved) throw error;
      return saved;
    }
  };

function goBackTo(name: RouteName) {
  const action = backAction(name);
  if (action) NavigationService.dispatch(action);
}

/** Sends a placed order to another address. What it is paid from stays. */
const moveOrder =
  (shippingAddressId: number, { orderId, billingAddress }: Params): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const answer = await orderAddressUpdate([
      {
        orderId: Number(orderId),
        billingAddressId: billingAddress?.shipmentAddressId,
        shippingAddressId,
      },
    ]);
    const error = answer?.error as { message?: string; internalMessage?: string } | undefined;
    if (error) {
      const { message = error.internalMessage } = error;
      dispatch(setErrorText(describeFailure({ ...error, message })));
      return;
    }
    dispatch(setErrorText(''));
    goBackTo('OrderDetails');
  };

/** The basket goes there, and the customer back to the order. */
const deliverThere =
  (id: number, isNewCustomer: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().cart.carts.length > 0) await dispatch(sendCartTo(id));
    await delay(SETTLING_TIME);
    dispatch(cartSetShippingMethods());
    trackAnalyticsEvent(AnalyticsEvent.DELIVERY_ADDRESS_SELECTED, { is_new: true });
    if (isNewCustomer) {
      const action = resetNavigationAction('Basket', null, true);
      if (action) NavigationService.dispatch(action);
    }
    const isBelow = getStackRoutes().some(({ name }) => name === 'ReviewOrder');
    const isFormShown = getLeafRouteName() === 'EditAddress';
    // The way back from the order leads to the basket, not to a form that is done with.
    if (!isBelow && isFormShown) NavigationService.dispatch(StackActions.replace('ReviewOrder'));
    else goBackTo('ReviewOrder');
  };

/** Saves an address and goes on to where its form was opened for. Fails with what the shop says. */
export const saveAddress =
  (form: AddressForm, params: Params = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { fromRouteName } = params;
    const id = await dispatch(send(form, fromRouteName === 'OrderDetails'));
    if (fromRouteName === 'AddressBook') return goBackTo('AddressBook');
    if (fromRouteName === 'ReviewOrder') {
      NavigationService.dispatch(StackActions.push('ListAddresses', { fromBasket: true }));
      return;
    }
    if (fromRouteName === 'OrderDetails') return dispatch(moveOrder(id, params));
    return dispatch(deliverThere(id, fromRouteName === 'Registration'));
  };
