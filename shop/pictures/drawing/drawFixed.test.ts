/*
 * Draws clip-arts by their address and looks along the outermost row and column on each side of
 * the canvas, where a visible pixel means that the shape was cut off.
 */
import { drawFixed } from './drawFixed';

/** Square as clip-arts; as wide as inside a folded card, upright or not. */
test.each([
  'heart/60x60',
  'wreath/60x60',
  'balloons/60x60',
  'sprig/60x60',
  'sprig/57x16',
  'sprig/77x12',
])('%s is whole: nothing reaches the edge of its picture', (picture) => {
  const [art, size] = picture.split('/');
  const canvas = drawFixed(`art/${art}/7d8f78,a3b18a,588157/${size}`, 'en-GB');
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  // Alpha is the fourth byte of a pixel; up to 40 of 255 passes as a faint trace.
  const isDrawn = (x: number, y: number) => data[4 * (y * width + x) + 3]! > 40;
  const columns = Array.from({ length: width }, (_, x) => isDrawn(x, 0) || isDrawn(x, height - 1));
  const rows = Array.from({ length: height }, (_, y) => isDrawn(0, y) || isDrawn(width - 1, y));
  expect([...columns, ...rows].filter(Boolean)).toEqual([]);
});
