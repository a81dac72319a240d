/*
 * Checks what a page keeps, gives up and takes back as it goes from one layout to another: photos,
 * crops, clip-arts, caption and texts. The helpers build a page, lay it out once or several times
 * in a row and boil the result down to a short string or a list of texts. Each pass hands its page
 * to the next, because what comes back later comes from the entries that the page gathered on the
 * way. The last groups look at those entries themselves and at a long title above nine photos.
 */
import { generateMugLayouts } from '../../layouts/generateMugLayouts';
import { createEmptyLayoutSchema, emptyLayoutName } from '../../layouts/LayoutSchema';
import type { DesignImage, PageLayout, PageRecord } from '../record/DesignStructure';
import { getImageFrames, getTextFrames } from '../record/frames';
import { createSampleImage, photoToDesignImage } from '../record/images';
import { bookFormat, makeBook, makePhoto } from '../testing/makeBook';
import { openEmptyDesign } from '../testing/openEmptyDesign';
import { applyLayoutToPageHelper, applyLayoutToPageRecord } from './applyLayout';
import { createPageFromLayout } from './createPageFromLayout';
import { getLayoutsByImageCount } from './layoutLookups';
import { getSavedLayout, pruneSavedLayouts } from './savedLayouts';
import { addTextFrameAction } from './textFrames';
import { updatePageFrameText } from './updateFrameText';

openEmptyDesign();

/**
 * The lookup below takes the first layout whose name ends with the given words, so a short ending
 * such as 'left' depends on the order of the list. Where no name matches it gives undefined, which
 * applyLayoutToPageRecord answers with the same page.
 */
const { formatObject } = bookFormat;
const layoutOf = (name: string, type: 'cover' | 'inner' = 'inner') =>
  getLayoutsByImageCount(formatObject, type, 0, 9).find((layout) =>
    layout.name?.endsWith(name),
  ) as PageLayout;
const image = (index: number) => photoToDesignImage(makePhoto(index));
const apply = (page: PageRecord, ...names: string[]) =>
  names.reduce((result, name) => applyLayoutToPageRecord(bookFormat, layoutOf(name), result), page);
/** What each frame shows: the number of a photo, "-" for a sample, "?" for nothing. */
const shown = (page: PageRecord) =>
  getImageFrames(page)
    .map((_frame, index) => {
      const found: DesignImage | undefined = page.images[page.frameImageMap[index]?.imageIdx ?? -1];
      return found ? found.uri?.replace('photo-', '') || '-' : '?';
    })
    .join('');
const inner = (name: string, images: DesignImage[], caption?: string) =>
  createPageFromLayout('inner', bookFormat, layoutOf(name), images, caption);

