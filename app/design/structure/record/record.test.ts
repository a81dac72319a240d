/*
 * Checks the helpers that turn photos into page images, fit and sort them, match them with the
 * pages that show them, and read frames, captions and product types. Each test builds its own
 * small literals and shares no state with another, so they can run in any order. Several page and
 * format fixtures are partial records forced into the full type by a cast, so a helper that begins
 * to read another field meets undefined here.
 */
import type { DesignImage, PageRecord } from './DesignStructure';
import { getCaptionTextFrameIndex, sortFramesByPosition } from './frames';
import {
  getConvertedLineHeight,
  getCoverFitPosition,
  getDisplayedSpineFontSize,
  getRotatedSize,
  normalizeAngle,
} from './geometry';
import { getDesignProductTypeId } from './getDesignProductTypeId';
import {
  dateToUnixSeconds,
  excludeImagesByUri,
  padWithSampleImages,
  photoToDesignImage,
  sortImagesBySelection,
} from './images';
import { mm2px } from './mm2px';
import {
  findPhotoPageIndexes,
  getFilledInnerPages,
  getRemovedPhotos,
  isSamePhoto,
  sortPhotosByPageOrder,
} from './photoIdentity';
import type { SourcePhoto } from './SourcePhoto';

describe('geometry', () => {
  test.each([
    [-90, 270],
    [450, 90],
    [360, 0],
    [undefined, 0],
    [-810, 270],
  ])('an angle of %p is %p', (angle, expected) => {
    // The result lies from 0 up to but not including 360: -810 plus three full turns is 270, and a
    // missing angle counts as 0.
    expect(normalizeAngle(angle)).toBe(expected);
  });

  // At 0 degrees the 4000 x 3000 photo is scaled by 1/30 to 133.3 x 100, and the surplus of 33.3
  // is split, hence left -16.7. A quarter turn swaps the sides, so the surplus moves to the
  // height. An angle of 45 swaps them as well.
  test.each([
    [0, { width: 400 / 3, height: 100, left: -50 / 3, top: 0, rotationAngle: 0 }],
    [90, { width: 100, height: 400 / 3, left: 0, top: -50 / 3, rotationAngle: 90 }],
    [45, { width: 100, height: 400 / 3, left: 0, top: -50 / 3, rotationAngle: 45 }],
    [-90, { width: 100, height: 400 / 3, left: 0, top: -50 / 3, rotationAngle: 270 }],
  ])('a photo turned by %p covers its frame', (angle, expected) => {
    const position = getCoverFitPosition(
      { width: 4000, height: 3000 },
      { width: 100, height: 100 },
      angle,
    );
    // Thirds have no exact floating-point value, so each side is compared on its own with a
    // tolerance. A null position gives undefined here and fails the test.
    for (const [side, value] of Object.entries(expected)) {
      expect(position?.[side as keyof typeof expected]).toBeCloseTo(value, 10);
    }
  });

  test('sizes, lines and pixels', () => {
    const size = { width: 300, height: 200 };
    // Only quarter turns swap the sides. Unlike in the cover fit above, 45 degrees leaves the
    // width at 300.
    expect([90, -270, 180, 45].map((angle) => getRotatedSize(size, angle)?.width)).toEqual([
      200, 200, 300, 300,
    ]);
    // A frame without width cannot be covered, so callers have to expect null.
    expect(getCoverFitPosition(size, { width: 0, height: 10 })).toBeNull();
    expect(getConvertedLineHeight('OpenSans-Regular', 26, 100, 2)).toBe(24);
    // The size jumps just past 140; 140 itself still gets the smaller one.
    expect([140, 140.5].map(getDisplayedSpineFontSize)).toEqual([6, 9]);
    expect([mm2px(), mm2px(10, 1.5)]).toEqual([0, 15]);
  });
});

describe('images', () => {
  test('a photo becomes an image of a page', () => {
    const image = photoToDesignImage({
      image: { uri: 'x', width: 4, height: 3 },
      timestamp: 86400,
      spi: '',
    });
    // The timestamp counts seconds, so 86400 is one day after the epoch. The empty spi gives way
    // to the uri.
    expect(image).toMatchObject({
      uri: 'x',
      width: 4,
      isLocked: true,
      theDate: new Date('1970-01-02T00:00:00Z'),
      previewUri: 'x',
      spi: 'x',
      spu: 'x',
    });
    // A photo without an image does not throw; its spu becomes an empty text.
    expect(photoToDesignImage({}).spu).toBe('');
    // 1999 milliseconds are cut down to 1 second, not rounded to 2.
    expect(dateToUnixSeconds(new Date(1999))).toBe(1);
  });

  test('are sorted by selection, then by date', () => {
    const image = (uri: string, addedToSelectionAt: number, day: number) => ({
      uri,
      addedToSelectionAt,
      // Designs that were stored come back with texts for dates.
      theDate: new Date(Date.UTC(2020, 0, day)).toISOString(),
    });
    const images = [image('a', 2, 3), image('b', 2, 1), image('c', 1, 9)];
    const names = (list: DesignImage[]) => list.map(({ uri }) => uri).join('');
    // c was selected first and leads in spite of its late date. a and b tie at 2, so the earlier
    // day puts b before a.
    expect(names(sortImagesBySelection(images))).toBe('cba');
    // The flag reverses both keys, the selection and the date within a tie.
    expect(names(sortImagesBySelection(images, true))).toBe('abc');
  });

  test('fill up with samples, and leave out what is there', () => {
    const images: DesignImage[] = [{ uri: 'a' }, { uri: 'b' }];
    expect(padWithSampleImages(images, 5).map(({ isSample }) => !!isSample)).toEqual([
      false,
      false,
      true,
      true,
      true,
    ]);
    // Asking for fewer than there are cuts nothing off.
    expect(padWithSampleImages(images, 1)).toEqual(images);
    // The image without a uri drops out along with a, but stays when there is nothing to exclude,
    // as the last case shows.
    expect(excludeImagesByUri([{ uri: 'a' }], [...images, {}])).toEqual([{ uri: 'b' }]);
    // The uris differ here; the spi of the excluded image matches the uri of the other.
    expect(excludeImagesByUri([{ uri: 'shop/7', spi: 'a' }], images)).toEqual([{ uri: 'b' }]);
    expect(excludeImagesByUri([], [{}])).toEqual([{}]);
  });
});

