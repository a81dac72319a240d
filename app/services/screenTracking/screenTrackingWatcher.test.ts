/*
 * Runs the screen watcher against a real store, with analytics, crash log and navigation replaced
 * by mocks. `show` sets what the navigation mocks report and then dispatches the screen action, so
 * that the listener and the mocks agree on what is visible. Both tests share one store and one
 * registered watcher, and within the first test the call counts add up from step to step.
 */
import { configureStore } from '@reduxjs/toolkit';
import {
  getLeafRouteName,
  getStackRoutes,
  NavigationService,
} from '../../navigation/NavigationService';
import { analytics } from '../../platform/analytics';
import { crashReports } from '../../platform/crashReports';
import { listenerMiddleware, startAppListening } from '../../state/listeners';
import { rootReducer } from '../../state/rootReducer';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import { screenShown } from './screenShown';
import { screenTrackingWatcher } from './screenTrackingWatcher';

jest.mock('../../platform/analytics', () => ({ analytics: { logEvent: jest.fn() } }));
jest.mock('../../platform/crashReports', () => ({
  crashReports: { writeLine: jest.fn(), captureError: jest.fn() },
}));
jest.mock('../../navigation/NavigationService', () => ({
  getLeafRouteName: jest.fn(),
  getStackRoutes: jest.fn(),
  NavigationService: { navigate: jest.fn() },
}));

const store = configureStore({
  reducer: rootReducer,
  middleware: (defaults) => defaults().concat(listenerMiddleware.middleware),
});
screenTrackingWatcher(startAppListening);

/**
 * A timer fires after the promise callbacks that are already due, so the listener has gone as far
 * as it can before the test looks.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** The customer sees the top of this stack. */
async function show(...stack: string[]) {
  const routeName = stack.at(-1)!;
  // The effect asks for the leaf route while it handles the action, so the mocks must be set
  // before the dispatch.
  jest.mocked(getStackRoutes).mockReturnValue(stack.map((name) => ({ name, key: name })) as never);
  jest.mocked(getLeafRouteName).mockReturnValue(routeName);
  store.dispatch(screenShown(routeName));
  await settled();
}

test('an empty address list leads to the form, but not on the way back from it', async () => {
  const { navigate } = jest.mocked(NavigationService);
  store.dispatch(shipmentAddresses.setData({ isLoading: true }));
  await show('Basket', 'ListAddresses');
  expect(navigate).not.toHaveBeenCalled();
  // The effect of the visit above is still waiting for a loaded list. This action ends that wait,
  // so the form opens without another screen action.
  store.dispatch(shipmentAddresses.setData({ isLoading: false, list: [] }));
  await settled();
  expect(navigate.mock.calls).toEqual([['EditAddress']]);

  await show('Basket', 'ListAddresses', 'EditAddress');
  await show('Basket', 'ListAddresses');
  // The return to the list is a back action, as the third log line shows, and the effect stops
  // there although the list is still empty.
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(jest.mocked(crashReports.writeLine).mock.calls.flat()).toEqual([
    'Screen: ListAddresses',
    'Screen: EditAddress',
    'Back to previous screen',
  ]);

  // Who left before the list was there stays where they are.
  store.dispatch(shipmentAddresses.setData({ isLoading: true }));
  // When the list arrives, the leaf route is ReviewOrder, so the second look at the route holds
  // the navigation back.
  await show('Basket', 'ListAddresses', 'ReviewOrder', 'ListAddresses');
  await show('Basket', 'ListAddresses', 'ReviewOrder');
  store.dispatch(shipmentAddresses.setData({ isLoading: false, list: [] }));
  await settled();
  expect(navigate).toHaveBeenCalledTimes(1);

  // Nobody knows whether there are any.
  await show('Basket', 'ListAddresses');
  // Without a list in the payload, `list?.length` is undefined and not 0, so even an effect that
  // is waiting would not open the form.
  store.dispatch(shipmentAddresses.setData({ isLoading: false }));
  await settled();
  expect(navigate).toHaveBeenCalledTimes(1);
});

test('an error ends its own task, not the watcher', async () => {
  // The watcher asks for the route outside its try, so this error leaves the effect. The watcher
  // itself doesn't write the line expected below.
  jest.mocked(getLeafRouteName).mockImplementationOnce(() => {
    throw new Error('broken');
  });
  store.dispatch(screenShown('Home'));
  await settled();
  expect(crashReports.writeLine).toHaveBeenLastCalledWith('Error: broken');
  // A second screen must still be recorded, which shows that the listener stayed registered.
  await show('Home');
  expect(analytics.logEvent).toHaveBeenLastCalledWith('screen_view', {
    screen_name: 'Home',
    screen_class: 'Home',
  });
});
