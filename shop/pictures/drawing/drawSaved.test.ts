/*
 * Draws saved designs with a two-coloured photo in place of loaded ones, then reads pixels back to
 * judge where photos, letters and screws ended up. One helper draws a structure and returns the
 * colour at a point together with the rows and columns that hold ink. The builders around it make
 * both shapes of a saved design, pages and spreads. Designs are in millimetres, so the width asked
 * for sets how many pixels each one gets.
 */
import { createCanvas, type Image } from '@napi-rs/canvas';
import { startingDesign } from '../../catalogue/designs/designs';
import { markupOf } from '../../catalogue/markupOf';
import { PRODUCTS } from '../../catalogue/products';
import { drawSaved } from './drawSaved';
import { presentFace } from './drawScene';

const SIZE = 100;
/**
 * An object and not an array, so it is read as a flat page, not as a folded card; without bleed
 * the whole square is shown.
 */
const pageWith = (element: object) => ({
  0: { width: SIZE, height: SIZE, bleed: 0, color: '#ffffff', elements: { 0: element } },
});

/** Left half red, right half blue. */
function loadPhoto() {
  const photo = createCanvas(600, 300);
  const c = photo.getContext('2d');
  c.fillStyle = '#ff0000';
  c.fillRect(0, 0, 300, 300);
  c.fillStyle = '#0000ff';
  c.fillRect(300, 0, 300, 300);
  return photo as unknown as Image;
}

async function draw(structure: unknown, width = SIZE) {
  const canvas = (await drawSaved(structure, 1, width, async () => loadPhoto()))!;
  const { data } = canvas.getContext('2d').getImageData(0, 0, canvas.width, canvas.height);
  const at = (x: number, y: number) => {
    const start = (Math.round(y) * canvas.width + Math.round(x)) * 4;
    // Each channel becomes 0 or 1, so black is "000" and white "111".
    return [...data.subarray(start, start + 3)].map((value) => (value > 127 ? 1 : 0)).join('');
  };
  /** The rows, and the columns, in which something stands. */
  const inked = { rows: new Set<number>(), columns: new Set<number>() };
  for (let y = 0; y < canvas.height; y++) {
    for (let x = 0; x < canvas.width; x++) {
      // Only the red channel is looked at, which is enough for black letters on white; pure red
      // would pass for empty.
      if ((data[(y * canvas.width + x) * 4] as number) > 215) continue;
      inked.rows.add(y);
      inked.columns.add(x);
    }
  }
  return { at, rows: [...inked.rows], columns: [...inked.columns] };
}

const RED = '100';
const BLUE = '001';

test.each([
  [90, RED, BLUE],
  [270, BLUE, RED],
])('a photo turned by %i degrees fills its place in its own shape', async (pr, top, bottom) => {
  const photo = {
    t: 'image',
    v: '/a.jpg',
    x: 30,
    y: 10,
    w: 40,
    h: 80,
    px: 0,
    py: 0,
    pw: 40,
    ph: 80,
    pr,
  };
  const { at } = await draw(pageWith(photo));
  // The frame spans 30 to 70 across and 10 to 90 down. If the sides were not swapped for the
  // quarter turn, the photo would cover only 30 to 70 down, and the points at 12 and 88 would be
  // white.
  expect([at(50, 12), at(32, 40), at(50, 60), at(68, 88)]).toEqual([top, top, bottom, bottom]);
});

const text = (words: string, more: object) => ({
  t: 'text',
  x: 20,
  y: 40,
  w: 60,
  h: 20,
  ha: 'center',
  va: 'center',
  fw: 1,
  v: markupOf({
    text: words,
    font: 'OpenSans-Regular',
    size: 40,
    color: '#000000',
    align: 'center',
    lineHeight: 100,
    ...more,
  }),
});

test('letters that reach over a narrow line are whole', async () => {
  const wide = await draw(pageWith(text('Åg', { lineHeight: 100 })), 400);
  const narrow = await draw(pageWith(text('Åg', { lineHeight: 20 })), 400);
  expect(narrow.rows.length).toBe(wide.rows.length);
});

