/*
 * Tries `chooseSimilarPhotos` on a day with a single photo x and a group a, b, c shown as a: first
 * with the choice unchanged, then with another photo, then with none.
 */
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { chooseSimilarPhotos } from './chooseSimilarPhotos';

const photo = (uri: string, similar?: SourcePhoto[]): SourcePhoto => ({
  image: { uri },
  similarPhotos: similar ?? null,
});
const urisOf = (photos?: SourcePhoto[] | null) => photos?.map(({ image }) => image?.uri);

test('another photo of the moment stands for it once the first is not chosen any more', () => {
  const face = photo('a', [photo('b'), photo('c')]);
  const sections = [{ title: '2026-05-01', data: [photo('x'), face] }];
  const open = { photo: face, photos: [photo('x'), face], sections };
  expect(chooseSimilarPhotos(open, [face])).toBeUndefined();

  // c takes the place of a in the selection and in the day, and the others become its similar
  // photos.
  const changed = chooseSimilarPhotos(open, [photo('c')])!;
  expect(urisOf(changed.photos)).toEqual(['x', 'c']);
  const [, next] = changed.sections[0]!.data;
  expect(next!.image!.uri).toBe('c');
  expect(urisOf(next!.similarPhotos)).toEqual(['a', 'b']);

  // With nothing chosen a only leaves the selection; the very same sections come back, so the day
  // still shows it.
  const none = chooseSimilarPhotos(open, [])!;
  expect(urisOf(none.photos)).toEqual(['x']);
  expect(none.sections).toBe(sections);
});
