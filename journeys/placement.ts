import { expect, type Locator } from '@playwright/test';
import sharp from 'sharp';

interface Grey {
  width: number;
  height: number;
  data: Uint8Array;
}

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** How far apart two pictures of a thing may be found. */
const REACH = 6;
/** Below this spread of its greys, a part is too plain to be found again. */
const PLAIN = 4;

/** The brightness of each pixel, in the size given. */
export async function readGrey(picture: Uint8Array, width: number, height: number): Promise<Grey> {
  const data = await sharp(picture)
    .resize(width, height, { fit: 'fill' })
    .removeAlpha()
    .greyscale()
    .blur(0.7)
    .raw()
    .toBuffer();
  return { width, height, data };
}

/** How bright a part is, and how much its greys differ. */
function describe({ data, width }: Grey, box: Box) {
  let [sum, squares, count] = [0, 0, 0];
  for (let y = box.y; y < box.y + box.height; y++) {
    for (let x = box.x; x < box.x + box.width; x++) {
      const value = data[y * width + x]!;
      sum += value;
      squares += value * value;
      count++;
    }
  }
  const mean = sum / count;
  return { mean, spread: Math.sqrt(Math.max(0, squares / count - mean ** 2)) };
}

function differenceAt(a: Grey, b: Grey, box: Box, dx: number, dy: number, light: number) {
  let [sum, count] = [0, 0];
  for (let y = box.y; y < box.y + box.height; y++) {
    for (let x = box.x; x < box.x + box.width; x++) {
      sum += Math.abs(a.data[y * a.width + x]! - b.data[(y + dy) * b.width + x + dx]! - light);
      count++;
    }
  }
  return sum / count;
}

/**
 * How many pixels away the second picture shows what the first one has in the box; undefined where there
 * is too little to see. `difference` is what remains between the two, of 255.
 */
export function findShift(a: Grey, b: Grey, whole: Box) {
  const left = Math.max(REACH, Math.round(whole.x));
  const top = Math.max(REACH, Math.round(whole.y));
  const box = {
    x: left,
    y: top,
    width: Math.min(a.width - REACH, Math.round(whole.x + whole.width)) - left,
    height: Math.min(a.height - REACH, Math.round(whole.y + whole.height)) - top,
  };
  if (box.width < 4 || box.height < 4) return undefined;
  const { mean, spread } = describe(a, box);
  if (spread < PLAIN) return undefined;
  // One may lie in the shade.
  const light = mean - describe(b, box).mean;
  let best = { dx: 0, dy: 0, difference: Number.POSITIVE_INFINITY };
  for (let dy = -REACH; dy <= REACH; dy++) {
    for (let dx = -REACH; dx <= REACH; dx++) {
      const difference = differenceAt(a, b, box, dx, dy, light);
      if (difference < best.difference) best = { dx, dy, difference };
    }
  }
  return best;
}

/** Pixels. */
const NEAR = 2;
const PARTS = 3;

/** What is seen of a picture through a window over it. */
function cut({ width, data }: Grey, { x, y, ...size }: Box): Grey {
  const rows = Array.from({ length: size.height }, (_, row) => {
    const start = (y + row) * width + x;
    return data.subarray(start, start + size.width);
  });
  return { ...size, data: Buffer.concat(rows) };
}

/** Holds a page on the screen, or what a window shows of it, against a picture that the shop makes of it. */
export async function expectAsDrawn(sheet: Locator, address: string, window = sheet) {
  const page = sheet.page();
  await expect(sheet).toBeVisible();
  await expect(sheet.locator('img').first()).toBeVisible();
  // Texts are drawn at once and then replaced by their pictures.
  await page.waitForLoadState('networkidle');
  await sheet
    .locator('img')
    .evaluateAll((images: HTMLImageElement[]) =>
      Promise.all(images.map((image) => image.decode().catch(() => {}))),
    );

  /** How far the part that is most out of place lies from where it is printed. */
  async function look() {
    // The last change may still be on its way to the shop.
    const printed = await (await page.request.get(address)).body();
    const whole = (await sheet.boundingBox())!;
    const clip = (await window.boundingBox())!;
    const [width, height] = [Math.floor(clip.width), Math.floor(clip.height)];
    const drawn = await readGrey(await page.screenshot({ clip }), width, height);
    const expected = cut(
      await readGrey(printed, Math.round(whole.width), Math.round(whole.height)),
      { x: Math.round(clip.x - whole.x), y: Math.round(clip.y - whole.y), width, height },
    );
    const part = { width: width / PARTS, height: height / PARTS };
    const shifts = Array.from({ length: PARTS * PARTS }, (_, at) => {
      const x = (at % PARTS) * part.width;
      return findShift(drawn, expected, { ...part, x, y: Math.floor(at / PARTS) * part.height });
    }).filter((shift) => shift !== undefined);
    if (shifts.length <= 2) return Number.POSITIVE_INFINITY;
    return Math.max(...shifts.flatMap(({ dx, dy }) => [Math.abs(dx), Math.abs(dy)]));
  }
  // On a busy machine a page may still be on its way.
  await expect.poll(look).toBeLessThanOrEqual(NEAR);
}

/** The same for a template. */
export const expectAsPrinted = (sheet: Locator, design: string, index: number, window?: Locator) =>
  expectAsDrawn(sheet, `/do/${design}/preview_page_spot_1-p${index + 1}-en-XX?w=700`, window);
