/*
 * Drives the toast through its handle under fake timers, and follows one button through showing,
 * undoing and showing again.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { UndoToast, type UndoToastHandle } from './UndoToast';

/**
 * Has to match the length of the bounce in ActionToast, which doesn't export it.
 */
const BOUNCE = 1000;

/**
 * Inside act, so that state set by a timer is rendered before the next expectation.
 */
const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
const action = () => screen.queryByRole('button');
/** While it bounces out it can't be pressed any more. */
const isOffered = () => action()?.getAttribute('aria-disabled') !== 'true' && action() !== null;

function setUp(timeToShow?: number) {
  const toast = createRef<UndoToastHandle>();
  const onUndo = jest.fn();
  render(<UndoToast ref={toast} onUndo={onUndo} timeToShow={timeToShow} />);
  return { show: () => act(() => toast.current!.showToast()), onUndo };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The second request comes at 2000 and must not start the time anew: 2000 + (3000 - 2001) is 2999,
// one millisecond before the end. A time of 0 counts as none given.
it.each([
  [undefined, 3000],
  [0, 3000],
  [9000, 9000],
])('shown for %p ms it hides after %d, however often it is asked for', (timeToShow, duration) => {
  const { show } = setUp(timeToShow);
  expect(action()).toBeNull();
  show();
  wait(2000);
  show();
  wait(duration - 2001);
  expect(isOffered()).toBe(true);
  wait(1);
  expect(isOffered()).toBe(false);
  wait(BOUNCE);
  expect(action()).toBeNull();
});

// The button stays mounted during the bounce, so the second click still reaches it. At 500 of 1000
// the toast is asked for again and gets a full 3000 of its own.
it('brings back once, and comes again while it still bounces out', () => {
  const { show, onUndo } = setUp();
  show();
  fireEvent.click(action()!);
  fireEvent.click(action()!);
  expect(onUndo).toHaveBeenCalledTimes(1);
  wait(BOUNCE / 2);
  show();
  wait(2999);
  expect(isOffered()).toBe(true);
});
