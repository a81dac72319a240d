/*
 * Walks through the consent: refused without the tick, accepted with it, and refused again after a
 * purchase.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { LowDPIWarningModalContainer } from './LowDPIWarningModal';

test('who buys photos that print badly has to agree, each time anew', () => {
  const onAddToBasket = jest.fn();
  render(
    <LowDPIWarningModalContainer
      isVisible
      isConfirm
      onClose={() => {}}
      onAddToBasket={onAddToBasket}
    />,
  );
  // Both helpers look things up at each call, since the error comes and goes.
  const buy = () => fireEvent.click(screen.getByText('Add to basket'));
  const error = () => screen.queryByText(/Please confirm above/);
  buy();
  expect(error()).toBeTruthy();
  expect(onAddToBasket).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole('checkbox'));
  expect(error()).toBeNull();
  buy();
  expect(onAddToBasket).toHaveBeenCalledTimes(1);
  // The purchase before cleared the tick, so the count stays at one.
  buy();
  expect(onAddToBasket).toHaveBeenCalledTimes(1);
});
