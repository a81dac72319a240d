import { holdBackSecondTap } from './SecondTapShield';

test('a tap that was made before the screen came presses nothing on it', () => {
  const presses = jest.fn();
  document.body.addEventListener('click', presses);
  const click = () => new MouseEvent('click', { bubbles: true, cancelable: true });
  const early = click();
  Object.defineProperty(early, 'timeStamp', { value: early.timeStamp - 50 });
  holdBackSecondTap();
  document.body.dispatchEvent(early);
  expect(presses).not.toHaveBeenCalled();
  document.body.dispatchEvent(click());
  expect(presses).toHaveBeenCalledTimes(1);
});
