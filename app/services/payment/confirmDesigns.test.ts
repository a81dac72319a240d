import { BMAlert } from '../../platform/alert';
import { dispatch } from '../../runtime';
import { type CartState, cartSetData } from '../../state/cart';
import { remove, save } from '../../state/draft';
import { openShopWith } from '../testing/openShopWith';
import { confirmDesigns } from './confirmDesigns';

jest.mock('../../platform/alert', () => ({ BMAlert: jest.fn() }));

const { store } = openShopWith({});
const cartOf = (designUpdatedAt: number) =>
  ({
    carts: [
      {
        orderId: 1,
        items: [{ orderItemId: 3, customerDesignId: 7, name: 'Mug', designUpdatedAt }],
      },
    ],
  }) as unknown as CartState;
const own = (lastSavedToBackendAt: number) =>
  save({
    draft: {
      ts: 1,
      designStructure: { draftId: 'draft-1', customerDesignId: 7, lastSavedToBackendAt },
    },
  });

test.each([
  ['nothing', 10, 10, undefined, false],
  ['what this device has saved itself', 10, 20, 20, false],
  ['what another device has saved', 10, 20, 10, true],
  ['what another one has saved, without a copy here', 10, 20, undefined, true],
  ['what has become two designs', 20, 20, 'left', true],
])('%s asks the orderer', async (_name, before, after, saved, isAsked) => {
  store.dispatch(remove('draft-1'));
  if (saved) store.dispatch(own(Number(saved) || 10));
  store.dispatch(cartSetData(cartOf(before)));
  const seen = store.getState();
  if (saved === 'left') store.dispatch(remove('draft-1'));
  store.dispatch(cartSetData(cartOf(after)));
  jest.mocked(BMAlert).mockReset();
  jest.mocked(BMAlert).mockImplementation((_title, _message, buttons) => {
    buttons?.at(-1)?.onPress?.();
  });
  expect(await dispatch(confirmDesigns(seen, cartOf(after)))).toBe(true);
  expect(BMAlert).toHaveBeenCalledTimes(isAsked ? 1 : 0);
});
