/*
 * Compares writing a large book for saving with JSON.stringify alone on a ready document, and
 * checks that a key press costs far less than such a writing. The first part needs no store; the
 * second opens one with in-memory storage and the listeners that save, then dispatches text
 * changes to it. Time limits come from measurements in the same run.
 */
import { md5 } from 'js-md5';
import { exportPhotobookPages } from '../app/design/formats/shortKey/exportPages';
import { writeSpreadDocument } from '../app/design/formats/spread/writeSpreadDocument';
import type { DesignStructure } from '../app/design/structure/record/DesignStructure';
import { makeBook } from '../app/design/structure/testing/makeBook';
import { openEmptyDesign } from '../app/design/structure/testing/openEmptyDesign';
import { setRuntime } from '../app/runtime';
import { designStructureSaga } from '../app/services/design/saving/designStructureSaga';
import { draftWatcher } from '../app/services/design/saving/draftWatcher';
import { createStore } from '../app/state/createStore';
import * as designStructure from '../app/state/designStructure';
import { setTextFieldContent } from '../app/state/designStructure';
import { startAppListening } from '../app/state/listeners';
import { createPersistStorage } from '../app/state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../app/state/persistence/memoryStores';

const PAGES = 200;
const PHOTOS_PER_PAGE = 3;
const ROUNDS = 15;
/** Shorter texts are no design. */
const LONG_TEXT = 50_000;

/**
 * Hands on the round's number, so that work can make a different change each time. Work must be
 * synchronous, since nothing is awaited.
 */
function fastest(work: (round: number) => unknown) {
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    work(round);
    best = Math.min(best, performance.now() - start);
  }
  return best;
}

/** The store with everything that saves, as the app has it. */
async function openApp(design: DesignStructure) {
  // A promise runs its executor at once, so onRestored already holds resolve when createStore gets
  // it.
  let onRestored = () => {};
  const restored = new Promise<void>((resolve) => {
    onRestored = resolve;
  });
  const store = createStore({
    storage: createPersistStorage(memoryKeyStore(), memorySecureStore()),
    networkDetector() {},
    onRestored,
  });
  setRuntime(store);
  await restored;
  // Both are started before the design is set, so that they are in place when setData is
  // dispatched.
  draftWatcher(startAppListening);
  designStructureSaga(startAppListening);
  store.dispatch(designStructure.setData({ ...design, customerDesignId: 1 }));
  return store;
}

/** How often a design was written as text meanwhile. */
function countLongTexts(work: () => void) {
  // Swaps the global function while work runs and puts it back straight after, so texts written
  // later, by a timer for instance, are not counted.
  const { stringify } = JSON;
  let count = 0;
  JSON.stringify = ((...args: Parameters<typeof stringify>) => {
    const text = stringify(...args);
    if (text?.length > LONG_TEXT) count += 1;
    return text;
  }) as typeof stringify;
  work();
  JSON.stringify = stringify;
  return count;
}

/** What it costs to save a large book, and to type in one. */
export async function bench() {
  openEmptyDesign();
  const book = makeBook(Array.from({ length: PAGES }, () => PHOTOS_PER_PAGE));
  const ofSpreads = { ...book, productTypeId: 106 };
  // Made beforehand, so that spreadText and pagesText time the writing of text alone. If pagesText
  // is 10 ms, the row for single pages may take 50 and a key press 2.
  const document = writeSpreadDocument(ofSpreads);
  const pages = exportPhotobookPages(book.pages);
  const spreadText = fastest(() => JSON.stringify(document));
  const pagesText = fastest(() => JSON.stringify(pages));

  const { dispatch } = await openApp(book);
  const type = (round: number) => dispatch(setTextFieldContent(0, 0, `Title ${round}`));
  const typing = fastest(type);
  // Types titles 15 to 29, as typing has used 0 to 14: each press brings a new text.
  const texts = countLongTexts(() => {
    for (let round = 0; round < ROUNDS; round++) type(ROUNDS + round);
  });

  const row = (name: string, value: number, limit: number, unit = 'ms') => ({
    name,
    value,
    limit,
    unit,
  });
  return [
    row(
      'write a large book of spreads and hash it',
      fastest(() => md5(JSON.stringify(writeSpreadDocument(ofSpreads)))),
      5 * spreadText,
    ),
    row(
      'write a large book of single pages',
      fastest(() => JSON.stringify(exportPhotobookPages(book.pages))),
      5 * pagesText,
    ),
    row('press a key in a large book', typing, pagesText / 5),
    row('designs written as text while typing', texts, 0, ''),
  ];
}
