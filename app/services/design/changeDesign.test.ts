/*
 * Exercises changeDesign, and updateCalendar which is built on it, with answers that arrive when
 * the test lets them. The slow cases start a change, alter the store before the answer, and check
 * what was stored and how often the change ran. The others follow a photo through a swap of pages,
 * and check which events reach which month, what a broken shop leaves behind and which of two
 * overlapping updates wins.
 */
import type { CalendarEvent } from '../../design/calendarEvents/CalendarEvent';
import { getIdsOnPage } from '../../design/calendarEvents/eventLists';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { makeBook } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import * as designStructure from '../../state/designStructure';
import { setTextFieldContent, swapPages } from '../../state/designStructure';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopWith } from '../testing/openShopWith';
import { updateCalendar } from './calendarThunks';
import { changeDesign } from './changeDesign';
import { rememberFrame } from './findAgain';

/** An answer that comes when the test says so. */
function later<T>() {
  // A promise runs its callback at once, so the real resolve has replaced this empty function
  // before later() returns.
  let answer: (value: T) => void = () => {};
  const promise = new Promise<T>((resolve) => {
    answer = resolve;
  });
  return { promise, answer };
}

const titled = (title: string) => (design: DesignStructure) => ({ ...design, title });

function openBook() {
  openEmptyDesign();
  const book = { ...makeBook([1, 2, 1]), draftId: 'draft-1' };
  const { store } = openShopWith({});
  store.dispatch(designStructure.setData(book));
  return { store, book, design: () => store.getState().designStructure };
}

afterEach(() => jest.restoreAllMocks());

describe('a change whose answer takes its time', () => {
  // Each row holds what happens during the wait, the fields expected afterwards and the number of
  // runs. New ids leave pages and photos as they were, so one run is enough. A typed text replaces
  // the pages, so the change is made again. For another design the result of the single run is
  // dropped.
  test.each<[string, (store: ReturnType<typeof openBook>['store']) => void, object, number]>([
    ['nothing happened', () => {}, { title: 'done' }, 1],
    [
      'the design got its ids',
      (store) => store.dispatch(designStructure.setData({ customerDesignId: 9 })),
      {
        title: 'done',
        customerDesignId: 9,
      },
      1,
    ],
    [
      'a text was typed',
      (store) => store.dispatch(setTextFieldContent(2, 0, 'Hi')),
      {
        title: 'done',
      },
      2,
    ],
    [
      'another design was opened',
      (store) => {
        store.dispatch(designStructure.resetState());
        store.dispatch(
          designStructure.setData({ ...makeBook([1]), draftId: 'draft-2', title: 'other' }),
        );
      },
      { title: 'other', draftId: 'draft-2' },
      1,
    ],
  ])('%s meanwhile', async (_name, meanwhile, expected, runs) => {
    const { store, design } = openBook();
    const { promise, answer } = later<void>();
    // The promise stays resolved, so a second run needs no further answer.
    const change = jest.fn((before: DesignStructure) => promise.then(() => titled('done')(before)));
    const done = store.dispatch(changeDesign(change));
    meanwhile(store);
    // Taken after the interruption and compared by identity below: storing the title must leave
    // this very array in place, or a typed text would be lost.
    const pages = design().pages;
    answer();
    await done;
    expect(design()).toMatchObject(expected);
    expect(design().pages).toBe(pages);
    expect(change).toHaveBeenCalledTimes(runs);
  });

  test('a new design gets its draft id meanwhile and stays the same design', async () => {
    const { store, book, design } = openBook();
    store.dispatch(designStructure.resetState());
    // Without a draft id, changeDesign recognises the design by the uuids of its pages. They stay
    // the same here, so the id that arrives during the wait doesn't make it another design.
    store.dispatch(designStructure.setData({ ...book, draftId: null }));
    const { promise, answer } = later<void>();
    const done = store.dispatch(
      changeDesign((before) => promise.then(() => titled('done')(before))),
    );
    store.dispatch(designStructure.setData({ draftId: 'draft-3' }));
    answer();
    await done;
    expect(design()).toMatchObject({ title: 'done', draftId: 'draft-3' });
  });
});

test('a photo is found again after its page moved, and not after it was taken away', () => {
  const { store, design } = openBook();
  const find = rememberFrame(design(), 3, 1);
  expect(find(design())).toEqual({ pageIndex: 3, frameIndex: 1 });
  store.dispatch(swapPages(3, 4));
  // The page is recognised by its two photos, so the test needn't assume where the swap puts it.
  const moved = design().pages.findIndex(({ images }) => images.length === 2);
  expect(find(design())).toEqual({ pageIndex: moved, frameIndex: 1 });
  const pages = design().pages.map((page) => ({ ...page, images: [] }));
  expect(find({ ...design(), pages })).toBeUndefined();
});

