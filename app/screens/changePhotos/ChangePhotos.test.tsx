/*
 * Runs the photo choice against a real store and checks what "Done" does to the pages. The book is
 * opened with one photo on each inner page, and extra photos can be added that are on no page yet.
 * The cases cover a normal change, a book that would grow too long, a set of prints, and a change
 * that fails.
 */
import { act, screen } from '@testing-library/react';
import { makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { ProductType } from '../../products/ProductType';
import { initPhotos } from '../../services/photobook/bookPhotoThunks';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import * as designStructure from '../../state/designStructure';
import { setEditedDesignType } from '../../state/editor';

beforeEach(openEmptyDesign);

/**
 * Ids start at 500 by default, to keep the extra photos apart from those of the book.
 */
const shots = (count: number, from = 500) =>
  Array.from({ length: count }, (_, index) => makePhoto(from + index));

/**
 * The selection starts with the photos of the book plus the added ones, while the pages know only
 * the former; that difference is what "Done" has to work off.
 */
async function openBook(pages: number, added = 0, more = {}) {
  const book = { ...makeBook(Array(pages).fill(1)), ...more };
  const app = await renderScreen('ChangePhotos', {
    actions: [
      designStructure.setData(book),
      bookPhotoSelection.setPhotos([...book.photos, ...shots(added)]),
    ],
  });
  // The four pages subtracted are those of the book that are not inner ones, so 6 photos give 6
  // here.
  const inner = () => app.store.getState().designStructure.pages.length - 4;
  return { ...app, inner };
}

test('photos are ticked and left out, and the book follows with "Done"', async () => {
  // Timers are faked so that the test can skip waiting, but microtasks and ticks stay real, so
  // that awaited work can still settle.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] });
  const { store, inner, shown } = await openBook(6);
  await act(async () => void store.dispatch(initPhotos()));
  await press('local_image_0');
  await press('local_image_1');
  expect(screen.getByText('2 photos selected')).toBeTruthy();
  await press('Exclude');
  expect(screen.getByText('INCLUDED (4)')).toBeTruthy();
  expect(screen.getByText('EXCLUDED (2)')).toBeTruthy();
  // Leaving two photos out has changed the counts to 4 and 2, but the pages must stay at 6 until
  // "Done".
  expect(inner()).toBe(6);
  await press('Done');
  // A second tap right after the first must not disturb the outcome: 6 less 2 still leaves 4
  // pages.
  await press('Done');
  await act(() => jest.advanceTimersByTimeAsync(2000));
  jest.useRealTimers();
  expect(inner()).toBe(4);
  expect(shown()?.name).toBe('ViewPhotobook');
  expect(store.getState().bookPhotoSelection.photos).toEqual([]);
});

test('more pages than can be printed: the screen says so, and stays', async () => {
  // 195 photos on pages and 6 more make 201, one above the limit of 200.
  const { inner, shown } = await openBook(195, 6);
  await press('Done');
  expect(screen.getByText(/You have reached the max of 200 pages/)).toBeTruthy();
  expect(inner()).toBe(195);
  expect(shown()?.name).toBe('ChangePhotos');
});

test('prints of the photos that are left lead back to the prints', async () => {
  const { store, shown } = await openBook(2, 21);
  // Prints have inner pages only, so the other pages of the book are dropped here.
  const pages = makeBook([1, 1]).pages.filter(({ type }) => type === 'inner');
  await act(async () => {
    store.dispatch(designStructure.setPages(pages));
    store.dispatch(setEditedDesignType(ProductType.PhotoPrint));
  });
  await press('Done');
  // Two prints were there and 21 photos were added, which makes 23, now counted without the four
  // other pages.
  expect(store.getState().designStructure.pages).toHaveLength(23);
  expect(shown()?.name).toBe('PhotoPrintEditor');
});

test('a change that fails is told, and the choice is still there', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] });
  const { inner, shown } = await openBook(4, 2, { productTypeId: 106 });
  await press('Done');
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  jest.useRealTimers();
  expect(screen.getByText('OK')).toBeTruthy();
  // All 6 photos, the 4 of the book and the 2 added, are still chosen, while the pages remain at
  // 4; the customer can press "Done" again.
  expect(screen.getByText('INCLUDED (6)')).toBeTruthy();
  expect(shown()?.name).toBe('ChangePhotos');
  expect(inner()).toBe(4);
});
