import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { openFakeShop } from '../../../../services/testing/openFakeShop';
import { setIsCrossSellCheckoutLoading } from '../../../../state/crossSell';
import { BeforeYouGoModal } from './BeforeYouGoModal';

test('offers that don’t come make way for the order', async () => {
  jest.useFakeTimers();
  const { store } = openFakeShop(() => 'offline');
  store.dispatch(setIsCrossSellCheckoutLoading(true));
  render(
    <Provider store={store}>
      <NavigationContainer>
        <BeforeYouGoModal />
      </NavigationContainer>
    </Provider>,
  );
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(screen.queryByTestId('before_you_go')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(store.getState().crossSell.isVisible).toBe(false);
  jest.useRealTimers();
});
