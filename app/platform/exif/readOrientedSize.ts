const ORIENTATION_TAG = 0x0112;
/** "Exif" */
const EXIF_SIGNATURE = 0x45786966;

/** The orientation in an EXIF segment, 1 (upright) to 8. The data starts at its "Exif" mark. */
function readOrientation(data: DataView) {
  const tiff = 6;
  const isLittleEndian = data.getUint16(tiff) === 0x4949;
  const directory = tiff + data.getUint32(tiff + 4, isLittleEndian);
  const count = data.getUint16(directory, isLittleEndian);
  for (let entry = directory + 2; entry < directory + 2 + count * 12; entry += 12) {
    if (data.getUint16(entry, isLittleEndian) === ORIENTATION_TAG) {
      return data.getUint16(entry + 8, isLittleEndian);
    }
  }
  return 1;
}

/** The segment with the picture's size. Tables of the coder share its range of numbers. */
const isFrameHeader = (marker: number) =>
  marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);

/** Reads the head of a JPEG file. Cameras store photos as the sensor lay, and say how to turn them. */
export function readOrientedSize(bytes: Uint8Array) {
  const data = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  if (data.byteLength < 2 || data.getUint16(0) !== 0xffd8) return undefined;
  let orientation = 1;
  for (let at = 2; at + 9 <= data.byteLength; at += 2 + data.getUint16(at + 2)) {
    const marker = data.getUint8(at + 1);
    if (marker === 0xe1 && data.getUint32(at + 4) === EXIF_SIGNATURE) {
      orientation = readOrientation(new DataView(bytes.buffer, bytes.byteOffset + at + 4));
    }
    if (isFrameHeader(marker)) {
      const height = data.getUint16(at + 5);
      const width = data.getUint16(at + 7);
      return orientation >= 5 ? { width: height, height: width } : { width, height };
    }
  }
  return undefined;
}
