/*
 * Checks two behaviours of photo loading against a mocked shop and a mocked EXIF reader. The first
 * test builds a whole book and compares its pages with its photo list, which differ on purpose.
 * The second runs the measuring step alone, first on the default platform and then as Android.
 */
import { Platform } from 'react-native';
import { makePhoto } from '../../../design/structure/testing/makeBook';
import { exif } from '../../../platform/exif';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { openShopWith } from '../../testing/openShopWith';
import { createPhotobookFromPhotos } from './createPhotobookFromPhotos';
import { fixPhotosDimensions } from './fixPhotosDimensions';

const size = { visibleWidth: 203, visibleHeight: 203, bleed: 3 };
const format = { name: 'Medium', encPublicDesignId: 'template', ...size } as PaperFormatRecord;

test('a book shows the photos that were not taken out, and keeps all', async () => {
  openShopWith({});
  const photos = [
    makePhoto(0),
    { ...makePhoto(1), excluded: true },
    { ...makePhoto(2), isSample: true },
    makePhoto(3),
  ];
  const book = await createPhotobookFromPhotos(photos, {
    ...format,
    coverPage: size,
    innerPage: size,
  });
  const shown = book.pages
    .filter(({ type }) => type === 'inner')
    .map(({ images }) => images[0]!.uri);
  expect(shown).toEqual(['photo-0', 'photo-3']);
  expect(book.photos.map(({ image }) => image?.uri)).toEqual(photos.map(({ image }) => image?.uri));
  // A set of size 1 means that all four photos carry the same timestamp, excluded ones too.
  expect(new Set(book.photos.map(({ addedToSelectionAt }) => addedToSelectionAt)).size).toBe(1);
  expect(book.encPublicDesignId).toBe('template');
});

test('on Android, photos of the phone are measured anew, once each and in their order', async () => {
  const photos = [
    ...Array.from({ length: 20 }, (_, index) => makePhoto(index)),
    { storageType: 'facebook' },
  ];
  // Off Android the very same array comes back, hence `toBe`.
  expect(await fixPhotosDimensions(photos)).toBe(photos);

  jest.replaceProperty(Platform, 'OS', 'android');
  const read = jest.spyOn(exif, 'getOrientedSize').mockImplementation(async (uri: string) => {
    if (uri === 'photo-3') throw new Error('gone');
    // The height repeats the number in the uri, so a result in the wrong place would show up.
    return uri === 'photo-4' ? undefined : { width: 1, height: Number(uri.split('-')[1]) };
  });
  for (let round = 0; round < 2; round += 1) {
    const fixed = await fixPhotosDimensions(photos);
    // Photos 3 and 4 could not be measured and keep the 3000 they came with; the last has no
    // image.
    expect(fixed.map(({ image }) => image?.height)).toEqual([
      0,
      1,
      2,
      3000,
      3000,
      ...Array.from({ length: 15 }, (_, index) => index + 5),
      undefined,
    ]);
  }
  // Twenty reads for two rounds: failed measurements are remembered as well.
  expect(read).toHaveBeenCalledTimes(20);
  jest.restoreAllMocks();
});
