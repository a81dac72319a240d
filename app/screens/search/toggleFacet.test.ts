/*
 * Follows one selection through five taps, each starting from the result of the one before.
 */
import { toggleFacet } from './toggleFacet';

test('ticks come and go, in the order in which they were set', () => {
  let selected = toggleFacet([], 'color', 'red');
  selected = toggleFacet(selected, 'color', 'blue');
  selected = toggleFacet(selected, 'size', 'a4');
  expect(selected).toEqual([
    { id: 'color', values: ['red', 'blue'] },
    { id: 'size', values: ['a4'] },
  ]);
  selected = toggleFacet(selected, 'color', 'red');
  expect(selected[0]).toEqual({ id: 'color', values: ['blue'] });
  // Blue is the last colour, so its whole group goes, not just the value.
  selected = toggleFacet(selected, 'color', 'blue');
  expect(selected).toEqual([{ id: 'size', values: ['a4'] }]);
});
