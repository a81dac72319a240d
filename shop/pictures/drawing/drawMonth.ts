/*
 * Draws a month either as a grid of weeks or as a planner with a line for each day. Both start
 * from a canvas scaled so that everything after is placed in the order's own units, and take the
 * month's first day and length from one helper. Dates are made, stepped and formatted in UTC, so
 * the time zone of the machine cannot move a day. Colour, alignment, font and opacity stay set on
 * the context until they are changed, so the order of the drawing steps matters.
 */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { dayGrid, MONTH_STYLES, type MonthStyleName } from '../../catalogue/designs/calendars.ts';
import { languageTag } from '../../countries.ts';
import { loadFont } from './fonts.ts';

export interface MonthOrder {
  /** "2027-01". */
  month: string;
  style: MonthStyleName;
  /** Ink and accent. */
  colors: [string, string];
  width: number;
  height: number;
  locale: string;
}

const PIXELS = 6;

/**
 * A locale without one of these endings begins its weeks on Monday.
 */
const startsOnSunday = (locale: string) => /-(US|CA|BR|IN|SG)$/.test(locale);

function begin({ width, height }: MonthOrder) {
  // A sheet of 297 by 210 becomes 1782 by 1260 pixels.
  const canvas = createCanvas(Math.round(width * PIXELS), Math.round(height * PIXELS));
  const c = canvas.getContext('2d');
  c.scale(PIXELS, PIXELS);
  return { canvas, c };
}

function daysOf(month: string) {
  const [year = 0, number = 1] = month.split('-').map(Number);
  const first = new Date(Date.UTC(year, number - 1));
  // Day 0 of the following month is the last of this one: for 2027-01 that is 31 January, so 31.
  // December rolls over into the next year in the same way.
  const count = new Date(Date.UTC(year, number, 0)).getUTCDate();
  return { year, first, count };
}

/** Column and row of each day, as the birthdays of the calendar need them, too. */
export function placeOfDay(
  month: string,
  day: number,
  locale: string,
): [column: number, row: number] {
  const { first } = daysOf(month);
  // getUTCDay has Sunday as 0; adding 6 modulo 7 makes Monday 0. January 2027 begins on a Friday:
  // the shift is 4, so day 31 lands at 34, column 6 of row 4. For en-US the shift is 5, and the
  // same day opens a sixth row.
  const shift = startsOnSunday(locale) ? first.getUTCDay() : (first.getUTCDay() + 6) % 7;
  const at = shift + day - 1;
  return [at % 7, Math.floor(at / 7)];
}

const nameOf = (month: Date, locale: string) =>
  new Intl.DateTimeFormat(languageTag(locale), { month: 'long', timeZone: 'UTC' }).format(month);

