/*
 * Tests the edits of an event list against one shared set of events, in which 14 March 2028 is
 * full and 20 March holds the customer's own event. Each edit is judged by the problem it reports
 * and by the list it returns. The last test covers how saved events are matched with the listed
 * ones.
 */
import type { CalendarEvent } from './CalendarEvent';
import { addEvent, mergeSavedEvents, moveEvent, renameEvent, toggleEvent } from './editEvents';

const event = (id: number, title: string, date: string, more: Partial<CalendarEvent> = {}) => ({
  id,
  title,
  date,
  checked: true,
  isVisible: true,
  isCustom: false,
  ...more,
});

/**
 * Three checked events are MAX_EVENTS_PER_DAY_COUNT, so a fourth on this day can't be checked.
 */
const full = ['Lotte', 'Opa', 'Feest'].map((title, at) => event(at + 1, title, '2028-03-14'));
const own = event(9, 'Grandma', '2028-03-20', { isCustom: true });
/**
 * Unchecked, so it doesn't count towards the full day.
 */
const spare = event(8, 'Sports day', '2028-03-14', { checked: false });
const events = [...full, spare, own];

const describe_ = ({ title, date, checked }: CalendarEvent) =>
  `${date.slice(8)} ${checked ? '✓' : '–'} ${title}`;

// Titles are compared after cleaning, which is why "Grandma 🎂" is a duplicate of "Grandma". A null
// stands for no event added.
test.each([
  ['a birthday', '  Grandma Rose 🎂 ', '2028-03-20', '20 ✓ Grandma Rose', undefined],
  ['a long name', 'x'.repeat(30), '2028-03-02', `02 ✓ ${'x'.repeat(27)}`, undefined],
  ['on a full day', 'Exam', '2028-03-14', '14 – Exam', 'auto_uncheck'],
  ['the same once more', 'Grandma 🎂', '2028-03-20', null, 'duplicate'],
  ['nothing but a cake', '🎂', '2028-03-20', null, 'empty_title'],
])('adds %s', (_name, title, date, added, problem) => {
  const result = addEvent(events, title, date);
  expect(result.problem).toBe(problem);
  // toBe compares identity: a refused event must give back the very same list.
  if (!added) return expect(result.events).toBe(events);
  // Events that were there before stay the same objects, so only the new one is left.
  const created = result.events.filter((each) => !events.includes(each));
  expect(created.map(describe_)).toEqual([added]);
  expect(created[0]).toMatchObject({ isCustom: true, isVisible: true });
  expect(created[0]!.id).toBeLessThan(0);
  // Dates written as "YYYY-MM-DD" sort as text in the order of the calendar. The copy keeps sort
  // from reordering the list under test.
  const dates = result.events.map((each) => each.date);
  expect(dates).toEqual([...dates].sort());
});

// Each new id is one below the lowest so far, and below 0: here -1, then -2.
test('two new events can be told apart', () => {
  const { events: one } = addEvent([], 'Lotte', '2028-03-01');
  const { events: two } = addEvent(one, 'Opa', '2028-03-01');
  expect(new Set(two.map(({ id }) => id)).size).toBe(2);
});

// The last column is the one description that the edit should bring about, or undefined when there
// should be none.
test.each([
  ['checks no fourth of a day', toggleEvent(events, spare), 'too_many', undefined],
  ['unchecks one', toggleEvent(events, full[0]!), undefined, '14 – Lotte'],
  ['renames', renameEvent(events, own, 'Nan'), undefined, '20 ✓ Nan'],
  ['keeps a name', renameEvent(events, own, ' '), 'empty_title', undefined],
  ['moves', moveEvent(events, own, '2028-03-21'), undefined, '21 ✓ Grandma'],
  ['moves to a full day', moveEvent(events, own, '2028-03-14'), 'auto_uncheck', '14 – Grandma'],
  ['has its own day already', moveEvent(events, own, own.date), undefined, undefined],
  [
    'is there already',
    moveEvent([...events, event(10, 'Grandma', '2028-03-21')], own, '2028-03-21'),
    'duplicate',
    undefined,
  ],
])('%s', (_name, result, problem, changed) => {
  expect(result.problem).toBe(problem);
  // "21 ✓ Grandma" is added for the duplicate row, whose list has an event that the shared one
  // lacks. In the row that moves the event there, the filter takes it out again, so that it counts
  // as new.
  const known = new Set(
    [...events.map(describe_), '21 ✓ Grandma'].filter((each) => each !== changed),
  );
  expect(result.events.map(describe_).find((each) => !known.has(each))).toBe(changed);
});

test('saved events have the shop’s ids, and are otherwise as the customer left them', () => {
  const listed = [own, event(-1, 'Lotte', '2028-03-05', { checked: false, isCustom: true })];
  const saved = [
    { id: 1001, title: 'Lotte', date: '2028-03-05' },
    { id: 9, title: 'Old name', date: '2028-03-20' },
    { id: 7, title: 'From another phone', date: '2028-03-20' },
  ] as CalendarEvent[];
  // Lotte, still at -1, is found by title and date and takes id 1001. Id 9 matches directly and
  // keeps the listed title. Id 7 is not listed, so it gets the defaults.
  expect(mergeSavedEvents(listed, saved)).toMatchObject([
    { id: 1001, title: 'Lotte', checked: false },
    { id: 9, title: 'Grandma', checked: true },
    { id: 7, checked: true, isCustom: true, isVisible: true },
  ]);
});
