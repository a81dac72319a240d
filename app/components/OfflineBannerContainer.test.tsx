/*
 * Drives the banner through a whole outage against a real store holding only the `offline`
 * reducer. `checkState` is mocked, so a probe is answered only when the test calls the callback it
 * was given. Connection changes arrive as dispatched actions, and fake timers, installed before
 * rendering, control how long the success line stays.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { checkState } from '../services/connectivity/networkDetector';
import { networkStatusChanged, offlineReducer } from '../state/offline';
import { OfflineBannerContainer } from './OfflineBannerContainer';

jest.mock('../services/connectivity/networkDetector', () => ({ checkState: jest.fn() }));

const OFFLINE = 'No Internet Connection';
const TRYING = 'Trying to connect ...';
const SUCCESS = 'Successfully connected';

it('says that the connection is lost, tries again when tapped, and reports its return once', () => {
  jest.useFakeTimers();
  const store = configureStore({ reducer: { offline: offlineReducer } });
  const setOnline = (isOnline: boolean) =>
    act(() => void store.dispatch(networkStatusChanged(isOnline)));
  const onConnect = jest.fn();

  setOnline(true);
  render(
    <Provider store={store}>
      <OfflineBannerContainer onConnect={onConnect} />
    </Provider>,
  );
  expect(screen.queryByText(OFFLINE)).toBeNull();

  setOnline(false);
  fireEvent.click(screen.getByText(OFFLINE));
  expect(screen.getByText(TRYING)).toBeTruthy();
  // The tap made the latest call, and its first argument is the callback that waits for the
  // probe's answer.
  const answer = jest.mocked(checkState).mock.lastCall?.[0];
  act(() => answer?.(false));
  expect(screen.getByText(OFFLINE)).toBeTruthy();

  setOnline(true);
  expect(screen.getByText(SUCCESS)).toBeTruthy();
  expect(onConnect).toHaveBeenCalledTimes(1);
  act(() => void jest.advanceTimersByTime(2000));
  expect(screen.queryByText(SUCCESS)).toBeNull();
  jest.useRealTimers();
});
