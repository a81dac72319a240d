/*
 * Renders the address screen with an address request that fails as it does without a network,
 * saves while offline, and checks that the banner's message leaves when the store hears that the
 * connection is back.
 */
import { act, screen, within } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { networkStatusChanged } from '../../state/offline';

test('the message that there is no connection goes once there is one', async () => {
  const fail = () => {
    throw new TypeError('Network request failed');
  };
  const answers = { shipmentAddressAdd: fail };
  const { store } = await renderScreen('EditAddress', { answers });
  const connect = (isOnline: boolean) =>
    act(async () => void store.dispatch(networkStatusChanged(isOnline)));
  await connect(false);
  await press('common.done_icon');
  const message = await screen.findByTestId('edit_address.error');
  expect(within(message).getByText('No Internet Connection')).toBeTruthy();
  // Nothing is saved a second time, so this change of state alone has to clear the message.
  await connect(true);
  expect(screen.queryByTestId('edit_address.error')).toBeNull();
});
