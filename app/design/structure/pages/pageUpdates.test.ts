/*
 * Checks how pages take, exchange, lose and remember photos, from a single frame up to a whole
 * design. Most tests build a book with `makeBook` or a page with `createPageFromLayout`, run one
 * helper and read the outcome frame by frame through `uris`. The helpers hand back new objects, so
 * one design can serve several tests, and `toBe` on the input proves that a refused change returns
 * the very same object. The cache behind `applyLayoutWithPageCache` is the exception: it outlives
 * a call, so its test clears it first.
 */
import type { DesignImage, LayoutFrame, PageRecord } from '../record/DesignStructure';
import { getImageFrames } from '../record/frames';
import { photoToDesignImage } from '../record/images';
import { bookFormat, makeBook, makePhoto } from '../testing/makeBook';
import { openEmptyDesign } from '../testing/openEmptyDesign';
import { truncateCaption } from './captions';
import { assignImagesToFrames, createPageFromLayout } from './createPageFromLayout';
import {
  chooseLayout,
  getInnerLayoutForPhotoCount,
  getLayoutsByImageCount,
  getMaxImageFramesCount,
} from './layoutLookups';
import { getLayoutIconName } from './layoutNames';
import { applyLayoutWithPageCache, clearCache } from './layoutPageCache';
import { getOrientationSwapPairs, swapFrameImagesInPage } from './orientationPairs';
import {
  createImageFrame,
  createInnerPageWithPhoto,
  isDateElement,
  replacePhotoInFrameHelper,
  setPhotoInFrame,
  updatePageFrameImage,
  updatePageLayoutFrame,
} from './pageUpdates';
import {
  addPhotoFrameToExistingPageHelper,
  swapPhotosHelper,
  toggleTitleOnSpineHelper,
} from './photoUpdates';
import { setPageBackgroundColor } from './setPageBackgroundColor';

openEmptyDesign();

const { formatObject } = bookFormat;
const image = (index: number) => photoToDesignImage(makePhoto(index));
/**
 * Goes through the placements and not through `images`, so the result is in frame order even where
 * the list has another one. A frame without a photo looks up index -1 and gives undefined.
 */
const uris = (page?: PageRecord) =>
  page?.frameImageMap.map(({ imageIdx }) => page.images[imageIdx ?? -1]?.uri);

test('a new page takes as many photos as it has frames', () => {
  const [layout] = getLayoutsByImageCount(formatObject, 'inner', 2, 2);
  const create = (...photos: number[]) =>
    createPageFromLayout('inner', bookFormat, layout, photos.map(image));
  // The layout was asked for with at least and at most two photos, so the third photo has no frame
  // and is dropped from the page as well.
  expect(create(0, 1, 2).images).toHaveLength(2);
  // A frame left over keeps its placement with a null index; with no photos at all, as in the next
  // check, there are no placements either.
  expect(create(0).frameImageMap.map(({ imageIdx }) => imageIdx)).toEqual([0, null]);
  expect(create()).toMatchObject({ layout, frameImageMap: [], frameTextMap: [] });
});

// The expected numbers stand in frame order and name the image that each frame got. In the first
// row the untyped photo takes the addon frame because it comes first, and the addon that follows
// fits no other frame, hence [0, null]. In the second each waits for its own kind, so frame 0 gets
// image 1 and frame 1 gets image 0.
test.each<[string, (string | undefined)[], (string | undefined)[], (number | null)[]]>([
  ['a photo without type', ['addon', 'image'], [undefined, 'addon'], [0, null]],
  ['a clip-art', ['image', 'addon'], ['addon', 'image'], [1, 0]],
  ['a stored photo', [undefined, 'image'], ['jpg', 'png'], [0, 1]],
])('%s goes to the first frame that fits', (_name, frameTypes, imageTypes, expected) => {
  const frames = frameTypes.map((type) => ({ type }) as LayoutFrame);
  const images = imageTypes.map((type): DesignImage => ({ type }));
  const placements = assignImagesToFrames({ layout: { frames } }, images);
  expect(placements.map(({ imageIdx }) => imageIdx)).toEqual(expected);
});

