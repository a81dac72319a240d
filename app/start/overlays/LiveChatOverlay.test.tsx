/*
 * Runs the live chat through the rendered Support screen on fake timers: when a chat left in its
 * bubble asks whether to end, and what remains of it after another login.
 */
import { act, screen } from '@testing-library/react';
import { MINUTE } from '../../helpers/timeUnits';
import { setIsChatOpened, setIsFullScreenChatVisible } from '../../state/globalTemporary';
import { loginEnded } from '../../state/whoseState';
import { press, renderScreen } from '../testing/renderScreen';

const question = () => screen.queryByText('Are you sure you want to end the chat?');
/**
 * The async variant lets promises settle between timers, and `act` applies the renders they cause.
 */
const wait = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE));

const openChat = () =>
  renderScreen('Support', {
    login: { customerId: 42, firstName: 'Anna', email: 'anna@example.com' },
    actions: [setIsFullScreenChatVisible(true), setIsChatOpened(true)],
  });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a chat that waits in its bubble for five minutes asks once whether it is over', async () => {
  const app = await openChat();
  const page = screen.getByTitle('Live Chat');
  await press('live_chat.back');
  await wait(4);
  await press('live_chat.bubble');
  // Fourteen minutes have passed by now, but only four of them in the bubble, so nothing may be
  // asked.
  await wait(10);
  expect(question()).toBeNull();

  await press('live_chat.back');
  await wait(5);
  expect(question()).toBeTruthy();
  await press('Cancel');
  // Long enough for the question to come twice more if Cancel had merely restarted the count.
  await wait(10);
  expect(question()).toBeNull();
  // All the while it is the same page.
  expect(screen.getByTitle('Live Chat')).toBe(page);

  await press('live_chat.bubble');
  await press('live_chat.end');
  await press('Yes');
  expect(screen.queryByTitle('Live Chat')).toBeNull();
  expect(app.store.getState().globalTemporary).toMatchObject({
    isChatOpened: false,
    isFullScreenChatVisible: false,
  });
});

test('nothing of a chat is left for the next customer', async () => {
  const app = await openChat();
  await press('live_chat.back');
  await act(async () => void app.store.dispatch(loginEnded({ isCustomer: true })));
  expect(screen.queryByTitle('Live Chat')).toBeNull();
  expect(screen.queryByTestId('live_chat.bubble')).toBeNull();
  // A timer that outlived the login would bring up the question here.
  await wait(5);
  expect(question()).toBeNull();
});
