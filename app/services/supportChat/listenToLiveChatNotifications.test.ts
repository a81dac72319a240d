import { supportChat } from '../../platform/supportChat';
import { listenToLiveChatNotifications } from './listenToLiveChatNotifications';

test("an agent's message is shown with the agent's name", () => {
  const listen = jest.spyOn(supportChat, 'onNotification').mockReturnValue(() => {});
  const show = jest.spyOn(supportChat, 'showNotification').mockReturnValue(undefined);
  listenToLiveChatNotifications();
  listen.mock.calls[0]![0]({ agentName: 'Maya' });
  expect(show).toHaveBeenCalledWith(expect.stringMatching(/\w/), expect.stringContaining('Maya'));
});