describe('a photo in a frame', () => {
  // Pages 2, 3 and 4 hold the photos: 0 and 1, then 2, then 3 to 5. Photo 5, used below as the new
  // one, is therefore already on page 4.
  const design = makeBook([2, 1, 3]);
  const page = design.pages[2]!;
  const photo = makePhoto(5);

  test('replaces the one that was there, whatever its place in the list', () => {
    // With the list reversed, frame 0 points to index 1 and frame 1 to index 0. A helper that took
    // the frame's number for the image's index would overwrite photo 1 here.
    const turned = { ...page, images: [...page.images].reverse() };
    turned.frameImageMap = page.frameImageMap.map((placement, index) => ({
      ...placement,
      imageIdx: 1 - index,
    }));
    const result = setPhotoInFrame(turned, 0, photo);
    expect(uris(result)).toEqual(['photo-5', 'photo-1']);
    const frame = getImageFrames(result)[0]!;
    const position = result.frameImageMap[0]?.position;
    expect(position!.height / position!.width).toBeCloseTo(4 / 3, 10);
    // A cover fit touches the frame in one direction and reaches beyond it in the other, so the
    // smaller overhang is zero and neither is negative.
    expect(Math.min(position!.width - frame.width, position!.height - frame.height)).toBeCloseTo(0);
  });

  test('shows in a frame that held nothing, and leaves it as a sample', () => {
    const empty = { imageIdx: null, position: null };
    // With a null index there is no image to overwrite, so the new one is appended and the
    // placement points to the end of the list.
    const waiting = { ...page, frameImageMap: [empty, page.frameImageMap[1]!] };
    expect(uris(setPhotoInFrame(waiting, 0, photo))).toEqual(['photo-5', 'photo-1']);
    const emptied = setPhotoInFrame(page, 0, { isSample: true });
    // The lock comes from the image that was there before, as the sample brings none of its own.
    expect(emptied.images[0]).toEqual({
      isSample: true,
      uri: null,
      width: null,
      height: null,
      isLocked: true,
    });
    expect(emptied.frameImageMap[0]).toEqual({ imageIdx: 0, position: null });
    expect(setPhotoInFrame(page, 9, photo)).toBe(page);
  });

  test('leaves the old one without a page', () => {
    // Photo 5 now stands on pages 2 and 4, but the design's list keeps its length: it gains no
    // second entry, and photo 0 stays in it as excluded.
    const result = replacePhotoInFrameHelper(design, 2, 0, photo);
    const excluded = result.photos.filter((other) => other.excluded);
    expect(excluded.map((other) => other.image?.uri)).toEqual(['photo-0']);
    expect(result.photos).toHaveLength(design.photos.length);
    expect(result.pages[3]).toBe(design.pages[3]);
    expect(replacePhotoInFrameHelper(design, 2, 9, photo)).toBe(design);
  });

  test('changes place with another, and keeps its rotation', () => {
    // The turn of 90 is given to the frame on page 2 and is looked for on page 4 after the
    // exchange, which shows that it travels with the photo.
    const turned = setPhotoInFrame(page, 0, makePhoto(0), 90);
    const start = { ...design, pages: design.pages.map((old, at) => (at === 2 ? turned : old)) };
    const swapped = swapPhotosHelper(start, 2, 0, 4, 2);
    expect([uris(swapped.pages[2]), uris(swapped.pages[4])]).toEqual([
      ['photo-5', 'photo-1'],
      ['photo-3', 'photo-4', 'photo-0'],
    ]);
    expect(swapped.pages[4]?.frameImageMap[2]?.position?.rotationAngle).toBe(90);
    expect(uris(swapPhotosHelper(design, 2, 0, 2, 1).pages[2])).toEqual(['photo-1', 'photo-0']);
    // Frame 0 of page 1 has no photo to give, and an exchange needs one on both sides.
    expect(swapPhotosHelper(design, 2, 0, 1, 0)).toBe(design);
  });

  test('takes what is written for it along, in books alone', () => {
    // Each text names the index of its page, so "Text 3" on page 2 proves that the words moved.
    // `groups` is only put on inner pages, and only when given.
    const write = (groups?: object) => (page: PageRecord, index: number) => ({
      ...page,
      ...(groups && page.type === 'inner' && { groups }),
      frameTextMap: page.frameTextMap.map((text) => ({ ...text, content: `Text ${index}` })),
    });
    const book = makeBook([1, 1]);
    const textsAfter = (groups?: object, other = {}) => {
      const pages = book.pages.map(write(groups));
      const swapped = swapPhotosHelper({ ...book, ...other, pages }, 2, 0, 3, 0);
      return swapped.pages.slice(2, 4).map(({ frameTextMap }) => frameTextMap[0]?.content);
    };
    expect(textsAfter()).toEqual(['Text 3', 'Text 2']);
    expect(textsAfter({})).toEqual(['Text 3', 'Text 2']);
    // Without a format, the product type has to come from `productTypeId`. For this type texts
    // belong to the page, so the photos change places while the words stay.
    const card = { format: null, productTypeId: 4 };
    expect(textsAfter({}, card)).toEqual(['Text 2', 'Text 3']);
    expect(textsAfter(undefined, card)).toEqual(['Text 2', 'Text 3']);
  });

  test('gets a frame of its own while the layouts have room', () => {
    const more = (from: typeof design, index: number) =>
      addPhotoFrameToExistingPageHelper(from, 4, makePhoto(index));
    // Page 4 goes from three photos to four. A fifth finds no room, and the design comes back as
    // the same object.
    const four = more(design, 6);
    expect(uris(four.pages[4])).toEqual(['photo-3', 'photo-4', 'photo-5', 'photo-6']);
    expect(four.photos.at(-1)).toMatchObject({ image: { uri: 'photo-6' }, excluded: false });
    expect(more(four, 7)).toBe(four);
  });
});

