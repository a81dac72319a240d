/*
 * Sends seven texts through a real store and checks the length, order and uniqueness of the
 * history.
 */
import { openShopWith } from '../testing/openShopWith';
import { recordSearch } from './recordSearch';

test('the last five texts are kept, each once', () => {
  const { store } = openShopWith({});
  // 'calendar' is the sixth text and pushes out 'frame'; the second 'poster' is known already and
  // changes nothing.
  for (const text of ['frame', 'mug', 'poster', 'canvas', 'card', 'calendar', 'poster']) {
    store.dispatch(recordSearch(text));
  }
  expect(store.getState().globalTemporary.searchHistory).toEqual([
    'calendar',
    'card',
    'canvas',
    'poster',
    'mug',
  ]);
});
