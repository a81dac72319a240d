/*
 * Checks that a one-sided print area leaves the matching half of the mug's media box, that other
 * values keep it whole, and that the box passed in stays unchanged.
 */
import { applyMugPrintArea } from './applyMugPrintArea';

const whole = { name: 'Media Box', x: 10, y: 0, width: 200, height: 90 };
const mug = { spreads: [{ pages: [{ width: 220, height: 90, groups: { mediabox: [whole] } }] }] };

test.each([
  ['simple-photo-left', { x: 10, width: 100 }],
  ['simple-photo', { x: 110, width: 100 }],
  ['wrap-around', { x: 10, width: 200 }],
  [undefined, { x: 10, width: 200 }],
])('a mug printed as %s has its photos there', (area, box) => {
  const { spreads } = applyMugPrintArea(mug, area);
  expect(spreads[0]?.pages[0]?.groups?.mediabox).toEqual([{ ...whole, ...box }]);
  expect(whole.width).toBe(200);
});
