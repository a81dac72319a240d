import { dayGrid, monthAfter } from '../catalogue/designs/calendars.ts';
import { type TextPiece, text } from '../catalogue/designs/sheet.ts';
import { usualStart } from '../catalogue/getPublicDesign.ts';
import { markupOf } from '../catalogue/markupOf.ts';
import { PRODUCTS } from '../catalogue/products.ts';
import { writeShortKeyStructure } from '../catalogue/shortKeyStructure.ts';
import { layOutText } from '../pictures/drawing/drawMarkup.ts';
import { placeOfDay } from '../pictures/drawing/drawMonth.ts';
import {
  badField,
  optionalInteger,
  optionalRecord,
  requiredInteger,
  requiredList,
  requiredText,
} from '../server/input.ts';
import { rowsOf } from '../server/rowsOf.ts';
import { transaction } from '../server/transaction.ts';
import { customerIdOf, type Route, type ShopRequest } from '../types.ts';
import { type DatedEvent, holidaysOf } from './holidays.ts';

/** Ids far above those of the holidays: a calendar names both by their ids alone. */
export const tables = `
  CREATE TABLE IF NOT EXISTS calendarEvents (
    eventId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    title TEXT NOT NULL,
    date TEXT NOT NULL
  );
  INSERT INTO sqlite_sequence (name, seq) SELECT 'calendarEvents', 1000000
    WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'calendarEvents');
`;

type Body = ShopRequest['body'];

const LONGEST_TITLE = 100;
const WALL_CALENDAR = 52;
const HOOK_CALENDAR = 77;
/** Letters that are read from across the room, or smaller ones where a day has much to say. */
const EVENT_POINTS = [8, 7.5, 7, 6.5, 6, 5.5, 5];

/** Clients without a date send the word "null". */
function readStart(value: unknown): string {
  if (value === undefined || value === null || value === '' || value === 'null') {
    return usualStart();
  }
  return readDate({ calendarStartDate: value }, 'calendarStartDate');
}

function readDate(body: Body, name: string): string {
  const date = requiredText(body, name, 10);
  const parsed = new Date(`${date}T00:00:00Z`);
  const isDate = !Number.isNaN(parsed.getTime()) && parsed.toISOString().startsWith(date);
  if (date.length !== 10 || !isDate) throw badField(name, 'must be a date such as 2027-01-31');
  return date;
}

/** A calendar's own months and the one after them. */
function listHolidays(request: ShopRequest) {
  const start = readStart(request.query.get('calendarStartDate'));
  const [first, last] = [monthAfter(start, 0), monthAfter(start, 12)];
  const year = Number(start.slice(0, 4));
  const events = [year, year + 1]
    .flatMap((one) => holidaysOf(one, request))
    .filter(({ date }) => date.slice(0, 7) >= first && date.slice(0, 7) <= last)
    .map((event) => ({ ...event, isVisible: true }));
  return { data: { events } };
}

const asAnswered = (event: DatedEvent) => ({ ...event, checked: true, isVisible: true });

/** The same day of another year. */
function dayInYear(date: string, year: number) {
  const isLeapYear = new Date(Date.UTC(year, 1, 29)).getUTCMonth() === 1;
  const day = date.slice(5);
  return `${year}-${day === '02-29' && !isLeapYear ? '02-28' : day}`;
}

/** Birthdays come every year: those of an earlier calendar are offered for this one, too. */
function listCustom(request: ShopRequest) {
  const start = readStart(request.body.calendarStartDate);
  const [year, month] = [Number(start.slice(0, 4)), start.slice(5, 7)];
  const events = rowsOf<DatedEvent>(
    request.db,
    'SELECT eventId AS id, title, date FROM calendarEvents WHERE customerId = ?',
    customerIdOf(request),
  ).map((event) => {
    const date = dayInYear(event.date, event.date.slice(5, 7) < month ? year + 1 : year);
    return { ...asAnswered({ ...event, date }), checked: date === event.date };
  });
  return { data: { events: events.sort((a, b) => a.date.localeCompare(b.date)) } };
}

