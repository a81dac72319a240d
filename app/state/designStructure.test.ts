/*
 * Runs the design reducer on a small book and checks the content, the lastModified stamp and
 * whether the very same record comes back. Identity matters as much as values, because the reducer
 * returns its input when nothing changed. The undo snapshot lives in the reducer's module and not
 * in the state, so it outlives each test; the undo tests therefore begin with an edit that
 * replaces it. Jest's fake clock makes the stamps exact.
 */
import type { DesignStructure, PageRecord } from '../design/structure/record/DesignStructure';
import {
  actionTypes,
  adjustDesign,
  defaultState,
  designStructureReducer as reduce,
  resetState,
  setData,
  setPage,
  setRequestedSaveToBackendAtLocal,
  setSagaData,
  setTextFields,
  swapPages,
  undo,
  updateFrameTextMap,
} from './designStructure';

const page = (content: string) =>
  ({ type: 'inner', uuid: content, frameTextMap: [{ content }, { content: '' }] }) as PageRecord;
/**
 * Its stamp of 100 lies well before the fake clock's 1000, so the result tells the cases apart:
 * 100 is kept, 101 follows by itself, and 1000 is a change made now.
 */
const book: DesignStructure = {
  ...defaultState,
  pages: [page('a'), page('b'), page('c')],
  photos: [{ image: { uri: 'x' } }, { image: { uri: 'y' } }],
  lastModified: 100,
};
const copyOf = <T>(value: T): T => JSON.parse(JSON.stringify(value));
const uuids = ({ pages }: DesignStructure) => pages.map(({ uuid }) => uuid).join('');

beforeEach(() => {
  jest.useFakeTimers({ now: 1000 });
});
afterEach(() => {
  jest.useRealTimers();
});

describe('when a design counts as modified', () => {
  // Each row gives the action, the stamp expected and whether the same state object must come
  // back; a row without the last value expects a new one. The adjustment gets max(100, 0) + 1 =
  // 101, as the book was never saved.
  test.each([
    ['an equal value', setData({ title: undefined, pages: copyOf(book.pages) }), 100, true],
    ['a time of its own', setData({ lastModified: 5 }), 100, true],
    ['a new value', setData({ title: 'Us', lastModified: 5 }), 1000],
    ['what an editor adds as it opens', setSagaData({ title: 'Us' }), 100],
    ['what follows by itself', adjustDesign({ title: 'Us' }), 101],
    ['a wish to save it', setRequestedSaveToBackendAtLocal(900), 100],
    ['a save after the last change', setSagaData({ lastSavedToBackendAtLocal: 900 }), 100],
    ['a save that was overtaken by a change', setSagaData({ lastSavedToBackendAtLocal: 90 }), 100],
  ])('%s', (_name, action, lastModified, isSame = false) => {
    const state = reduce(book, action);
    expect(state.lastModified).toBe(lastModified);
    expect(state === book).toBe(isSame);
    expect(state.pages).toBe(book.pages);
  });
});

describe('undo', () => {
  test('gives back the design before the last change, once and again', () => {
    const changed = reduce(reduce(book, setData({ title: 'Us' })), setPage(0, page('z')));
    // Typing takes no snapshot, so the undo below goes back to the state before setPage and
    // removes the typed text with it.
    const written = reduce(changed, updateFrameTextMap(1, 0, { content: 'typed' }));
    jest.setSystemTime(2000);
    const undone = reduce(written, undo());
    expect(undone).toEqual({ ...book, title: 'Us', lastModified: 2000 });
    expect(undone.pages).toBe(book.pages);
    expect(reduce(undone, undo())).toBe(undone);
  });

  test('passes over what saving the design wrote, and keeps it', () => {
    let state = reduce(book, setData({ pages: [page('z')] }));
    state = reduce(state, setData({ draftId: 'draft-1' }));
    const saved = { customerDesignId: 7, lastSavedToBackendAtLocal: 1500 };
    // The whole state is sent along, but only the two saved fields differ from it; those alone are
    // merged, without a new snapshot.
    state = reduce(state, setSagaData({ ...state, ...saved }));
    jest.setSystemTime(2000);
    expect(reduce(state, undo())).toEqual({
      ...book,
      ...saved,
      draftId: 'draft-1',
      lastModified: 2000,
    });
  });

  test('gives another design back under its own ids', () => {
    const other = { ...book, draftId: 'draft-1', customerDesignId: 7 };
    // New pages make this a content change, so the other design is remembered. Its draft id
    // differs from the current one, and undo then hands back that very record, old stamp included,
    // without merging ids.
    const state = reduce(other, setData({ pages: [page('z')], draftId: 'draft-2' }));
    expect(reduce(state, undo())).toBe(other);
  });

  test('has nothing to give back for a design that was just opened', () => {
    const edited = reduce(book, setData({ title: 'Us' }));
    const fresh = reduce(edited, resetState());
    // Loading into a design without pages takes no snapshot, and a draft id alone is bookkeeping,
    // so there is still nothing to undo after the reset.
    const loaded = reduce(reduce(fresh, setData(book)), setData({ draftId: 'draft-3' }));
    expect(reduce(loaded, undo())).toBe(loaded);
  });

  test('passes over an edit that changed nothing', () => {
    const edited = reduce(book, setData({ title: 'Us' }));
    const copy = JSON.parse(JSON.stringify(edited.pages)) as PageRecord[];
    // Had either equal edit been remembered, the snapshot would be the edited design itself and
    // the undo below would keep the title.
    expect(reduce(reduce(edited, setPage(1, copy[1]!)), setData({ pages: copy }))).toBe(edited);
    expect(reduce(edited, undo()).title).toBeUndefined();
  });
});

