/*
 * Clicks through the intro's slides once as web and once as iOS, then compares the logged `intro`
 * events, the `seenIntro` flag and the navigation calls with what that platform should leave
 * behind.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Platform } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { analytics } from '../../platform/analytics';
import { openShopWith } from '../../services/testing/openShopWith';
import { Intro } from './Intro';

afterEach(() => {
  // `Platform` is one shared object, so a value set in a test would outlast it.
  Platform.OS = 'web';
});

test.each([
  ['web', true, []],
  ['ios', false, [['AllowNotifications']]],
] as const)('on %s, the way through the slides', (os, ends, opened) => {
  Platform.OS = os;
  const { store } = openShopWith({ contentFlipbookGuide: () => ({}) });
  const steps: unknown[] = [];
  jest.spyOn(analytics, 'logEvent').mockImplementation((name, params) => {
    // Flattens the parameters into name and value pairs, so that one list shows the order across
    // separate events.
    if (name === 'intro') steps.push(...Object.entries(params));
  });
  const navigate = jest.fn();
  render(<Intro navigation={{ navigate } as never} />, { wrapper: GestureHandlerRootView });

  expect(screen.queryByTestId('intro.back')).toBeNull();
  for (const button of ['next', 'next', 'back', 'next', 'start_now']) {
    fireEvent.click(screen.getByTestId(`intro.${button}`));
  }

  // Slides count from 0: the first "next" leads to `shown(1)`.
  const shown = (slide: number) => [
    ['view', slide],
    ['screen', slide],
  ];
  expect(steps).toEqual([
    ['button', 'next'],
    ...shown(1),
    ['button', 'next'],
    ...shown(2),
    ['button', 'back'],
    ...shown(1),
    ['button', 'next'],
    ...shown(2),
    ['button', 'start_now'],
    ['button', 'skip'],
  ]);
  // On iOS the flag is still false here, as `AllowNotifications` opens first.
  expect(store.getState().global.seenIntro).toBe(ends);
  expect(navigate.mock.calls).toEqual(opened);
});
