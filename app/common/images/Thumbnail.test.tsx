/*
 * Lets a thumbnail's picture fail repeatedly and watches whether a new element takes its place.
 * Fake timers stand in for the waiting, and a mocked navigator.onLine for the connection.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { MINUTE } from '../../helpers/timeUnits';
import { Thumbnail } from './Thumbnail';

const picture = () => screen.getByRole('presentation');
/**
 * Code may read the property or listen for the event, so both have to agree.
 */
const connect = (isOnline: boolean) => {
  jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  act(() => void window.dispatchEvent(new Event(isOnline ? 'online' : 'offline')));
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a picture that failed is asked for again: soon, at last no more, and always with a new connection', () => {
  render(<Thumbnail uri="https://a.test/photo" size={100} />);
  /** Whether it is asked for anew once time has passed, or what `then` does. */
  function isAskedAgain(then = () => act(() => jest.advanceTimersByTime(MINUTE))) {
    // A new try shows as another DOM node; the same node means that nothing was asked for.
    const before = picture();
    fireEvent.error(before);
    then();
    return picture() !== before;
  }
  expect([isAskedAgain(), isAskedAgain(), isAskedAgain()]).toEqual([true, true, false]);
  connect(false);
  expect(isAskedAgain()).toBe(false);
  expect(isAskedAgain(() => connect(true))).toBe(true);
});
