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

function spreadOf({ data, width }: Grey, box: Box) {
  let [sum, squares, count] = [0, 0, 0];
  for (let y = box.y; y < box.y + box.height; y++) {
    for (let x = box.x; x < box.x + box.width; x++) {
      const value = data[y * width + x]!;
      sum += value;
      squares += value * value;
      count++;
    }
  }
  return Math.sqrt(Math.max(0, squares / count - (sum / count) ** 2));
}

function differenceAt(a: Grey, b: Grey, box: Box, dx: number, dy: number) {
  let [sum, count] = [0, 0];
  for (let y = box.y; y < box.y + box.height; y++) {
    for (let x = box.x; x < box.x + box.width; x++) {
      sum += Math.abs(a.data[y * a.width + x]! - b.data[(y + dy) * b.width + x + dx]!);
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
  if (box.width < 4 || box.height < 4 || spreadOf(a, box) < PLAIN) return undefined;
  let best = { dx: 0, dy: 0, difference: Number.POSITIVE_INFINITY };
  for (let dy = -REACH; dy <= REACH; dy++) {
    for (let dx = -REACH; dx <= REACH; dx++) {
      const difference = differenceAt(a, b, box, dx, dy);
      if (difference < best.difference) best = { dx, dy, difference };
    }
  }
  return best;
}

/** Pixels. */
const NEAR = 2;
const PARTS = 3;

/** Holds a page on the screen against a picture that the shop makes of it. */
export async function expectAsDrawn(sheet: Locator, address: string) {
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

  const clip = (await sheet.boundingBox())!;
  const [width, height] = [Math.round(clip.width), Math.round(clip.height)];
  const drawn = await readGrey(await page.screenshot({ clip }), width, height);
  const expected = await readGrey(await (await page.request.get(address)).body(), width, height);
  const part = { width: width / PARTS, height: height / PARTS };
  const shifts = Array.from({ length: PARTS * PARTS }, (_, at) => {
    const x = (at % PARTS) * part.width;
    return findShift(drawn, expected, { ...part, x, y: Math.floor(at / PARTS) * part.height });
  }).filter((shift) => shift !== undefined);
  expect(shifts.length).toBeGreaterThan(2);
  for (const { dx, dy } of shifts) {
    expect(Math.max(Math.abs(dx), Math.abs(dy))).toBeLessThanOrEqual(NEAR);
  }
}

/** The same for a template. */
export const expectAsPrinted = (sheet: Locator, design: string, index: number) =>
  expectAsDrawn(sheet, `/do/${design}/preview_page_spot_1-p${index + 1}-en-XX?w=700`);