/** New events come without an id, or with one that the app made up below zero. */
function saveEvent(request: ShopRequest, id: number, event: DatedEvent): DatedEvent {
  const customerId = customerIdOf(request);
  const { title, date } = event;
  const known = request.db
    .prepare('SELECT date FROM calendarEvents WHERE eventId = ? AND customerId = ?')
    .get(id, customerId) as { date: string } | undefined;
  if (known) {
    // One that comes back on the day that it was offered for stays in its own year.
    const isOffered = dayInYear(known.date, Number(date.slice(0, 4))) === date;
    request.db
      .prepare('UPDATE calendarEvents SET title = ?, date = ? WHERE eventId = ?')
      .run(title, isOffered ? known.date : date, id);
    return { id, title, date };
  }
  const { lastInsertRowid } = request.db
    .prepare('INSERT INTO calendarEvents (customerId, title, date) VALUES (?, ?, ?)')
    .run(customerId, title, date);
  return { id: Number(lastInsertRowid), title, date };
}

const readEvent = (fields: Body, idName: string): DatedEvent => ({
  id: optionalInteger(fields, idName, Number.MIN_SAFE_INTEGER) ?? 0,
  title: requiredText(fields, 'title', LONGEST_TITLE),
  date: readDate(fields, 'date'),
});

function updateCustom(request: ShopRequest) {
  const events = requiredList(request.body, 'events', 2000).map((event) =>
    readEvent(event as Body, 'eventId'),
  );
  const saved = transaction(request.db, () =>
    events.map((event) => asAnswered(saveEvent(request, event.id, event))),
  );
  return { data: { events: saved } };
}

const fits = (piece: TextPiece) =>
  layOutText({ markup: markupOf(piece), width: piece.w, scale: 6, isPrinted: true }).height / 6 <=
  piece.h;

/** One text a day, below its number, in the grid that the months are drawn in. */
function placeEvents(request: ShopRequest) {
  const { body, locale } = request;
  const productTypeId = requiredInteger(body, 'productTypeId');
  const paperFormatId = optionalInteger(body, 'paperFormatId');
  const ofType = PRODUCTS.filter((product) => product.productTypeId === productTypeId);
  const product = ofType.find((one) => one.paperFormatId === paperFormatId) ?? ofType[0];
  if (!product) throw badField('productTypeId', 'is no calendar of this shop');

  const days = new Map<string, DatedEvent[]>();
  for (const event of requiredList(optionalRecord(body, 'eventList') ?? {}, 'events', 2000)) {
    const read = readEvent(event as Body, 'id');
    days.set(read.date, [...(days.get(read.date) ?? []), read]);
  }

  const width = product.width + 2 * product.bleed;
  const height = product.height + 2 * product.bleed;
  // A calendar on a hook has its days on the lower half of the page.
  const top = productTypeId === HOOK_CALENDAR ? height / 2 : 0;
  const grid = dayGrid(width, height - top);
  // A wall calendar's pages are told apart at the cut: from there clients count downwards.
  const above = productTypeId === WALL_CALENDAR ? product.bleed : 0;
  const pieces = [...days].map(([date, events]): TextPiece => {
    const [column, row] = placeOfDay(date.slice(0, 7), Number(date.slice(8)), locale);
    const x = grid.x + (column + 0.07) * grid.column;
    // Below the day's number.
    const y = top - above + grid.y + (row + 0.49) * grid.row;
    const sizes = EVENT_POINTS.map((points) =>
      text(
        `cal_holiday_${date}_${events.map(({ id }) => id).join('_')}`,
        events.map(({ title }) => title).join('\n'),
        [x, y, grid.column * 0.9, grid.row * 0.49],
        'OpenSans-Regular',
        points,
        { align: 'left', valign: 'bottom' },
      ),
    );
    return sizes.find(fits) ?? (sizes.at(-1) as TextPiece);
  });
  const sheet = { name: 'days', width, height, bleed: product.bleed, color: '#ffffff', pieces };
  const { 0: page } = writeShortKeyStructure([sheet], product, request.origin);
  return { data: { positions: Object.values(page?.elements ?? {}) } };
}

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { method: 'GET', path: '/api/calendar-event/v1/list', handle: listHolidays },
  { method: 'POST', path: '/api/calendar-event/v1/position', handle: placeEvents },
  { ...customer, path: '/api/customer/calendar-event/v1/list', handle: listCustom },
  { ...customer, path: '/api/customer/calendar-event/v1/bulk-update', handle: updateCustom },
];
