import { readExif } from './readExif';
import type { PhotoFacts } from './types';

export interface PictureHead extends PhotoFacts {
  kind: 'jpeg' | 'png' | 'gif' | 'webp' | 'heif';
  /** As it is shown; absent where the file is cut off before it tells. */
  width?: number;
  height?: number;
}

/** "Exif" */
const EXIF_SIGNATURE = 0x45786966;

/** The segment with the picture's size. Tables of the coder share its range of numbers. */
const isFrameHeader = (marker: number) =>
  marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);

/** Cameras store photos as the sensor lay, and say how to turn them. */
function readJpeg(data: DataView): PictureHead {
  let exif: ReturnType<typeof readExif> = { orientation: 1 };
  for (let at = 2; at + 9 <= data.byteLength; at += 2 + data.getUint16(at + 2)) {
    const marker = data.getUint8(at + 1);
    const length = data.getUint16(at + 2);
    if (marker === 0xe1 && data.getUint32(at + 4) === EXIF_SIGNATURE) {
      const room = Math.min(length - 8, data.byteLength - at - 10);
      try {
        exif = readExif(new DataView(data.buffer, data.byteOffset + at + 10, room));
      } catch {}
    }
    if (isFrameHeader(marker)) {
      const { orientation, ...facts } = exif;
      const height = data.getUint16(at + 5);
      const width = data.getUint16(at + 7);
      const size = orientation >= 5 ? { width: height, height: width } : { width, height };
      return { kind: 'jpeg', ...size, ...facts };
    }
  }
  return { kind: 'jpeg' };
}

function readWebp(data: DataView): PictureHead {
  const three = (at: number) => data.getUint16(at, true) | (data.getUint8(at + 2) << 16);
  switch (textAt(data, 12)) {
    case 'VP8X':
      return { kind: 'webp', width: three(24) + 1, height: three(27) + 1 };
    case 'VP8L': {
      const bits = data.getUint32(21, true);
      return { kind: 'webp', width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 };
    }
    default:
      return {
        kind: 'webp',
        width: data.getUint16(26, true) & 0x3fff,
        height: data.getUint16(28, true) & 0x3fff,
      };
  }
}

/** The largest of the pictures in the file: the others are its tiles and its small version. */
function readHeif(data: DataView): PictureHead {
  const found: PictureHead = { kind: 'heif' };
  const end = Math.min(data.byteLength - 16, 64 * 1024);
  for (let at = 0; at < end; at++) {
    if (data.getUint32(at) !== 0x69737065) continue; // "ispe"
    const [width, height] = [data.getUint32(at + 8), data.getUint32(at + 12)];
    if (width * height > (found.width ?? 0) * (found.height ?? 0))
      Object.assign(found, { width, height });
  }
  return found;
}

const textAt = (data: DataView, at: number) =>
  String.fromCharCode(...[0, 1, 2, 3].map((index) => data.getUint8(at + index)));

const HEIF_BRANDS = ['heic', 'heix', 'heim', 'heis', 'hevc', 'mif1', 'msf1', 'avif', 'avis'];

/** Reads the beginning of a picture's file; nothing when it is none. */
export function readPictureHead(bytes: Uint8Array): PictureHead | undefined {
  const data = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  if (data.byteLength < 32) return undefined;
  try {
    if (data.getUint16(0) === 0xffd8) return readJpeg(data);
    if (data.getUint32(0) === 0x89504e47) {
      return { kind: 'png', width: data.getUint32(16), height: data.getUint32(20) };
    }
    if (textAt(data, 0) === 'GIF8') {
      return { kind: 'gif', width: data.getUint16(6, true), height: data.getUint16(8, true) };
    }
    if (textAt(data, 0) === 'RIFF' && textAt(data, 8) === 'WEBP') return readWebp(data);
    if (textAt(data, 4) === 'ftyp' && HEIF_BRANDS.includes(textAt(data, 8))) return readHeif(data);
  } catch {}
  return undefined;
}

export function readOrientedSize(bytes: Uint8Array) {
  const { width, height } = readPictureHead(bytes) ?? {};
  return width && height ? { width, height } : undefined;
}