test('pages are set, appended and exchanged', () => {
  expect(uuids(reduce(book, setPage(1, page('z'))))).toBe('azc');
  expect(uuids(reduce(book, setPage(9, page('z'))))).toBe('abcz');
  expect(uuids(reduce(book, swapPages(0, 2)))).toBe('cba');
  expect(reduce(book, swapPages(0, 3))).toBe(book);
});

test('texts change where they are not disabled, and are the customer’s own then', () => {
  const field = (value: string, disabled = false) => ({ value, disabled });
  // Of the texts for page 1, only the first may arrive: frame 1 is disabled and frame 5 doesn't
  // exist.
  const state = reduce(
    book,
    setTextFields({
      1: { fields: { 0: field('new'), 1: field('no', true), 5: field('nowhere') } },
      8: { fields: { 0: field('nowhere') } },
    }),
  );
  expect(state.pages[1]!.frameTextMap).toEqual([
    { content: 'new', defaultSettings: false },
    { content: '' },
  ]);
  expect(state.pages[0]).toBe(book.pages[0]);
  expect(reduce(book, setTextFields({ 1: { fields: { 0: field('no', true) } } }))).toBe(book);
});

// Milliseconds are cut and not rounded: 86,400,999 gives 86,400 seconds, though 86,401 is nearer.
test.each([
  [actionTypes.setPhotoTimestamp, { date: new Date(86_400_999) }, { timestamp: 86_400 }],
  [actionTypes.setPhotoTimestamp, { date: null }, { timestamp: null }],
  [actionTypes.setPhotoLocation, { location: 'Rome' }, { customLocation: 'Rome' }],
  [actionTypes.setPhotoCaption, { caption: 'Hi' }, { caption: 'Hi' }],
])('%s changes one photo', (type, payload, fields) => {
  const state = reduce(book, { type, payload: { uri: 'y', ...payload } });
  expect(state.photos).toEqual([book.photos[0], { ...book.photos[1], ...fields }]);
  expect(state.photos[0]).toBe(book.photos[0]);
  expect(reduce(book, { type, payload: { uri: 'z', ...payload } })).toBe(book);
});

test('a new calendar background leaves only the dates of the old artwork', () => {
  const art = [{ name: 'holiday_dates' }, { name: 'flowers' }] as PageRecord['backgroundImages'];
  const format = { visible_width: 200, visible_height: 200, bleed: 3, printSafetyMargin: 1.2 };
  const pages = [page('a'), page('b')].map((old) => ({ ...old, format, backgroundImages: art }));
  const backgroundData = {
    ow: 3000,
    oh: 2000,
    previewUrl: 'https://x/p',
    thumbnailUrl: 't',
    pid: 4,
  };
  const type = actionTypes.setCalendarPageBackground;
  const state = reduce({ ...book, pages }, { type, payload: { pageNumber: 1, backgroundData } });
  expect(state.pages[0]).toBe(pages[0]);
  expect(state.pages[1]?.foregroundImages).toEqual([]);
  // The picture covers the page with its bleed: 200 + 2 × 3 = 206 high, so 206 × 3000 / 2000 = 309
  // wide, and (206 − 309) / 2 = −51.5 centres it.
  expect(state.pages[1]?.backgroundImages).toMatchObject([
    { name: 'holiday_dates' },
    { image: { uri: 'https://x/p' }, imagePosition: { left: -51.5, top: 0, width: 309 } },
  ]);
});
