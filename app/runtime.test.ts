/*
 * Checks the store holder before and after it is filled; the refusal must come first, because
 * nothing empties the holder again.
 */
import { dispatch, getState, setRuntime } from './runtime';

test('the holder refuses before it is filled and then answers with the store', () => {
  expect(() => getState()).toThrow('before the entry built it');
  const store = { getState: jest.fn(() => 'state'), dispatch: jest.fn((action) => action) };
  setRuntime(store as never);
  expect(getState()).toBe('state');
  expect(dispatch({ type: 'x' })).toEqual({ type: 'x' });
});
