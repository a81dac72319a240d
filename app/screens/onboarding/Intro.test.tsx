import { fireEvent, render, screen } from '@testing-library/react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { analytics } from '../../platform/analytics';
import { localPush } from '../../platform/localPush';
import { openShopWith } from '../../services/testing/openShopWith';
import { Intro } from './Intro';

test.each([
  ['ends the intro', false, []],
  ['leads to the question about notifications', true, [['AllowNotifications']]],
] as const)('the way through the slides %s', (_, isAsked, opened) => {
  jest.replaceProperty(localPush, 'isAskedInIntro', isAsked);
  const { store } = openShopWith({});
  const steps: unknown[] = [];
  jest.spyOn(analytics, 'logEvent').mockImplementation((name, params) => {
    if (name === 'intro') steps.push(...Object.entries(params));
  });
  const navigate = jest.fn();
  render(
    <Provider store={store}>
      <Intro navigation={{ navigate } as never} route={{} as never} />
    </Provider>,
    { wrapper: GestureHandlerRootView },
  );

  expect(screen.queryByTestId('intro.back')).toBeNull();
  for (const button of ['next', 'next', 'back', 'next', 'start_now']) {
    fireEvent.click(screen.getByTestId(`intro.${button}`));
  }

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
  expect(store.getState().global.seenIntro).toBe(!isAsked);
  expect(navigate.mock.calls).toEqual(opened);
});
