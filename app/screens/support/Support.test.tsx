/*
 * Runs the help screen with made-up menu answers and replaced reads of the realtime database, and
 * looks at what is shown, where presses lead and when the chat opens.
 */
import { act, screen } from '@testing-library/react';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { settings } from '../../settings';
import { press, renderScreen } from '../../start/testing/renderScreen';
import type { SupportMenuEntry } from '../../state/menu';

const anna = { customerId: 42, firstName: 'Anna', email: 'anna@example.com' };

/** The shop's live switches, by the end of their names. */
const setSwitches = (values: Record<string, unknown>) =>
  jest
    .spyOn(realtimeDatabase, 'read')
    .mockImplementation(async (path) => values[path.replace('/config/', '')] ?? null);

const withMenu = (items: SupportMenuEntry[], name = 'Support') => ({
  answers: { appMenuGet: () => ({ name, items }) },
});

// Gives back the real read, so that one test's switches don't reach the next.
afterEach(() => jest.restoreAllMocks());

test('a row of the menu leads to its page before its own entries, and those have a page with a title', async () => {
  setSwitches({});
  const page = { title: 'Delivery', url: 'https://help.example/1', items: [{ title: 'Never' }] };
  const more = {
    title: 'Orders',
    items: [{ title: 'Where is it?', url: `${settings.helpCentreUrl}/2` }],
  };
  // Answers has items of its own, so it is a heading and they are its rows. Orders has neither a
  // link nor a page and therefore opens this screen again with its own entries.
  const app = await renderScreen('Support', withMenu([{ title: 'Answers', items: [page, more] }]));
  expect(await screen.findByText('Answers')).toBeTruthy();
  await press('Orders');
  expect(app.shown()).toMatchObject({
    name: 'Support',
    params: { title: 'Orders', supportItems: more.items },
  });
  await press('Where is it?');
  // A page of the help centre opens inside the app, on the WebView screen.
  expect(app.shown()).toEqual({ name: 'WebView', params: { link: `${settings.helpCentreUrl}/2` } });
});

// Each case leaves the screen without items: no answer for the menu, a menu under another name,
// and one without entries.
test.each([
  ['the shop refuses it', {}],
  ['it is another one', withMenu([{ title: 'Other' }], 'Other')],
  ['it is empty', withMenu([])],
])('without a menu (%s) there are the answers and the chat', async (_why, options) => {
  setSwitches({ live_chat_enabled_countries: 'NO,GB' });
  const app = await renderScreen('Support', { ...options, login: anna });
  expect(await screen.findByText(/Hi Anna/)).toBeTruthy();
  expect(await screen.findByText('Live Chat')).toBeTruthy();
  await press('FAQ');
  expect(app.shown()?.name).toBe('Faq');
});

test('a menu that did not come is asked for again', async () => {
  setSwitches({});
  // The answer looks at this on each request, so the first load fails and the one after the press
  // succeeds.
  let isRefusing = true;
  const appMenuGet = () => {
    if (isRefusing) throw new Error('refused');
    return {
      name: 'Support',
      items: [{ title: 'Where is it?', url: `${settings.helpCentreUrl}/2` }],
    };
  };
  await renderScreen('Support', { answers: { appMenuGet } });
  const retry = await screen.findByText('Try again');
  // The answers are offered beside the retry, without waiting for it.
  expect(screen.getByText('FAQ')).toBeTruthy();
  isRefusing = false;
  await act(async () => retry.click());
  expect(await screen.findByText('Where is it?')).toBeTruthy();
});

/**
 * A chat above the app is a pair of flags in the store and leaves the route alone. The cases that
 * go to another route, or nowhere, set neither flag.
 */
const chat = { isChatOpened: true, isFullScreenChatVisible: true };
const noChat = { isChatOpened: false, isFullScreenChatVisible: false };

test.each([
  ['above the app', { live_chat_enabled_countries: 'NO,GB' }, anna, 'Support', chat],
  [
    'as a screen',
    { live_chat_enabled_countries: 'GB', web_live_chat_enabled_countries: 'GB' },
    anna,
    'LiveChat',
    noChat,
  ],
  [
    'after a login',
    { live_chat_enabled_countries: 'GB' },
    { customerId: 1, roleId: 1 },
    'Login',
    noChat,
  ],
  [
    'nowhere, since blanks count',
    { live_chat_enabled_countries: 'NO, GB' },
    anna,
    'Support',
    noChat,
  ],
])(
  'a link to the chat opens it %s, at the first visit, too',
  async (_where, switches, login, route, flags) => {
    // Set before rendering, because the screen checks the switches as soon as it mounts.
    setSwitches(switches);
    const app = await renderScreen('Support', { params: { navigateToLiveChat: true }, login });
    // Lets pending promises settle, since the chat is launched only after the check of the
    // switches.
    await act(async () => {});
    expect(app.shown()?.name).toBe(route);
    expect(app.store.getState().globalTemporary).toMatchObject(flags);
    // The parameter is cleared once it is used. In the other cases a different screen is on top,
    // and its parameters say nothing about this.
    if (route === 'Support') expect(app.shown()?.params).toEqual({ navigateToLiveChat: undefined });
  },
);
