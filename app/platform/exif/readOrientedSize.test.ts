/*
 * Reads sizes from JPEG heads built byte by byte, so no picture file is needed. Orientation 6
 * swaps the stored width and height, 1 and 3 keep them. Bytes that end before the size, or begin
 * as no JPEG, give undefined.
 */
import { readOrientedSize } from './readOrientedSize';

const word = (value: number) => [value >> 8, value & 255];
const segment = (marker: number, ...data: number[]) => [
  255,
  marker,
  ...word(data.length + 2),
  ...data,
];

/** The head of a photo of 4000 x 3000, as a camera writes it. */
function photo(orientation?: number) {
  // The orientation, tag 1 and 18 for 0x0112, is the second entry, so the reader has to step over
  // one.
  const exif = [
    ...[...'Exif'].map((letter) => letter.charCodeAt(0)),
    ...[0, 0, 0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 2],
    ...[1, 15, 0, 2, 0, 0, 0, 2, 65, 0, 0, 0],
    ...[1, 18, 0, 3, 0, 0, 0, 1, 0, orientation ?? 0, 0, 0],
  ];
  // 0xc4 lies in the frame headers' range but holds no size: it must be skipped.
  return new Uint8Array([
    ...[255, 0xd8],
    ...(orientation ? segment(0xe1, ...exif) : []),
    ...segment(0xc4, 1, 2, 3, 4, 5, 6, 7),
    ...segment(0xc0, 8, ...word(3000), ...word(4000), 3),
  ]);
}

test.each([
  ['upright', photo(1), { width: 4000, height: 3000 }],
  ['without a word on it', photo(), { width: 4000, height: 3000 }],
  ['upside down', photo(3), { width: 4000, height: 3000 }],
  ['turned by a quarter', photo(6), { width: 3000, height: 4000 }],
  ['cut off', photo(6).slice(0, 50), undefined],
  ['of another kind', new Uint8Array([0x89, 0x50, 0x4e, 0x47]), undefined],
])('a photo %s', (_name, file, size) => {
  expect(readOrientedSize(file)).toEqual(size);
});
