/*
 * Lays out short texts and checks their line breaks, the height of their lines and the size of the
 * finished picture. The cases share one order, 12 pixels a millimetre with a margin of a fifth,
 * and change only what they test.
 */
import { drawMarkup, layOutText } from './drawMarkup';

const markupOf = (text: string, lineHeight = 100) => {
  const style = `font-family: OpenSans-Regular, Arial; font-size: 20pt; line-height: ${lineHeight}%`;
  const paragraphs = text
    .split('\n')
    .map((line) => `<p style="text-align: left"><span style="${style}">${line}</span></p>`);
  return `<div style="${style}">${paragraphs.join('')}</div>`;
};
const order = (text: string, width = 80) => ({
  markup: markupOf(text),
  width,
  scale: 12,
  rotate: 0,
  padding: 0.2,
});
/**
 * One string for each line; a "|" would show where a line consists of several runs.
 */
const wordsOf = (text: string, width?: number) =>
  layOutText(order(text, width)).lines.map(({ runs }) => runs.map(({ words }) => words).join('|'));

test.each([
  ['Sommer auf Ærø\n\nmit Oma &amp; Opa', 80, ['Sommer auf Ærø', '', 'mit Oma & Opa']],
  ['eins zwei drei vier', 36, ['eins zwei', 'drei vier']],
  ['Donau-Dampfschiff', 45, ['Donau-', 'Dampfschiff']],
  ['👩‍👩‍👧👩‍👩‍👧👩‍👩‍👧', 20, ['👩‍👩‍👧👩‍👩‍👧', '👩‍👩‍👧']],
])('%j breaks in %d mm as in a browser', (text, width, lines) => {
  expect(wordsOf(text, width)).toEqual(lines);
});

// The empty paragraph counts as a full line: 19 whole pixels, times six, three times makes 342.
test('a line is as high as on the phone: whole pixels, a sixth of these', () => {
  // 0.3528 mm × 20 pt × 2 px × 1.35 = 19.05 px
  expect(layOutText(order('a\n\nb')).height).toBe(3 * 19 * 6);
});

test('the picture has a fifth of the text around it, also when the text is turned', () => {
  const { width, height } = layOutText(order('Ærø 🎉'));
  const upright = drawMarkup(order('Ærø 🎉'), 1e7);
  expect([upright.width, upright.height]).toEqual([
    Math.round(width * 1.4),
    Math.round(height * 1.4),
  ]);
  // A quarter turn swaps the sides. The limit of 1e7 pixels leaves room for both pictures, 1000
  // does not.
  const turned = drawMarkup({ ...order('Ærø 🎉'), rotate: -90 }, 1e7);
  expect([turned.height, turned.width]).toEqual([upright.width, upright.height]);
  expect(() => drawMarkup(order('Ærø 🎉'), 1000)).toThrow(RangeError);
});
