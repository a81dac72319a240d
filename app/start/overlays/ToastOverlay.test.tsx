/*
 * Checks how long a toast stays and when its `onHide` is called, with a real store and Jest's fake
 * clock. `setUp` renders the overlay and returns the function that dispatches a record; that
 * function and `wait` both run inside `act`, so effects have settled before the next expectation.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import {
  globalTemporaryReducer,
  setToastParams,
  type ToastParams,
} from '../../state/globalTemporary';
import { ToastOverlay } from './ToastOverlay';

function setUp() {
  const store = configureStore({
    reducer: { globalTemporary: globalTemporaryReducer },
    // Toast records carry functions such as `onHide`, which the check would complain about.
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  render(
    <Provider store={store}>
      <ToastOverlay />
    </Provider>,
  );
  return (params: ToastParams | null) => act(() => void store.dispatch(setToastParams(params)));
}

const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('gives a second toast its full time, and never tells the replaced one that it hid', () => {
  const show = setUp();
  const firstHid = jest.fn();
  const secondHid = jest.fn();

  show({ text: 'First', duration: 0, onHide: firstHid });
  wait(1000);
  show({ text: 'Second', onHide: secondHid });
  // The first toast, whose duration of 0 means the usual 3000, would have ended during this wait:
  // the clock now stands at 3999.
  wait(2999);
  expect(screen.getByText('Second')).toBeTruthy();
  wait(1);
  expect(screen.queryByText('Second')).toBeNull();
  expect(firstHid).not.toHaveBeenCalled();
  expect(secondHid).toHaveBeenCalledTimes(1);
});

it('still tells a toast that was taken away from outside', () => {
  const show = setUp();
  const onHide = jest.fn();
  show({ text: 'Saved', duration: 500, onHide });
  show(null);
  expect(screen.queryByText('Saved')).toBeNull();
  wait(500);
  expect(onHide).toHaveBeenCalledTimes(1);
});

it('stays as long as somebody is at what it offers', () => {
  const show = setUp();
  show({ text: 'Removed', actionText: 'Undo', onPress: () => {} });
  act(() => screen.getByRole('button', { name: 'Undo' }).focus());
  wait(60_000);
  // The time begins anew here, in full, however long the button had the focus.
  act(() => screen.getByRole('button', { name: 'Undo' }).blur());
  wait(2999);
  expect(screen.getByText('Removed')).toBeTruthy();
  wait(1);
  expect(screen.queryByText('Removed')).toBeNull();
});