describe('the photos of a page under other layouts', () => {
  // In the second row three photos go through '1-full' to a layout with four frames, which gets
  // them all back, with a sample in the frame that is left: '012-'.
  test.each([
    ['come back where they were', 'bars-vertical', [0, 1], ['1-padding', 'bars-vertical'], '01'],
    ['leave, and return with more frames', 'left', [0, 1, 2], ['1-full', '4-full-grid'], '012-'],
    ['take the first frame', 'left', [2, 1, 0], ['Fit'], '2'],
  ])('%s', (_name, start, photos, names, expected) => {
    const page = inner(start, photos.map(image));
    const result = apply(page, ...names);
    expect(shown(result)).toBe(expected);
  });

  test('have their places also while they are on their way from another phone', () => {
    const awaited = { ...createSampleImage(), spi: 'on its way' };
    const page = inner('left', [awaited, image(0), createSampleImage()]);
    for (const name of ['bars-vertical', '4-full-grid']) {
      const { images, frameImageMap } = apply(page, name);
      // Real photos come first in a new layout and the awaited one after them, so it stands second
      // although it began in front. Index 1 among the placements shows that it also has a frame.
      expect(images.slice(0, 2)).toMatchObject([{ uri: 'photo-0' }, { spi: 'on its way' }]);
      expect(frameImageMap.map(({ imageIdx }) => imageIdx)).toContain(1);
    }
    const free = applyLayoutToPageRecord(bookFormat, { name: emptyLayoutName, frames: [] }, page);
    expect(free.images).toMatchObject([{ spi: 'on its way' }, { uri: 'photo-0' }]);
  });

  test('keep their own crop beside a frame that was empty', () => {
    const start = inner('largest-block-left', [image(0), createSampleImage(), image(1)]);
    const cropped = { width: 400, height: 300, left: -20, top: -30, rotationAngle: 0 };
    const page = {
      ...start,
      frameImageMap: start.frameImageMap.map((placement, index) =>
        index === 2 ? { ...placement, position: cropped } : placement,
      ),
    };
    // On the way back the frames ask for photo 0, nothing and photo 1. The middle one must wait
    // until the others have chosen, or photo 1 would land there and miss its crop.
    const result = apply(page, '4-full-grid', 'largest-block-left');
    expect(shown(result)).toBe('0-1');
    expect(result.frameImageMap.map(({ position }) => position)).toEqual([
      start.frameImageMap[0]?.position,
      null,
      cropped,
    ]);
  });

  test('come back where they were in a layout that the shop knew by its schema', () => {
    const [first, second] = [layoutOf('2-full-bars-vertical'), layoutOf('1-full')];
    const start = inner(first.name!, [image(0), image(1)]);
    const position = { width: 400, height: 300, left: -20, top: -30, rotationAngle: 0 };
    // The layout of this page has frames but no name, so layoutSchemaName alone tells what it
    // wore. The crops have to be found again by that when the page returns to the layout.
    const page: PageRecord = {
      ...start,
      layout: { frames: first.frames },
      layoutSchemaName: first.name,
      frameImageMap: start.frameImageMap.map((placement) => ({ ...placement, position })),
    };
    const result = apply(page, second.name!, first.name!);
    expect(result.frameImageMap.map((placement) => placement.position)).toEqual([
      position,
      position,
    ]);
  });

  test('a cover fills up with the photos of the design', () => {
    const design = makeBook([1, 1, 1, 1]);
    const [cover] = applyLayoutToPageHelper(design, 0, layoutOf('4-grid-padding', 'cover'));
    expect(shown(cover!)).toBe('0123');
    expect(cover?.frameTextMap[0]?.content).toBe('Our year');
    expect(getTextFrames(cover)).toEqual(getTextFrames(design.pages[0]));
  });

  test('the same layout changes nothing', () => {
    const design = makeBook([1, 2]);
    const page = design.pages[3]!;
    // The object itself comes back, not an equal copy; the helper tells by this that nothing was
    // laid out. It still writes layoutSchemaName, which the next check reads.
    expect(applyLayoutToPageRecord(bookFormat, page.layout, page)).toBe(page);
    expect(applyLayoutToPageHelper(design, 3, page.layout!)[3]?.layoutSchemaName).toBe(
      page.layout?.name,
    );
    const blank = createPageFromLayout('inner', bookFormat, null, []);
    // Neither a photo nor a frame is there to lay out, so the page is returned untouched. The name
    // matters: that of the free layout would take another path and build a new object.
    expect(applyLayoutToPageRecord(bookFormat, { name: 'texts', frames: [] }, blank)).toBe(blank);
  });

  test('the free layout keeps the frames with photos, and unlocks them', () => {
    const start = inner('largest-block-left', [image(0), createSampleImage(), image(1)], 'Paris');
    const { name } = createEmptyLayoutSchema();
    const page = applyLayoutToPageRecord(bookFormat, { name, frames: [] }, start);
    expect(shown(page)).toBe('01');
    expect(getImageFrames(page)).toEqual([getImageFrames(start)[0], getImageFrames(start)[2]]);
    expect(page.images.some(({ isLocked }) => isLocked)).toBe(false);
    expect([page.layout?.name, page.frameTextMap.length]).toEqual(['empty_1', 1]);
    // Going free adds no entry for the layout that was left, so savedLayouts is what it was.
    expect([page.uuid, page.savedLayouts]).toEqual([start.uuid, start.savedLayouts]);
  });

  test('clip-arts go with the page', () => {
    const start = inner('2-full-bars-vertical', [image(0), image(1)]);
    const frame = { type: 'addon' as const, uuid: 'a', left: 1, top: 1, width: 9, height: 9 };
    const position = { left: 0, top: 0, width: 9, height: 9, rotationAngle: 0 };
    const page: PageRecord = {
      ...start,
      layout: { ...start.layout, frames: [frame, ...start.layout!.frames] },
      images: [...start.images, { uri: 'heart', type: 'addon' }],
      frameImageMap: [{ imageIdx: 2, position }, ...start.frameImageMap],
    };
    const result = apply(page, '3-full-largest-block-top');
    // The clip-art starts in front of the photos, in frames and placements, and ends behind them,
    // after the sample in the third frame. Its frame and position are the very same objects, so
    // nothing was scaled for the new layout.
    expect(shown(result)).toBe('01-heart');
    expect(getImageFrames(result).at(-1)).toBe(frame);
    expect(result.frameImageMap.at(-1)?.position).toBe(position);
  });
});

