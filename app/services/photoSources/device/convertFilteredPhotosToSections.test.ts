/*
 * Checks how photos by day become sections, first from nothing and then as a second page is merged
 * into sections already shown.
 */
import { convertFilteredPhotosToSections } from './convertFilteredPhotosToSections';

const photo = (uri: string) => ({ image: { uri } });
const [a, b, c, d, e] = ['a', 'b', 'c', 'd', 'e'].map(photo) as [
  object,
  object,
  object,
  object,
  object,
];

test('a further page goes on below what is shown, and adds to its days', () => {
  const first = convertFilteredPhotosToSections({ '2026-05-01': [a], '2026-05-03': [b] });
  expect(first).toEqual([
    { title: '2026-05-03', data: [b] },
    { title: '2026-05-01', data: [a] },
  ]);
  // May 9 is newer than what is shown, yet it lands below: only days new to the list are sorted
  // among themselves.
  const next = { '2026-04-30': [d], '2026-05-01': [c], '2026-05-09': [e] };
  expect(convertFilteredPhotosToSections(next, first)).toEqual([
    { title: '2026-05-03', data: [b] },
    { title: '2026-05-01', data: [a, c] },
    { title: '2026-05-09', data: [e] },
    { title: '2026-04-30', data: [d] },
  ]);
  // The merge must copy a section before it adds photos, so the first result stays as it was.
  expect(first[1]?.data).toEqual([a]);
});