test('photos that would fit each other’s frames are found', () => {
  const [layout] = getLayoutsByImageCount(formatObject, 'inner', 2, 2);
  // Photo 0 is wider than high and photo 2 higher than wide, so each starts in the frame that
  // suits the other. Once exchanged both fit, and no pair is left to report.
  const [upright, flat] = [
    { type: 'image' as const, left: 0, top: 0, width: 10, height: 20 },
    { type: 'image' as const, left: 10, top: 0, width: 20, height: 10 },
  ];
  const frames = [upright, flat];
  const page = createPageFromLayout('inner', bookFormat, { ...layout, frames }, [
    image(0),
    image(2),
  ]);
  expect(getOrientationSwapPairs(page)).toEqual([[0, 1]]);
  const swapped = swapFrameImagesInPage(page, 0, 1);
  expect(uris(swapped)).toEqual(['photo-2', 'photo-0']);
  expect(getOrientationSwapPairs(swapped)).toEqual([]);
});

test('layouts are found by the number of their photos', () => {
  const names = getLayoutsByImageCount(formatObject, 'inner', 3, 3).map(({ name }) => name);
  expect(names).toContain('inner-static-layout-3-padding-largest-block-left');
  // Depends on the layouts on offer: adding or removing one for three photos changes this number.
  expect(names).toHaveLength(8);
  expect(getMaxImageFramesCount(formatObject, 'cover')).toBe(9);
  // A single photo of 300 by 400 asks for a frame of the same shape, 300 / 400 = 0.75.
  expect(getInnerLayoutForPhotoCount(formatObject, 1, 300, 400)?.frames[0]?.aspect).toBe(0.75);
  const pairs = getLayoutsByImageCount(formatObject, 'inner', 2, 2);
  // Two wide photos get one layout of the pair and two upright ones the other, though both layouts
  // have the same number of frames.
  expect(chooseLayout(pairs, [image(0), image(1)])?.name).toContain('bars-horizontal');
  expect(chooseLayout(pairs, [image(2), image(5)])?.name).toContain('bars-vertical');
});

// The icon's name joins a shape, a number of photos and the rest of the layout's name. The shape
// depends on the format and is square without one; the number is read from the name, as the 4 in
// the last row, or is 1 where the name has none.
test.each([
  ['inner-custom-layout-normal', 115, 'vertical-1-normal'],
  ['Normal', 148, 'horizontal-1-normal'],
  ['inner-static-layout-4-full-grid', undefined, 'square-4-full-grid'],
])('the icon of %s for format %p is %s', (name, format, icon) => {
  expect(getLayoutIconName({ name }, format)).toBe(icon);
});

test('a coloured page keeps its texts readable', () => {
  const colors = ['#000000', '#7c7c7b'];
  const page = {
    layout: { name: 'Normal', frames: [] },
    frameTextMap: colors.map((color) => ({ color })),
  } as unknown as PageRecord;
  const textsOn = (target: PageRecord, color: string) =>
    setPageBackgroundColor(target, color).frameTextMap.map((text) => text.color);
  // Black on black turns white, while the grey text is left alone. Both pages have no frames, so
  // the layout's name alone makes the difference in the next check, where even black stays.
  expect(textsOn(page, '#000000')).toEqual(['#ffffff', '#7c7c7b']);
  expect(textsOn({ ...page, layout: { name: 'Full', frames: [] } }, '#000000')).toEqual(colors);
});

test('a frame moves with its offset', () => {
  const page = createInnerPageWithPhoto(bookFormat);
  expect(page.images).toEqual([expect.objectContaining({ isSample: true })]);
  const moved = updatePageLayoutFrame(page, 0, { left: 10, top: 20 }, 5);
  // The offset is added to both given sides: 10 + 5 = 15 and 20 + 5 = 25.
  expect(moved.layout?.frames[0]).toMatchObject({ left: 15, top: 25 });
  expect(updatePageLayoutFrame(page, 7, { left: 10 })).toBe(page);
});

