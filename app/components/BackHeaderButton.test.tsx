/*
 * Checks when the back button is shown and in which order a press does its work. Each test draws
 * the button with a real store and a fake navigation whose functions, like the callback and the
 * tab bar's listener, write their names into one list. That list shows both what ran and in which
 * order.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { hideTabBar, tabBar } from '../navigation/tabBar';
import { globalReducer, setProductUpdateMode } from '../state/global';
import { BackHeaderButton, type BackHeaderButtonProps } from './BackHeaderButton';

// The button is drawn outside a navigation container, where the real hook would throw.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

function setUp(props?: Partial<BackHeaderButtonProps>) {
  const store = configureStore({ reducer: { global: globalReducer } });
  // Starts in the mode that hides the button, so a test that wants to press it has to ignore the
  // mode.
  store.dispatch(setProductUpdateMode());
  const calls: string[] = [];
  const log = (name: string) => () => void calls.push(name);
  const navigation = {
    goBack: log('back'),
    dispatch: log('dispatch'),
    getId: () => 'HomeTab',
  };
  // Hidden first, so that showing it again is a change to report; the listener comes after this,
  // so the hiding isn't logged.
  hideTabBar(navigation as never);
  const stop = tabBar.subscribe(log('tab bar'));
  render(
    <Provider store={store}>
      <BackHeaderButton navigation={navigation as never} callback={log('callback')} {...props} />
    </Provider>,
  );
  const button = screen.queryByTestId('common.Back');
  // A hidden button isn't pressed, and the list stays empty.
  if (button) fireEvent.click(button);
  stop();
  return { calls, isProductCreate: store.getState().global.isProductCreate };
}

const shouldIgnoreProductCreateMode = true;

it('hides while an existing product is changed', () => {
  expect(setUp().calls).toEqual([]);
  expect(screen.queryByTestId('common.Back')).toBeNull();
});

it('prepares the way, calls back, then goes back', () => {
  expect(
    setUp({ shouldIgnoreProductCreateMode, showTabBar: true, shouldSetProductCreateMode: true }),
  ).toEqual({ calls: ['tab bar', 'callback', 'back'], isProductCreate: true });
});

it('leaves everything but the preparations to a back function', () => {
  const backFunction = jest.fn();
  const { calls } = setUp({
    shouldIgnoreProductCreateMode,
    showTabBar: true,
    backFunction,
    backActionRoute: 'Home',
  });
  // The callback and the navigation are skipped, although a route was given too.
  expect(calls).toEqual(['tab bar']);
  expect(backFunction).toHaveBeenCalledTimes(1);
});
