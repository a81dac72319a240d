/*
 * Checks that a press begun on a ready button counts although the button is disabled before the
 * finger lifts, and that later presses on the disabled button don't.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { ThemeButton } from './ThemeButton';

const lift = (button: HTMLElement) => {
  fireEvent.mouseUp(button);
  fireEvent.click(button);
};

test('a press counts when the button was ready as it began, and only once', async () => {
  const press = jest.fn();
  const draw = (disabled: boolean) => (
    <ThemeButton title="Checkout" disabled={disabled} onPress={press} />
  );
  const { rerender } = render(draw(false));
  const button = screen.getByRole('button');
  fireEvent.mouseDown(button, { buttons: 1 });
  rerender(draw(true));
  lift(button);
  expect(press).toHaveBeenCalledTimes(1);

  fireEvent.mouseDown(button, { buttons: 1 });
  lift(button);
  // Outlasts the 300 ms in which a lifted finger still keeps the button enabled.
  await act(() => new Promise((done) => setTimeout(done, 400)));
  fireEvent.click(button);
  expect(press).toHaveBeenCalledTimes(1);
});
