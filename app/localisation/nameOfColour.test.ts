/*
 * Pins the English name of sample colours, among them pale and dark ones near the borders between
 * names: "#7c7c7b" is grey because its channels differ by just 1 of 255.
 */
import { nameOfColour } from './nameOfColour';

test.each([
  ['#ffffff', 'White'],
  ['#000000', 'Black'],
  ['#7c7c7b', 'Grey'],
  ['#282828', 'Grey (dark)'],
  ['#d8c9b0', 'Beige'],
  ['#8a5a2b', 'Brown'],
  ['#b3261e', 'Red'],
  ['#fc8d1f', 'Orange'],
  ['#f6d32d', 'Yellow'],
  ['#7c8f5a', 'Green'],
  ['#1f3a5f', 'Blue (dark)'],
  ['#b9dcf5', 'Blue (light)'],
  ['#ecf5e9', 'Green (light)'],
  ['#f2f2f2', 'Grey (light)'],
  ['#7b3fa0', 'Purple'],
  ['#f7a1b5', 'Pink'],
])('%s is called %s', (hex, name) => {
  expect(nameOfColour(hex)).toBe(name);
});
