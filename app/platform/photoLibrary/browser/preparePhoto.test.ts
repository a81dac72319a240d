/*
 * Checks the refusals that come before any picture is decoded, so plain objects can stand in for
 * files. The type decides what a file claims to be, and the name only where the type is empty, as
 * for scan.tiff.
 */
import { preparePhoto } from './preparePhoto';

const TIFF = 'II*\0';
const SOUND = '\x89PNG\r\n\x1a\n';

test.each([
  ['scan.tif', 'image/tiff', TIFF, undefined, 'unreadable'],
  ['scan.tiff', '', TIFF, undefined, 'unreadable'],
  ['logo.svg', 'image/svg+xml', '<svg/>', undefined, 'unreadable'],
  ['old.bmp', 'image/bmp', 'BM', undefined, 'unreadable'],
  ['holiday.jpg', 'image/jpeg', 'half a ', undefined, 'broken'],
  ['notes.txt', 'text/plain', 'milk, eggs', undefined, 'noPhoto'],
  ['wall.png', 'image/png', SOUND, 81 * 1024 * 1024, 'tooHeavy'],
  ['backup.zip', 'application/zip', 'PK', 2_000_000_000, 'noPhoto'],
])('%s (%s) is refused for what it is', async (name, type, content, size, reason) => {
  const bytes = new Uint8Array(Buffer.from(content, 'latin1'));
  // A given size replaces the real one, so no test needs megabytes of content.
  const file = { name, type, size: size ?? bytes.length, arrayBuffer: async () => bytes.buffer };
  expect(await preparePhoto(file as unknown as File)).toBe(reason);
});
