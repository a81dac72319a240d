/*
 * Feeds messages to the listener as the chat page would send them and checks which way of telling
 * follows: a notification of the phone where alerts are permitted, otherwise a toast dispatched to
 * the store.
 */
import { localPush } from '../../platform/localPush';
import { supportChat } from '../../platform/supportChat';
import { listenToLiveChatNotifications } from './listenToLiveChatNotifications';

const agentWrites = async (message: unknown) => {
  supportChat.hearPage(typeof message === 'string' ? message : JSON.stringify(message));
  // The listener works with promises; one timer turn lets them settle before the test looks.
  await new Promise((resolve) => setTimeout(resolve));
};

test("an agent's message is shown with the agent's name: by the phone, or else by the app", async () => {
  const dispatch = jest.fn();
  const show = jest.spyOn(localPush, 'show').mockResolvedValue(undefined);
  const check = jest.spyOn(localPush, 'checkPermissions').mockResolvedValue({ alert: true });
  const stop = listenToLiveChatNotifications(dispatch);

  // Empty, unreadable or incomplete messages have to be dropped before permissions are even asked
  // for.
  for (const noise of ['', 'null', 'hello', '{"type":"agentMessage"}', { agentName: 'Maya' }]) {
    await agentWrites(noise);
  }
  expect(check).not.toHaveBeenCalled();

  await agentWrites({ type: 'agentMessage', agentName: 'Maya' });
  expect(show.mock.calls[0]?.[0].message).toContain('Maya');
  expect(dispatch).not.toHaveBeenCalled();

  check.mockResolvedValue({ alert: false });
  await agentWrites({ type: 'agentMessage', agentName: 'Tom' });
  // Still the one call from Maya's message, so Tom's went to the app alone.
  expect(show).toHaveBeenCalledTimes(1);
  expect(dispatch.mock.calls[0]?.[0].payload.text).toContain('Tom');
  stop();
});
