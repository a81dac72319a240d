/*
 * Checks which clicks still reach the page after a tap has closed a sheet. Each case closes one,
 * sends a click with its own time, place and `detail`, and counts what a listener on the body
 * hears.
 */
import { act, render } from '@testing-library/react';
import { useCountAbove } from '../common/modals/turns';
import { SecondTapShield } from './SecondTapShield';

const Sheet = ({ isOpen }: { isOpen: boolean }) => {
  useCountAbove(isOpen);
  return <SecondTapShield />;
};

/** Each case has a place of its own. */
let left = 0;
beforeEach(() => {
  left += 1000;
});

// The numbers are the milliseconds after the closing, the place (the closing tap was at 10) and
// the event's `detail`, which is 0 for a key.
test.each([
  ['made before the sheet was gone', -1000, 300, 1, false],
  ['made when it could be seen that it was gone', -20, 300, 1, true],
  ['the second of a double tap, heard late', 100, 10, 1, false],
  ['somewhere else', 200, 300, 1, true],
  ['a new one', 400, 10, 1, true],
  ['the press of a key', 200, 10, 0, true],
])('after a tap that closed a sheet: one that is %s', (_what, later, x, detail, isHeard) => {
  const presses = jest.fn();
  document.body.addEventListener('click', presses);
  const click = (x: number, detail: number, timeStamp?: number) => {
    const event = new MouseEvent('click', {
      bubbles: true,
      cancelable: true,
      clientX: left + x,
      detail,
    });
    // An event's `timeStamp` can't be assigned, so a property of its own hides it.
    if (timeStamp) Object.defineProperty(event, 'timeStamp', { value: timeStamp });
    act(() => void document.body.dispatchEvent(event));
  };
  const { rerender } = render(<Sheet isOpen />);
  click(10, 1);
  rerender(<Sheet isOpen={false} />);
  const now = new Event('now').timeStamp;
  presses.mockClear();
  click(x, detail, now + later);
  expect(presses).toHaveBeenCalledTimes(isHeard ? 1 : 0);
  // Only the place of that tap is covered, not where somebody goes on.
  click(x + 100, 1, now + 210);
  click(x + 110, 1, now + 220);
  // Both later clicks must be heard: 1 + 2 makes 3, or 0 + 2 makes 2.
  expect(presses).toHaveBeenCalledTimes(isHeard ? 3 : 2);
});