// Cut to whole pixels as for a screen, these lines would have no height at all: 0.95 px becomes 0.
test('small texts of a small picture keep their lines apart', async () => {
  const { rows } = await draw(pageWith(text('HHH\nHHH\nHHH', { size: 8, bold: true })), 150);
  // 0.3528 mm × 8 pt × 1.35 × 1.5 px, from the first line to the last.
  expect(rows.at(-1)! - rows[0]!).toBeGreaterThan(2 * 5.7);
});

test('a sentence from right to left ends at the left', async () => {
  const { at, columns } = await draw(pageWith(text('אבגד!', {})), 400);
  // True for a column whose ink has a gap, since it then spans more rows than it fills.
  const isTall = (x: number) => {
    const inked = Array.from({ length: 400 }, (_, y) => y).filter((y) => at(x, y) === '000');
    return inked.length > 0 && inked.at(-1)! - inked[0]! + 1 > inked.length;
  };
  // Only an exclamation mark has a gap above its dot.
  const marked = columns.toSorted((a, b) => a - b).filter(isTall);
  expect(marked[0]! - Math.min(...columns)).toBeLessThan(8);
});

test('of a shirt its own photos are drawn, on nothing, and no example that was left there', async () => {
  const box = { x: 0, y: 0, width: SIZE, height: SIZE };
  const half = { ...box, type: 'image', url: '/a.jpg', height: SIZE / 2, pw: SIZE, ph: SIZE / 2 };
  // The example lies in the lower half and the customer's photo in the upper, so alpha 0 below
  // shows both that the example was skipped and that no white page lies behind.
  const media = [{ ...half, y: SIZE / 2, sample: true }, half];
  const pages = [{ groups: { content: [box], media } }];
  const document = { productTypeId: 108, spreads: [{ pages }] };
  const canvas = (await drawSaved(document, 1, SIZE, async () => loadPhoto()))!;
  const alphaAt = (y: number) => canvas.getContext('2d').getImageData(50, y, 1, 1).data[3];
  expect([alphaAt(25), alphaAt(75)]).toEqual([255, 0]);
});

/** How many rows the words "Team Anna" take on a shirt, in a frame of that height. */
async function countRows(height: number, look = {}) {
  const extra = {
    text: 'Team Anna',
    fontFamily: 'OpenSans-Regular',
    fontSize: 20,
    lineHeight: 1.25,
    ...look,
  };
  // The frame's height divided by that of a line tells how many lines the customer saw: 9.5 is
  // taken for one, which is then not broken at 25 mm, and 19 for two.
  const media = [{ type: 'text', x: 10, y: 40, width: 25, height, extra }];
  const content = [{ x: 0, y: 0, width: SIZE, height: SIZE }];
  return (await draw({ spreads: [{ pages: [{ groups: { content, media } }] }] })).rows.length;
}

test('a line stays one although its frame is a hair too narrow for it here', async () => {
  // The other has room for two: the customer made it narrow.
  expect(1.5 * (await countRows(9.5))).toBeLessThan(await countRows(19));
});

test('an underlined text on a shirt is printed underlined', async () => {
  // No letter of these words goes below the baseline, so the underline adds rows of its own.
  expect(await countRows(9.5)).toBeLessThan(await countRows(9.5, { underline: true }));
});

test('the screws of an acrylic print sit in the corners of what a customer made', async () => {
  const product = PRODUCTS.find(({ productTypeId }) => productTypeId === 104)!;
  const { width, height } = product;
  const structure = { 0: { width, height, bleed: 0, color: '#ffffff', elements: {} } };
  const face = (await drawSaved(structure, 1, 2 * width, async () => loadPhoto()))!;
  await presentFace(startingDesign(product)!, face, 200);
  // At two pixels a millimetre, this point lies 14 mm from the right and lower edges. The page was
  // plain white, so a darker value comes from presentFace, which draws on the canvas it is given.
  const { data } = face.getContext('2d').getImageData(2 * (width - 14), 2 * (height - 14), 1, 1);
  expect(data[0]).toBeLessThan(230);
});
