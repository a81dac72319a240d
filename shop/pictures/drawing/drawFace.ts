/*
 * Turns a 1-based page of a design into one canvas showing what a viewer sees at that page. Folded
 * products are cut from a double-width spread, calendars get their fixed pictures painted over the
 * drawn sheet, and everything else is a single sheet.
 */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Design, DrawOptions } from '../../catalogue/designs/designs.ts';
import type { Sheet } from '../../catalogue/designs/sheet.ts';
import { drawFixed, type FixedPicture } from './drawFixed.ts';
import { drawSheet } from './drawSheet.ts';

const cropped = (from: Canvas, x: number, width: number): Canvas => {
  const canvas = createCanvas(Math.round(width), from.height);
  canvas.getContext('2d').drawImage(from, -Math.round(x), 0);
  return canvas;
};

async function withFixed(
  sheet: Sheet,
  fixed: FixedPicture[],
  width: number,
  locale: string,
): Promise<Canvas> {
  const canvas = await drawSheet(sheet, { width });
  // Boxes are measured from the sheet's outer edge, bleed included, while `width` spans only the
  // part inside the bleed; hence the bleed is subtracted before scaling.
  const scale = width / (sheet.width - 2 * sheet.bleed);
  const c = canvas.getContext('2d');
  for (const {
    picture,
    box: [x, y, w, h],
  } of fixed) {
    c.drawImage(
      drawFixed(picture, locale),
      (x - sheet.bleed) * scale,
      (y - sheet.bleed) * scale,
      w * scale,
      h * scale,
    );
  }
  return canvas;
}

/** Folded cards and soft notebooks are printed as spreads: outside and inside. */
const SOFT_NOTEBOOK = 97;

/** One side as it is held in the hand: panels of a folded card, a month with its photo and its days. */
export async function drawFace(
  design: Design,
  page: number,
  width: number,
  options: DrawOptions,
  finish = 0,
): Promise<Canvas> {
  const sheets = design.draw(options);
  // Pages 1 to 4 read front, inside left, inside right, back; page 5 wraps round to the front.
  if (design.folded || design.product.productTypeId === SOFT_NOTEBOOK) {
    // Outside: back, front. Inside: left, right.
    const [sheet, half] = (
      [
        [0, 1],
        [1, 0],
        [1, 1],
        [0, 0],
      ] as const
    )[(page - 1) % 4] as [0 | 1, 0 | 1];
    // Drawn at double width so that each half comes out `width` pixels wide.
    const both = await drawSheet(sheets[sheet] as Sheet, { width: 2 * width, finish });
    return cropped(both, half * width, width);
  }
  if (design.calendar) {
    const { fixed } = design.calendar(options);
    const piecesOf = (number: number) => fixed.find((each) => each.page === number)?.pieces ?? [];
    // With 26 sheets, pages 2 to 13 each show two sheets, one above the other; cover and back stay
    // single.
    const opens = sheets.length === 26;
    if (!opens || page === 1 || page >= 14) {
      const at = Math.min(opens && page >= 14 ? 26 : page, sheets.length);
      return withFixed(sheets[at - 1] as Sheet, piecesOf(at), width, options.locale);
    }
    // Page 2 pairs sheets 2 and 3, page 13 pairs 24 and 25. Only the lower one receives fixed
    // pieces, looked up by its 1-based sheet number.
    const upper = await drawSheet(sheets[2 * page - 3] as Sheet, { width });
    const lower = await withFixed(
      sheets[2 * page - 2] as Sheet,
      piecesOf(2 * page - 1),
      width,
      options.locale,
    );
    const canvas = createCanvas(upper.width, upper.height + lower.height);
    const c = canvas.getContext('2d');
    c.drawImage(upper, 0, 0);
    c.drawImage(lower, 0, upper.height);
    return canvas;
  }
  // A page past the end shows the last sheet.
  const sheet = sheets[Math.min(page, sheets.length) - 1] as Sheet;
  return drawSheet(sheet, { width, finish });
}