describe('the caption', () => {
  const captionOf = (page: PageRecord) => page.frameTextMap[0]?.content ?? page.savedCaption;
  const page = inner('1-padding', [image(0)], 'Paris');

  test('waits while there is no room for it', () => {
    const waiting = apply(page, '1-full');
    expect([waiting.frameTextMap, waiting.savedCaption]).toEqual([[], 'Paris']);
    expect(captionOf(apply(waiting, 'Normal'))).toBe('Paris');
  });

  test('stays deleted', () => {
    // Going through '1-full' leaves an entry on the page that still says 'Paris'. The deletion
    // must win over it, both straight away and after a layout without a text.
    const shownAgain = apply(page, '1-full', '1-padding');
    const deleted = updatePageFrameText(shownAgain, 0, { content: '' });
    expect(captionOf(apply(deleted, 'Normal'))).toBe('');
    expect(captionOf(apply(deleted, '1-full', 'Normal'))).toBe('');
  });

  test('keeps its look, and stays readable on the page', () => {
    const styled = updatePageFrameText(page, 0, { fontSize: 40, color: '#ffffff' });
    const text = apply(styled, 'Fit', 'Normal').frameTextMap[0];
    expect(text).toMatchObject({ content: 'Paris', fontSize: 40, color: '#000000' });
  });
});

describe('the texts of a mug', () => {
  const { layouts } = generateMugLayouts({ visibleWidth: 210, visibleHeight: 95, bleed: 3 }, 92)!;
  const free = { name: createEmptyLayoutSchema().name, frames: [] };
  const layOut = (page: PageRecord, ...names: string[]) =>
    names.reduce((result, name) => {
      // A name that no mug layout has means the free layout. The 'free' in the table relies on
      // that, and a misspelt name would do the same.
      const layout = layouts.find((each) => each.name === `wrap_around_mug_${name}`) ?? free;
      return applyLayoutToPageRecord(bookFormat, layout, result);
    }, page);
  const mug = layOut(createPageFromLayout('mug', bookFormat, layouts[0], [image(0)]), 'text_1');
  const type = (page: PageRecord, index: number, content: string) =>
    updatePageFrameText(page, index, { content, fontSize: 30 });
  const add = (page: PageRecord, content: string) => {
    const { newPage, newTextFrameIndex } = addTextFrameAction(page, false);
    return type(newPage, newTextFrameIndex, content);
  };
  // Texts and text frames belong together by index, so both lists lose the same place. The frame
  // is found by identity, because its index among all frames may be another.
  const remove = (page: PageRecord, at: number): PageRecord => ({
    ...page,
    frameTextMap: page.frameTextMap.filter((_text, index) => index !== at),
    layout: {
      ...page.layout,
      frames: page.layout!.frames.filter((frame) => frame !== getTextFrames(page)[at]),
    },
  });
  const written = type(mug, 0, 'Best dad');

  // Own texts wait with their layout, added ones go with the page, and going 'free' turns own
  // texts into the customer's. In the row that ends with 'Joe' and 'Best dad', Joe is typed into
  // the place of 'text_1', waits as savedCaption through '2' and 'free', and then gets the place
  // in 'text_2', so 'Best dad' stays behind it as an added text.
  test.each<[string, PageRecord, string[]]>([
    ['stay away with their layout', layOut(written, '2'), []],
    ['come back with it', layOut(written, '2', '3', 'text_1'), ['Best dad']],
    ['go with the page when they were added', layOut(add(written, 'Joe'), '2'), ['Joe']],
    [
      'stand beside the layout’s own',
      layOut(add(written, 'Joe'), '2', 'text_2'),
      ['Best dad', 'Joe'],
    ],
    [
      'go with the page when the layout’s own was removed',
      layOut(add(remove(written, 0), 'Joe'), '2', 'text_2'),
      ['', 'Joe'],
    ],
    ['stay away once removed', layOut(remove(layOut(written, 'text_2'), 0), 'text_1'), ['']],
    ['stay when the layout is given up', layOut(written, 'free', 'text_2'), ['Best dad']],
    ['go on beside photos alone', layOut(written, 'free', '2'), ['Best dad']],
    [
      'take an empty place',
      layOut(type(layOut(written, 'free', '2'), 0, 'Best mum'), 'free', 'text_1'),
      ['Best mum'],
    ],
    [
      'leave the place to one that waits for it',
      layOut(type(layOut(written, 'free', '2', 'text_1'), 0, 'Joe'), '2', 'free', 'text_2'),
      ['Joe', 'Best dad'],
    ],
    [
      'are gone when they were removed meanwhile',
      layOut(remove(layOut(written, 'text_2', 'text_1', 'free'), 0), 'text_2'),
      [''],
    ],
  ])('%s', (_name, page, texts) => {
    expect(page.frameTextMap.map(({ content }) => content)).toEqual(texts);
    expect(getTextFrames(page)).toHaveLength(texts.length);
    for (const { content, fontSize } of page.frameTextMap) if (content) expect(fontSize).toBe(30);
  });
});