describe('events on a calendar', () => {
  const event = (id: number, date: string, more: Partial<CalendarEvent> = {}): CalendarEvent => ({
    id,
    date,
    title: `Event ${id}`,
    checked: true,
    isVisible: true,
    isCustom: false,
    ...more,
  });
  // A bare page with one text frame and one entry for it in frameTextMap. Each printed event adds
  // one, so three events make the 4 entries expected below.
  const month = (index: number) =>
    ({
      type: 'inner',
      uuid: `m${index}`,
      images: [],
      frameImageMap: [],
      frameTextMap: [{}],
      format: { visible_width: 200, visible_height: 300, bleed: 3 },
      layout: { frames: [{ type: 'text', name: 'title', left: 0, top: 0, width: 9, height: 9 }] },
    }) as unknown as PageRecord;
  // Thirteen pages, with February expected at index 2 and December at index 12.
  const calendar = {
    draftId: 'draft-1',
    // The 31st: the month after must be February, not March.
    calendarStartDate: '2024-01-31',
    productTypeId: 52,
    format: {
      formatName: 'A3',
      formatObject: { product_type_id: 52, paper_format_id: 8 },
    } as never,
    pages: Array.from({ length: 13 }, (_, index) => month(index)),
  };
  type Asked = { eventList: { events: CalendarEvent[] } };
  // The name carries the date and the id of the event, which lets the tests ask the pages
  // afterwards which events they show.
  const position = ({ id, date }: CalendarEvent) => ({
    n: `cal_holiday_${date}_${id}`,
    t: 'text',
    x: 5,
    y: 10,
    w: 20,
    h: 4,
    v: '',
  });

  test('the first three of a day are printed, on the page of their month', async () => {
    const shop = openShopWith({
      calendarEventsPosition: ({ json }) => ({
        positions: (json as unknown as Asked).eventList.events.map(position),
      }),
    });
    shop.store.dispatch(designStructure.setData(calendar));
    // Events 1 to 4 share a day, so the fourth is cut off. 6 is unchecked, 7 is not visible and 8
    // lies after the calendar's last month, which leaves 1, 2, 3 and 5.
    const events = [
      ...[1, 2, 3, 4].map((id) => event(id, '2024-02-14')),
      event(5, '2024-12-24'),
      event(6, '2024-03-01', { checked: false }),
      event(7, '2024-03-01', { isVisible: false }),
      event(8, '2025-02-01'),
    ];
    await shop.store.dispatch(updateCalendar(events));
    const { pages } = shop.store.getState().designStructure;
    const ids = pages.map((page) => getIdsOnPage([page]));
    expect(ids[2]).toEqual([1, 2, 3]);
    expect(ids[12]).toEqual([5]);
    expect(ids.flat()).toHaveLength(4);
    // Frame 0 is the page's title, so the first event follows at 1. The y of 10 that the shop
    // answered becomes a top of 166 on the page.
    expect(pages[2]!.layout!.frames[1]).toMatchObject({
      name: 'dates_page_cal_holiday_2024-02-14_1',
      top: 10 + 150 + 6,
    });
    expect(pages[2]!.frameTextMap).toHaveLength(4);

    // The events are still visible, so placeCalendarEvents doesn't return early: it asks the shop
    // with an empty list, and the frames written before must go again.
    await shop.store.dispatch(updateCalendar(events.map((each) => ({ ...each, checked: false }))));
    expect(shop.store.getState().designStructure.pages).toEqual(calendar.pages);
  });

  test('they stay on the calendar while the shop is broken', async () => {
    const { store } = openFakeShop(() => ({ status: 500, text: '{}' }));
    store.dispatch(designStructure.setData(calendar));
    const { pages } = store.getState().designStructure;
    await expect(store.dispatch(updateCalendar([event(1, '2024-02-14')]))).rejects.toBeTruthy();
    // The same array, not merely an equal one: a failed update stores nothing.
    expect(store.getState().designStructure.pages).toBe(pages);
  });

  test('the events chosen last win, whichever answer comes first', async () => {
    const answers = [later<void>(), later<void>()];
    let asked = 0;
    const shop = openShopWith({
      calendarEventsPosition: async ({ json }) => {
        // The first request waits for the first answer and the second for the second, in the order
        // in which they come in.
        await answers[asked++]?.promise;
        return { positions: (json as unknown as Asked).eventList.events.map(position) };
      },
    });
    shop.store.dispatch(designStructure.setData(calendar));
    const older = shop.store.dispatch(updateCalendar([event(1, '2024-02-14')]));
    const newer = shop.store.dispatch(updateCalendar([event(2, '2024-02-14')]));
    // The newer update finishes first. The older one, answered afterwards, finds that its number
    // is no longer the latest and stores nothing, so event 2 remains.
    answers[1]!.answer();
    await newer;
    answers[0]!.answer();
    await older;
    expect(getIdsOnPage(shop.store.getState().designStructure.pages)).toEqual([2]);
  });
});
