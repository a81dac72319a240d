/*
 * Checks that opting in to e-mail starts from the level the shop reports, not from the one in the
 * app, and that the result reaches both the profile and the user in the state.
 */
import { communicationLevelSelector } from '../../state/customerProfile';
import { openShopWith } from '../testing/openShopWith';
import { optInToEmail } from './optInToEmail';

// Each row holds the level at the shop before and the one expected after: 6 is SMS alone, so
// adding e-mail gives 7.
test.each([
  ['nothing', 1, 5],
  ['e-mail', 5, 5],
  ['SMS', 6, 7],
  ['both', 7, 7],
])('who agreed to %s on another device keeps that, and gets e-mail', async (_, before, after) => {
  const { store, login } = openShopWith({
    customerProfile: () => ({ personalInfo: { communicationLevel: before } }),
    updateCommunicationLevel: ({ json }) => json,
    cartGet: () => ({}),
  });
  // Logs in with level 1 in every row, so a result of 7 can't come from the local user.
  login({ customerId: 7, roleId: 2, communicationLevel: 1 });
  await store.dispatch(optInToEmail());
  expect(communicationLevelSelector(store.getState())).toBe(after);
  expect(store.getState().user.user.communicationLevel).toBe(after);
});

test('nothing is changed while the shop can’t say what was agreed', async () => {
  const { store, login, asked } = openShopWith({
    customerProfile() {
      throw new TypeError('Network request failed');
    },
    updateCommunicationLevel: ({ json }) => json,
  });
  login({ customerId: 7, roleId: 2, communicationLevel: 1 });
  await expect(store.dispatch(optInToEmail())).rejects.toThrow();
  expect(asked('updateCommunicationLevel')).toHaveLength(0);
});
