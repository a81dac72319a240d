/*
 * Builds a JPEG head with a complete Exif block and checks what comes out of it: the size as
 * shown, the time and the place. The helpers nest: numbers become big-endian bytes, bytes become
 * tags, tags a directory, and directories go to fixed offsets in one TIFF block. A last test
 * damages that block and expects the size to survive.
 */
import { readOrientedSize, readPictureHead } from './readPictureHead';

const word = (value: number) => [value >> 8, value & 255];
const long = (value: number) => [...word(Math.floor(value / 65536)), ...word(value & 65535)];
const letters = (text: string) => [...text].map((letter) => letter.charCodeAt(0));
const segment = (marker: number, ...data: number[]) => [
  255,
  marker,
  ...word(data.length + 2),
  ...data,
];

type Tag = [tag: number, type: number, count: number, value: number[]];
const TEXT = 2;
const SHORT = 3;
const LONG = 4;
const FRACTION = 5;

/** A directory of tags, with the values that don't fit into it behind it. */
function directory(at: number, tags: Tag[]) {
  // The first byte after the count, the 12-byte entries and the closing long: for one tag at 100
  // that is 118, where the date's text then lies.
  let behind = at + 2 + tags.length * 12 + 4;
  const entries: number[] = [];
  const values: number[] = [];
  for (const [tag, type, count, value] of tags) {
    entries.push(...word(tag), ...word(type), ...long(count));
    // Up to four bytes stand in the entry itself, filled up on the right, so a short is read from
    // its first two.
    if (value.length <= 4) entries.push(...value, ...Array(4 - value.length).fill(0));
    else {
      entries.push(...long(behind));
      values.push(...value);
      behind += value.length;
    }
  }
  return [...word(tags.length), ...entries, ...long(0), ...values];
}

/**
 * Seconds are stored in hundredths: 45.6 becomes 4560 / 100.
 */
const angle = (degrees: number, minutes: number, seconds: number) =>
  [degrees, 1, minutes, 1, seconds * 100, 100].flatMap(long);

/** The head of a photo of 4000 x 3000, as a camera writes it. */
function photo(orientation?: number) {
  const main: Tag[] = [
    [0x0112, SHORT, 1, word(orientation ?? 0)],
    [0x8769, LONG, 1, long(100)],
    [0x8825, LONG, 1, long(200)],
  ];
  const details: Tag[] = [[0x9003, TEXT, 20, letters('2026:07:14 23:41:05\0')]];
  const place: Tag[] = [
    [1, TEXT, 2, letters('N\0')],
    [2, FRACTION, 3, angle(40, 42, 6)],
    [3, TEXT, 2, letters('W\0')],
    [4, FRACTION, 3, angle(73, 59, 45.6)],
  ];
  const tiff = new Array(400).fill(0);
  // Replaces as many bytes as it puts in, so the block keeps its 400 bytes and the offsets 100 and
  // 200 stay true.
  const put = (at: number, bytes: number[]) => tiff.splice(at, bytes.length, ...bytes);
  put(0, [...letters('MM'), 0, 42, ...long(8)]);
  put(8, directory(8, main));
  put(100, directory(100, details));
  put(200, directory(200, place));
  // The twelve zeros at the end matter without Exif: the head would have 23 bytes, and the reader
  // turns down fewer than 32.
  return new Uint8Array([
    255,
    0xd8,
    ...(orientation ? segment(0xe1, ...letters('Exif'), 0, 0, ...tiff) : []),
    ...segment(0xc4, 1, 2, 3, 4, 5, 6, 7),
    ...segment(0xc0, 8, ...word(3000), ...word(4000), 3, ...Array(12).fill(0)),
  ]);
}

test.each([
  ['upright', photo(1), { width: 4000, height: 3000 }],
  ['without a word on it', photo(), { width: 4000, height: 3000 }],
  ['upside down', photo(3), { width: 4000, height: 3000 }],
  ['turned by a quarter', photo(6), { width: 3000, height: 4000 }],
  ['cut off', photo(6).slice(0, 50), undefined],
  ['of no bytes', new Uint8Array(), undefined],
])('a photo %s', (_name, file, size) => {
  expect(readOrientedSize(file)).toEqual(size);
});

test('a photo tells when and where it was taken, by the clock of the place', () => {
  const head = readPictureHead(photo(6));
  // Both sides use the local time zone, so this holds wherever the test runs. Month 6 is July.
  expect(head?.takenAt).toBe(new Date(2026, 6, 14, 23, 41, 5).getTime() / 1000);
  expect(head?.location?.latitude).toBeCloseTo(40.70167, 4);
  expect(head?.location?.longitude).toBeCloseTo(-73.996, 4);
});

test('a damaged note of the camera costs the note, not the photo', () => {
  const file = photo(1);
  // The TIFF block starts at 12. Its "MM" stays, but the directory's offset is overwritten and
  // points far outside; the segment's length at 4 is intact, so the walk still reaches the frame
  // header.
  file.fill(255, 14, 200);
  expect(readPictureHead(file)).toMatchObject({ kind: 'jpeg', width: 4000, height: 3000 });
});