export function drawMonth(order: MonthOrder): Canvas {
  const { month, style, colors, width, height, locale } = order;
  const { canvas, c } = begin(order);
  const [ink, accent] = colors;
  const { font, numbers } = MONTH_STYLES[style];
  const { year, first, count } = daysOf(month);
  const grid = dayGrid(width, height);
  const name = nameOf(first, locale);
  // The smaller share wins, so that neither a wide nor a tall sheet gets too large a name: 297 by
  // 210 gives 25.2 from the width, not 27.3 from the height.
  const letters = Math.min(height * 0.13, width * 0.085) * (style === 'script' ? 1.2 : 1);
  c.textBaseline = 'middle';
  c.fillStyle = ink;
  c.textAlign = 'left';
  c.font = `${letters}px "${loadFont(font, style === 'playful')}"`;
  const isCapital = style === 'modern';
  c.fillText(
    isCapital ? name.toUpperCase() : name.charAt(0).toUpperCase() + name.slice(1),
    grid.x + width * 0.006,
    grid.y * 0.44,
  );
  c.textAlign = 'right';
  c.fillStyle = accent;
  c.font = `${letters * 0.5}px "${loadFont('JosefinSans-Regular')}"`;
  c.fillText(String(year), width - grid.x, grid.y * 0.47);

  const weekday = new Intl.DateTimeFormat(languageTag(locale), {
    weekday: 'short',
    timeZone: 'UTC',
  });
  c.textAlign = 'center';
  c.font = `${grid.row * 0.2}px "${loadFont('JosefinSans-Regular')}"`;
  for (let i = 0; i < 7; i++) {
    // 4 January 1970 was a Sunday.
    const day = new Date(Date.UTC(1970, 0, 4 + i + (startsOnSunday(locale) ? 0 : 1)));
    c.fillText(
      weekday.format(day).replace('.', '').toUpperCase(),
      grid.x + (i + 0.5) * grid.column,
      grid.y - grid.row * 0.22,
    );
  }
  c.strokeStyle = accent;
  c.globalAlpha = 0.45;
  c.lineWidth = 0.15;
  // Weeks that the month touches, from the row of its last day; the loop draws one line more, to
  // close the last week.
  const rows = Math.ceil((placeOfDay(month, count, locale)[1] + 1) * 1);
  for (let row = 0; row <= rows; row++) {
    c.beginPath();
    c.moveTo(grid.x, grid.y + row * grid.row);
    c.lineTo(grid.x + 7 * grid.column, grid.y + row * grid.row);
    c.stroke();
  }
  c.globalAlpha = 1;
  c.textAlign = 'left';
  c.font = `${grid.row * (style === 'playful' ? 0.52 : 0.36)}px "${loadFont(numbers)}"`;
  for (let day = 1; day <= count; day++) {
    const [column, row] = placeOfDay(month, day, locale);
    const isSunday = new Date(first.getTime() + (day - 1) * 86_400_000).getUTCDay() === 0;
    c.fillStyle = isSunday ? accent : ink;
    c.fillText(
      String(day),
      grid.x + column * grid.column + grid.column * 0.07,
      grid.y + row * grid.row + grid.row * 0.31,
    );
  }
  return canvas;
}

/** A line a day and a column for everyone. */
export function drawPlannerMonth(order: MonthOrder): Canvas {
  const { month, colors, width, height, locale } = order;
  const { canvas, c } = begin(order);
  const [ink, accent] = colors;
  const { year, first, count } = daysOf(month);
  const name = nameOf(first, locale);
  c.textBaseline = 'middle';
  c.fillStyle = ink;
  c.font = `${height * 0.046}px "${loadFont('JosefinSans-Regular')}"`;
  c.fillText(`${name.toUpperCase()} ${year}`, width * 0.06, height * 0.038);
  const top = height * 0.115;
  // The space is cut into 31 parts whatever the month, so a day stands at the same height in each;
  // a shorter month leaves the foot of the sheet empty.
  const row = (height * 0.975 - top) / 31;
  const [left, right] = [width * 0.055, width * 0.945];
  const column = (right - width * 0.135) / 5;
  const weekday = new Intl.DateTimeFormat(languageTag(locale), {
    weekday: 'short',
    timeZone: 'UTC',
  });
  for (let day = 1; day <= count; day++) {
    const date = new Date(first.getTime() + (day - 1) * 86_400_000);
    const y = top + (day - 1) * row;
    // Sunday is 0 and Saturday 6, the two that leave no remainder.
    if (date.getUTCDay() % 6 === 0) {
      c.globalAlpha = 0.13;
      c.fillStyle = accent;
      c.fillRect(left, y, right - left, row);
      c.globalAlpha = 1;
    }
    c.fillStyle = date.getUTCDay() === 0 ? accent : ink;
    c.textAlign = 'right';
    c.font = `${row * 0.62}px "${loadFont('JosefinSans-Regular', true)}"`;
    c.fillText(String(day), width * 0.092, y + row * 0.56);
    c.textAlign = 'left';
    c.font = `${row * 0.4}px "${loadFont('JosefinSans-Regular')}"`;
    c.fillText(weekday.format(date).replace('.', '').slice(0, 2), width * 0.099, y + row * 0.56);
  }
  c.strokeStyle = accent;
  c.lineWidth = 0.12;
  c.globalAlpha = 0.55;
  // One path and a single stroke for all lines: stroked one by one, the half-transparent lines
  // would be darker where they cross.
  c.beginPath();
  for (let day = 0; day <= count; day++) {
    c.moveTo(left, top + day * row);
    c.lineTo(right, top + day * row);
  }
  for (let i = 0; i <= 5; i++) {
    c.moveTo(width * 0.135 + i * column, top);
    c.lineTo(width * 0.135 + i * column, top + count * row);
  }
  c.stroke();
  return canvas;
}
