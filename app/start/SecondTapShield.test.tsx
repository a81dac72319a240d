import { holdBackSecondTap } from './SecondTapShield';

test.each([
  ['made before the screen came', -50, 300, false],
  ['the second of a double tap, heard late', 200, 10, false],
  ['somewhere else', 200, 300, true],
  ['a new one', 400, 10, true],
])('a tap that is %s', (_what, later, x, isHeard) => {
  const presses = jest.fn();
  document.body.addEventListener('click', presses);
  const tap = (clientX: number, timeStamp?: number) => {
    const click = new MouseEvent('click', { bubbles: true, cancelable: true, clientX });
    if (timeStamp) Object.defineProperty(click, 'timeStamp', { value: timeStamp });
    document.body.dispatchEvent(click);
    return click.timeStamp;
  };
  tap(10);
  holdBackSecondTap();
  const now = new Event('now').timeStamp;
  presses.mockClear();
  tap(x, now + later);
  expect(presses).toHaveBeenCalledTimes(isHeard ? 1 : 0);
});
