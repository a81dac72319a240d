import { holdBackSecondTap } from './SecondTapShield';

test.each([
  ['made before the screen came', -50, 300, 1, false],
  ['the second of a double tap, heard late', 200, 10, 1, false],
  ['somewhere else', 200, 300, 1, true],
  ['a new one', 400, 10, 1, true],
  ['the press of a key', 200, 10, 0, true],
])('a tap that is %s', (_what, later, x, detail, isHeard) => {
  const presses = jest.fn();
  document.body.addEventListener('click', presses);
  const click = (clientX: number, detail: number, timeStamp?: number) => {
    const event = new MouseEvent('click', { bubbles: true, cancelable: true, clientX, detail });
    if (timeStamp) Object.defineProperty(event, 'timeStamp', { value: timeStamp });
    document.body.dispatchEvent(event);
  };
  click(10, 1);
  holdBackSecondTap();
  const now = new Event('now').timeStamp;
  presses.mockClear();
  click(x, detail, now + later);
  expect(presses).toHaveBeenCalledTimes(isHeard ? 1 : 0);
});
