import { configureStore } from '@reduxjs/toolkit';
import { newVersion } from '../../platform/newVersion';
import { rootReducer } from '../../state/rootReducer';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { startMonitoring } from './startMonitoring';

jest.mock('../../platform/device', () => ({ device: { readableVersion: '5.2.3.7' } }));
jest.mock('../configuration/getRealtimeConfigValue');

// Without this the spy on `isHere` would outlast its test, and the next check would end before it
// suggests anything.
afterEach(() => jest.restoreAllMocks());

const remote = (values: Record<string, unknown>) =>
  jest
    .mocked(getRealtimeConfigValue)
    .mockImplementation(
      async (key: string, fallback: unknown) => (values[key] ?? fallback) as never,
    );

// In the second row both could apply, and the must wins. In the last, 5.3.0 would be suggested as
// in the fourth, but the unreadable lowest version ends the check before anything is dispatched.
test.each([
  // required, lowest version, advertised version -> must update, should update
  [true, '5.2.3', '5.2.3', false, false],
  [true, '5.2.4', '5.3.0', true, false],
  [false, '5.2.4', '5.2.9', false, false],
  [undefined, undefined, '5.3.0', false, true],
  [true, 'soon', '5.3.0', false, false],
])(
  '%s, lowest %s, advertised %s',
  async (required, lowest, advertised, mustUpdate, shouldUpdate) => {
    remote({
      force_update_required: required,
      force_update_current_version: lowest,
      update_current_version: advertised,
    });
    const { dispatch, getState } = configureStore({ reducer: rootReducer });
    await dispatch(startMonitoring());
    const { updateRequired, updatePopupRequired } = getState().forceAppUpdate;
    expect([updateRequired, updatePopupRequired]).toEqual([mustUpdate, shouldUpdate]);
  },
);

test('whoever has just loaded the page anew has the newest version, and is not kept out', async () => {
  remote({ force_update_required: true, force_update_current_version: '5.2.4' });
  jest.spyOn(newVersion, 'isHere').mockReturnValue(true);
  const { dispatch, getState } = configureStore({ reducer: rootReducer });
  await dispatch(startMonitoring());
  expect(getState().forceAppUpdate.updateRequired).toBe(false);
});

test('a version is suggested on three runs, and no more', async () => {
  remote({ update_current_version: '5.3.0' });
  const { dispatch, getState } = configureStore({ reducer: rootReducer });
  const suggested = [];
  for (let run = 1; run <= 4; run++) {
    await dispatch(startMonitoring());
    suggested.push(getState().forceAppUpdate.updatePopupRequired);
  }
  // The runs find counts of 0, 1, 2 and 3, and 3 is no longer below the limit.
  expect(suggested).toEqual([true, true, true, false]);
  remote({ update_current_version: '5.4.0' });
  await dispatch(startMonitoring());
  expect(getState().forceAppUpdate.updatePopupRequired).toBe(true);
  // The fourth run is counted too, though it suggested nothing; another version has a count of its
  // own.
  expect(getState().global.popupDisplayCounter).toEqual({ '5.3.0': 4, '5.4.0': 1 });
});
