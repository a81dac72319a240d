import { BMAlert } from '../../platform/alert';
import { appSettings } from '../../platform/appSettings';
import { localPush } from '../../platform/localPush';
import { openShopWith } from '../../services/testing/openShopWith';
import { update } from '../../state/global';
import { allowPush, skipPush } from './answerPushQuestion';

jest.mock('../../platform/alert', () => ({ BMAlert: jest.fn() }));

function start(storedAnswer?: boolean) {
  const shop = openShopWith({ pushNotificationsStatusUpdate: () => ({}) });
  shop.store.dispatch(
    update({ name: 'pushNotificationsPermissionsUserResponse', value: storedAnswer }),
  );
  const outcome = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    const { seenIntro, pushNotificationsPermissionsUserResponse } = shop.store.getState().global;
    return {
      seenIntro,
      stored: pushNotificationsPermissionsUserResponse,
      sent: shop.asked('pushNotificationsStatusUpdate').map(({ json }) => json.status),
    };
  };
  return { ...shop.store, outcome };
}

test.each([
  ['allows', async () => ({ alert: true }), { seenIntro: true, stored: true, sent: [1] }],
  ['refuses', async () => ({ alert: false }), { seenIntro: true, stored: false, sent: [2] }],
  ['cannot be asked', () => Promise.reject(new Error()), { seenIntro: false, sent: [] }],
])('a customer who %s', async (_, answer, expected) => {
  const { dispatch, outcome } = start();
  jest.spyOn(localPush, 'requestPermissions').mockImplementation(answer);
  await dispatch(allowPush());
  expect(await outcome()).toEqual(expected);
});

test('skipping keeps no answer, so that the question can be put again', async () => {
  const { dispatch, outcome } = start();
  dispatch(skipPush());
  expect(await outcome()).toEqual({ seenIntro: true, stored: undefined, sent: [] });
});

test('after an earlier refusal the settings are offered; leaving them aside refuses again', async () => {
  const { dispatch, outcome } = start(false);
  const open = jest.spyOn(appSettings, 'open').mockResolvedValue(true);
  await dispatch(allowPush());
  const [, , buttons] = jest.mocked(BMAlert).mock.lastCall!;
  const [change, cancel] = buttons!;

  change!.onPress!();
  expect(open).toHaveBeenCalled();
  expect(await outcome()).toEqual({ seenIntro: false, stored: false, sent: [] });

  cancel!.onPress!();
  expect(await outcome()).toEqual({ seenIntro: true, stored: false, sent: [2] });
});