// The limit is 160 characters with the three dots, which leaves 157 for words. In the second row
// character 157 falls inside the y's, so the cut moves back to the blank after 150; in the third
// it falls exactly at the end of a word, and all 157 stay.
test.each([
  ['x'.repeat(170), 'x'.repeat(157)],
  [`${'x'.repeat(150)} ${'y'.repeat(7)} zzzz`, 'x'.repeat(150)],
  [`${'x'.repeat(157)} y zzz`, 'x'.repeat(157)],
])('a long caption is cut between words', (text, kept) => {
  expect(truncateCaption(text)).toBe(`${kept}...`);
  const whole = 'x'.repeat(160);
  // Blanks at the ends don't count: 160 characters between them are still a whole caption and get
  // no dots.
  expect(truncateCaption(` ${whole} `)).toBe(whole);
});

test('frames without their images are a mistake', () => {
  expect(() => createImageFrame([], [image(0)])).toThrow(/doesn\t match/);
});

test('only photo books have a title on their spine', () => {
  const design = makeBook([1]);
  expect(toggleTitleOnSpineHelper(design, true).pages[0]?.isTitleShownOnSpine).toBe(true);
  const format = { ...bookFormat, formatObject: { ...formatObject, product_type_id: 52 } };
  // Only the type inside the format differs from the book above, and that is enough for the design
  // to come back unchanged.
  const calendar = { ...design, format };
  expect(toggleTitleOnSpineHelper(calendar, true)).toBe(calendar);
});

test('a calendar page finds its photos again when it returns to a layout', () => {
  clearCache();
  const frame = (left: number, top: number) => ({ left, top, width: 50, height: 40 });
  // The first frame is the lower one, so photo 0 starts below photo 1. This order differs from the
  // one by height that the page has after its return.
  const start: PageRecord = {
    ...createPageFromLayout(
      'inner',
      bookFormat,
      { name: 'A', frames: [frame(0, 100), frame(0, 0)] },
      [image(0), image(1)],
    ),
    foregroundImages: [{ name: 'dates' }, { name: 'flowers' }] as never,
  };
  const below = start.frameImageMap[0]?.position;
  // Layout B has room for one photo only. Photo 1 leaves the page here, and just the cache still
  // knows of it.
  const one = applyLayoutWithPageCache(start, { name: 'B', frames: [frame(5, 5)] });
  expect(uris(one)).toEqual(['photo-0']);
  expect(one.layout?.frames[0]?.zIndex).toBe(101);
  expect(one.foregroundImages?.filter(isDateElement)).toEqual(one.foregroundImages);

  // The layout is passed without frames, so the two that come back can't be from the argument:
  // they were remembered under the name A. They are now sorted from top to bottom, which puts
  // photo 0 second with its old position intact.
  const back = applyLayoutWithPageCache(one, { name: 'A', frames: [] });
  expect(uris(back)).toEqual(['photo-1', 'photo-0']);
  expect(getImageFrames(back).map(({ top }) => top)).toEqual([0, 100]);
  expect(back.frameImageMap[1]?.position).toEqual(below);

  const position = { ...one.frameImageMap[0]!.position!, rotationAngle: 90 };
  const turned = updatePageFrameImage(one, 0, { position });
  // The turn made in B must reach a remembered layout as well as one that the page has never had.
  // Photo 0 is looked up by its address, since it comes second in A and first in D.
  for (const layout of [start.layout!, { name: 'D', frames: [frame(0, 0)] }]) {
    const next = applyLayoutWithPageCache(turned, layout);
    const placed = next.frameImageMap[uris(next)!.indexOf('photo-0')];
    expect(placed?.position?.rotationAngle).toBe(90);
  }

  // Photo 7 took the place of photo 0 while B was shown, so A must bring it back in that place,
  // beside the remembered photo 1.
  const replaced = applyLayoutWithPageCache(setPhotoInFrame(one, 0, makePhoto(7)), start.layout!);
  expect(uris(replaced)).toEqual(['photo-1', 'photo-7']);
  expect(replaced.frameImageMap[1]?.position).toBeTruthy();

  clearCache();
  const two = { name: 'C', frames: [frame(0, 0), frame(50, 0)] };
  // With the cache cleared, nothing leads back to photo 1, and the second frame stays without a
  // photo.
  expect(uris(applyLayoutWithPageCache(one, two))).toEqual(['photo-0', '']);
});