describe('photos and the pages that show them', () => {
  const photo = (uri: string, fields: SourcePhoto = {}): SourcePhoto => ({
    image: { uri },
    ...fields,
  });
  const page = (type: 'cover' | 'inner', ...images: DesignImage[]) =>
    ({ type, images, layout: { name: 'any', frames: [{}] } }) as PageRecord;

  // From the third row on the uris differ, so only the named id can make a match. In the last two
  // rows both sides hold the same empty value, which must not count as equal, or all photos
  // without ids would be one.
  test.each<[string, DesignImage, SourcePhoto, boolean]>([
    ['its address', { uri: 'a' }, photo('a'), true],
    ['its full address', { uri: 'full' }, { image: { uri: 'a', originalUri: 'full' } }, true],
    ['where it came from', { uri: 'b', spu: 'a' }, photo('a'), true],
    ['its gallery id', { uri: 'b', pid: 7 }, photo('a', { pid: 7 }), true],
    ['its media id', { uri: 'b', mediaId: 'm' }, photo('a', { mediaId: 'm' }), true],
    ['its source id', { uri: 'b', spi: 's' }, photo('a', { sourcePhotoId: 's' }), true],
    ['nothing, without ids', { uri: 'b', spi: '' }, photo('a', { sourcePhotoId: '' }), false],
    ['nothing, with empty ids', { uri: 'b', pid: null }, photo('a', { pid: null }), false],
  ])('a photo is known by %s', (_name, image, source, expected) => {
    expect(isSamePhoto(image, source)).toBe(expected);
    // The page lookup has to agree with the direct comparison.
    expect(findPhotoPageIndexes([page('inner', image)], source)).toEqual(expected ? [0] : []);
  });

  test('photos stand in page order, those without a page last', () => {
    const pages = [
      page('cover', { uri: 'cover' }),
      page('inner', { uri: 'b' }, { uri: 'a' }),
      page('inner', { uri: 'b' }, { uri: 'c', isSample: true }),
    ];
    const photos = ['cover', 'b', 'a', 'c', 'b'].map((uri) => photo(uri));
    const sorted = sortPhotosByPageOrder([...photos, photo('s', { isSample: true })], pages);
    // b was given twice and comes back once, and the sample photo s is gone. A photo that stands
    // only on the cover, or only as a sample, counts as excluded and goes to the end.
    expect(sorted.map(({ image, excluded }) => [image?.uri, excluded])).toEqual([
      ['a', false],
      ['b', false],
      ['cover', true],
      ['c', true],
    ]);
    // Sorting a sorted list returns the very same array, so callers can tell by identity that
    // nothing changed.
    expect(sortPhotosByPageOrder(sorted, pages)).toBe(sorted);
    expect(getRemovedPhotos([], [photo('a')])).toEqual([photo('a', { excluded: true })]);
  });

  test('only inner pages with a photo are kept', () => {
    // One real photo is enough, even beside a sample.
    const filled = page('inner', { uri: 'a' }, { isSample: true });
    const nameless = { ...filled, layout: { frames: [] } };
    // Like the page before it, this one has no layout name and no frames, yet its groups keep it
    // in.
    const spread = { ...nameless, groups: { content: [] } };
    const pages = [page('cover', { uri: 'a' }), filled, page('inner', { isSample: true })];
    expect(getFilledInnerPages([...pages, nameless, spread])).toEqual([filled, spread]);
  });
});

test('frames are read row by row', () => {
  // Tops of 10 and 11.5 count as one row, so left decides between them; 13.5 begins the next row.
  // Sorting by top alone would put the right frame first.
  const frames = [
    { name: 'right', left: 50, top: 10 },
    { name: 'left', left: 0, top: 11.5 },
    { name: 'below', left: 0, top: 13.5 },
  ];
  expect(sortFramesByPosition(frames).map(({ name }) => name)).toEqual(['left', 'right', 'below']);
});

test.each([
  ['inner', 3, false, 2],
  ['inner', 2, false, 0],
  ['cover', 3, false, 0],
  ['inner', 0, false, -1],
  ['inner', 1, true, 2],
] as const)(
  'an %s page with %p texts has its caption (forced: %p) at %p',
  (type, count, force, at) => {
    const frames = Array.from({ length: count }, () => ({ type: 'text' }));
    // Three texts on an inner page give the last one, otherwise the first is taken, and -1 means
    // none. When forced, the answer is 2 even with a single frame, so the index may point past the
    // list.
    expect(getCaptionTextFrameIndex({ type, layout: { frames } } as PageRecord, force)).toBe(at);
  },
);

test('the format names the product type before the design does', () => {
  const format = { formatObject: { product_type_id: '26' } } as never;
  // The format's id is a text and comes back as a number, ahead of the design's 80.
  expect(getDesignProductTypeId({ format, productTypeId: 80 })).toBe(26);
  expect(getDesignProductTypeId({ productTypeId: 80 })).toBe(80);
  expect(getDesignProductTypeId({})).toBeNull();
});