test('a cover has one title, which stays away once it was removed', () => {
  const [cover] = makeBook([1, 1, 1, 1]).pages as [PageRecord];
  const lay = (page: PageRecord, name: string) =>
    applyLayoutToPageRecord(bookFormat, layoutOf(name, 'cover'), page, [image(1), image(2)]);
  const titles = (page: PageRecord) => page.frameTextMap.map(({ content }) => content);
  const other = lay(cover, '4-grid-padding');
  expect(titles(lay(other, '1-full'))).toEqual(['Our year']);
  const frames = getImageFrames(other);
  // The title is taken out of the texts and the frames alike. A named cover layout still counts
  // one title of its own, so the search for it ends at this gap and doesn't reach back to 'Our
  // year'.
  const untitled = { ...other, frameTextMap: [], layout: { ...other.layout, frames } };
  expect(titles(lay(untitled, '1-full'))).toEqual(['']);
  // One that the shop keeps as a spread always has a title.
  const spread = lay({ ...untitled, groups: {} }, '1-full');
  expect(titles(spread)).not.toContain('Our year');
  expect(getTextFrames(spread)).toHaveLength(1);
});

describe('the layouts that a page remembers', () => {
  const saved = (name: string, ...photos: number[]) => ({
    name,
    frameImageMap: photos.map((imageIdx) => ({ imageIdx, position: null })),
    frameTextMap: [],
    images: photos.map(image),
  });
  const page = inner('2-full-bars-vertical', [image(0), image(1)]);

  test('serve again while they hold its photos', () => {
    const three = layoutOf('3-full-largest-block-left');
    const find = (...entries: ReturnType<typeof saved>[]) =>
      getSavedLayout({ ...page, savedLayouts: entries }, three);
    // Photos 1 and 0 are those of the page, only in another order, and the name ends like that of
    // the layout; the entry with 0, 4 and 5 lacks photo 1.
    const good = saved('cover-static-layout-3-full-largest-block-left', 1, 0, 5);
    expect(find(saved(three.name!, 0, 1), saved(three.name!, 0, 4, 5), good)).toBe(good);
    const cover = { ...page, type: 'cover' as const, savedLayouts: [saved(three.name!, 7)] };
    expect(getSavedLayout(cover, three)).toBe(cover.savedLayouts[0]);
  });

  test('are forgotten when they would undo a replacement', () => {
    // The page shows photos 0 and 1. 'a' holds both and 'c' holds one of them and nothing else, so
    // they stay; 'b' and 'd' bring in photos 3 or 4 and lack photo 1, so they go.
    const savedLayouts = [saved('a', 0, 1, 2), saved('b', 0, 3, 4), saved('c', 1), saved('d', 4)];
    const { savedLayouts: kept } = pruneSavedLayouts({ ...page, savedLayouts });
    expect(kept?.map(({ name }) => name)).toEqual(['a', 'c']);
    expect(pruneSavedLayouts(page).savedLayouts).toEqual([]);
  });
});

test.each(['Our summer in Norway with Grandma', 'Our summer in Norway with Grandma and Grandpa'])(
  'the title "%s" lies on none of nine photos',
  (title) => {
    const [front] = makeBook(Array(9).fill(1)).pages as [PageRecord];
    const page = updatePageFrameText(front, 0, { content: title });
    const cover = applyLayoutToPageRecord(
      bookFormat,
      layoutOf('9-grid-padding', 'cover'),
      page,
      Array.from({ length: 9 }, (_, index) => image(index)),
    );
    const [frame] = getTextFrames(cover);
    // The highest photo sets the limit for the bottom of the title. The bound on its top sees to
    // it that a longer title isn't simply pushed up to the edge.
    const photosTop = Math.min(...getImageFrames(cover).map(({ top }) => top));
    expect(frame!.top + frame!.height).toBeLessThanOrEqual(photosTop);
    expect(frame!.top).toBeGreaterThan(3);
  },
);
