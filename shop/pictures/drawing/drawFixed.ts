/*
 * Turns the address of a ready-made picture into a canvas. Months and planners are tried first,
 * then clip-arts; both branches check name and size before a canvas is made, and refuse with the
 * same error.
 */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { MONTH_STYLES, type MonthStyleName } from '../../catalogue/designs/calendars.ts';
import { artScale } from '../addresses.ts';
import { drawArt, isArt } from './art.ts';
import { drawMonth, drawPlannerMonth } from './drawMonth.ts';

export interface FixedPicture {
  picture: string;
  box: [number, number, number, number];
}

/**
 * Months run from 01 to 12, and colours are six lower-case hex digits without the "#", which is
 * put back below.
 */
const MONTH =
  /^(months|planner)\/(\d{4}-(?:0[1-9]|1[0-2]))\/(\w+)\/([0-9a-f]{6}),([0-9a-f]{6})\/(\d{1,4})x(\d{1,4})$/;
const ART = /^art\/([a-z]+\/[0-9a-f,]*)\/(\d{1,4})x(\d{1,4})$/;

/**
 * Draws what an address below "/s/" names: "art/leaves/7d8f78/127x178",
 * "months/2027-01/modern/2b2b2a,77746d/297x210". Throws for anything else.
 */
export function drawFixed(picture: string, locale: string): Canvas {
  const month = MONTH.exec(picture);
  if (month) {
    const [, kind, date, style, ink, accent, w, h] = month as string[];
    const [width, height] = [Number(w), Number(h)];
    // Only a style's own key counts, so "constructor" is no style. The product caps the canvas:
    // 1000x400 still passes, 1000x401 throws.
    if (
      !Object.hasOwn(MONTH_STYLES, style as string) ||
      !width ||
      !height ||
      width * height > 400_000
    ) {
      throw new Error(`No picture "${picture}"`);
    }
    const draw = kind === 'planner' ? drawPlannerMonth : drawMonth;
    return draw({
      month: date as string,
      style: style as MonthStyleName,
      colors: [`#${ink}`, `#${accent}`],
      width,
      height,
      locale,
    });
  }
  // Without a match the sizes become NaN, which is as falsy as 0, so the check below throws.
  const [, art = '', w, h] = ART.exec(picture) ?? [];
  const [width, height] = [Number(w), Number(h)];
  if (!isArt(art) || !width || !height) throw new Error(`No picture "${picture}"`);
  const scale = artScale(width, height);
  const canvas = createCanvas(Math.round(width * scale), Math.round(height * scale));
  const c = canvas.getContext('2d');
  c.scale(scale, scale);
  drawArt(c, art, width, height);
  return canvas;
}
