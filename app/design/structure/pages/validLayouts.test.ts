/*
 * Checks which layouts a page is offered, how stepping through them wraps at both ends, and that
 * generated spread layouts come with a drawing. The pages come from a small sample book.
 */
import type { FormatObject, PageRecord } from '../record/DesignStructure';
import { photosToDesignImages } from '../record/images';
import { bookFormat, makeBook, makePhoto } from '../testing/makeBook';
import { openEmptyDesign } from '../testing/openEmptyDesign';
import { getLayoutIcon, getNextLayoutForPage, getValidLayoutsForPage } from './validLayouts';

openEmptyDesign();

const format = bookFormat.formatObject;
const [cover, blank, inner] = makeBook([1]).pages as [PageRecord, PageRecord, PageRecord];
const layouts = getValidLayoutsForPage(format, inner, []);
/**
 * Only the layout is replaced; the photos of the inner page stay and still decide which layouts
 * have room.
 */
const wearing = (name?: string): PageRecord => ({ ...inner, layout: { name, frames: [] } });
const step = (from: string | undefined, by: number, of: FormatObject = format) =>
  getNextLayoutForPage(of, wearing(from), by)?.name;

test('the layouts of a page go round in a circle', () => {
  const [first, second, last] = [layouts[0]?.name, layouts[1]?.name, layouts.at(-1)?.name];
  expect([step(first, 1), step(second, -1)]).toEqual([second, first]);
  expect([step(last, 1), step(first, -1)]).toEqual([first, last]);
  // An unknown name is found at -1. One step on gives 0, the first; one step back gives -2, which
  // is raised to -1, the last.
  expect([step('unknown', 1), step('unknown', -1)]).toEqual([first, last]);
});

test('a cover has no more frames than photos', () => {
  const images = photosToDesignImages([0, 1, 2, 3].map(makePhoto));
  const count = (amount: number) =>
    getValidLayoutsForPage(format, cover, images.slice(0, amount)).map(
      ({ frames }) => frames.filter(({ type }) => type === 'image').length,
    );
  // The number of photos is the upper limit, so four frames appear only with the fourth photo.
  expect([count(3), count(4)]).toEqual([[1], [1, 4]]);
  // With no layouts on offer, the step lands on the first entry of an empty list.
  expect(getNextLayoutForPage(format, blank)).toBeUndefined();
});

test('a spread has layouts of its own, each with a drawing', () => {
  const next = getNextLayoutForPage(format, wearing(), 1, true);
  expect(layouts.map(({ name }) => name)).not.toContain(next?.name);
  expect(getLayoutIcon(inner, next)).toMatchObject({ name: next?.name, height: 82 });
  expect(getLayoutIcon(inner, { name: 'unknown' })).toBeUndefined();
});
