/*
 * Times single edits of a 200-page book, their undoing and the selectors that run after them,
 * without a browser. makeWornBook builds the book once, the reducer opens it, and the measured
 * changes all start from that same opened state. Limits are fractions of work measured in the same
 * run, either a structuredClone of the book or the first reading of its issues, so they move with
 * the speed of the machine.
 */
import { applyLayoutToPageRecord } from '../app/design/structure/pages/applyLayout';
import { getLayoutsByImageCount } from '../app/design/structure/pages/layoutLookups';
import type { DesignStructure } from '../app/design/structure/record/DesignStructure';
import { makeBook } from '../app/design/structure/testing/makeBook';
import { openEmptyDesign } from '../app/design/structure/testing/openEmptyDesign';
import * as backgroundUpload from '../app/state/backgroundUpload';
import * as designStructure from '../app/state/designStructure';
import { designStructureReducer, setPage, setTextFieldContent } from '../app/state/designStructure';
import {
  designIssuesSelector,
  excludedPhotosSelector,
  includedPhotosSelector,
} from '../app/state/designStructureSelectors';
import * as issuesTracker from '../app/state/issuesTracker';
import type { RootState } from '../app/state/types';

const PAGES = 200;
const PHOTOS_PER_PAGE = 3;
const REMEMBERED_LAYOUTS = 3;
/** Addresses of photos are long, and make up half of a design's text. */
const FOLDER = `file:///storage/emulated/0/Android/media/${'0f8fad5b-d9cb-469f-a165-'.repeat(4)}`;
const ROUNDS = 30;

/** A book of which every page has worn three other layouts, as it comes back from a draft. */
function makeWornBook(): DesignStructure {
  openEmptyDesign();
  const design = makeBook(Array.from({ length: PAGES }, () => PHOTOS_PER_PAGE));
  const layouts = getLayoutsByImageCount(design.format!.formatObject, 'inner', 3, 3);
  // Applies up to three layouts other than the page's own, each on the result of the one before: a
  // page in layout A goes through B, C and D and stays in D. Pages that are not inner ones pass
  // unchanged.
  const pages = design.pages.map((page) =>
    page.type === 'inner'
      ? layouts
          .filter(({ name }) => name !== page.layout?.name)
          .slice(0, REMEMBERED_LAYOUTS)
          .reduce((worn, layout) => applyLayoutToPageRecord(design.format, layout, worn), page)
      : page,
  );
  // Going through text also leaves no object shared between pages, so structuredClone has to copy
  // each of them.
  const text = JSON.stringify({ ...design, pages });
  return JSON.parse(text.replaceAll('"photo-', `"${FOLDER}/photo-`));
}

/**
 * Counts synchronous work only: a promise that work returns is not waited for.
 */
function timeOf(work: () => unknown) {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The best of many rounds, each with a page of its own: the machine does other work besides. */
function fastest(work: (page: number) => number) {
  // Rounds 0 to 29 take pages 2 to 31, so the book needs at least 32 pages.
  return Math.min(...Array.from({ length: ROUNDS }, (_, round) => work(2 + round)));
}

/** What a tap costs in a large book, against one copy of that book. */
export async function bench() {
  const book = makeWornBook();
  const opened = designStructureReducer(undefined, designStructure.setData(book));
  const clone = fastest(() => timeOf(() => structuredClone(book)));
  const reduce = (action: Parameters<typeof designStructureReducer>[1], state = opened) =>
    timeOf(() => designStructureReducer(state, action));

  const changePage = (page: number) =>
    setPage(page, { ...book.pages[page]!, backgroundColor: '#000000' });
  const changeText = (page: number) => setTextFieldContent(page, 0, `Text ${page}`);
  // The change is reduced while the arguments are worked out, before timeOf starts, so only the
  // undo is timed.
  const undoing = (change: typeof changePage | typeof changeText) => (page: number) =>
    reduce(designStructure.undo(), designStructureReducer(opened, change(page)));

  const withDesign = (designStructure: DesignStructure) =>
    ({
      designStructure,
      backgroundUpload: backgroundUpload.defaultState,
      issuesTracker: issuesTracker.defaultState,
    }) as RootState;
  // Must run before the rows below call the same selector, as it stands for the first reading. If
  // it takes 30 ms, the issues after a change may take 3.
  const firstIssues = timeOf(() => designIssuesSelector(withDesign(opened)));
  const afterChange = (select: (state: RootState) => unknown) => (page: number) => {
    // Made outside timeOf, which leaves the reducer's own time out of the row.
    const state = withDesign(designStructureReducer(opened, changePage(page)));
    return timeOf(() => select(state));
  };
  const selectPhotos = (state: RootState) => [
    includedPhotosSelector(state),
    excludedPhotosSelector(state),
  ];

  const row = (name: string, value: number, limit: number) => ({ name, value, unit: 'ms', limit });
  return [
    row(
      'set a page of a large book',
      fastest((page) => reduce(changePage(page))),
      clone / 20,
    ),
    row('undo a page', fastest(undoing(changePage)), clone / 20),
    row(
      'change a text',
      fastest((page) => reduce(changeText(page))),
      clone / 20,
    ),
    row('undo a text', fastest(undoing(changeText)), clone / 20),
    row('issues after a change', fastest(afterChange(designIssuesSelector)), firstIssues / 10),
    row('photos after a change', fastest(afterChange(selectPhotos)), clone / 5),
  ];
}
