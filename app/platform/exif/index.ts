import { File } from 'expo-file-system';
import { readOrientedSize } from './readPictureHead';
import type { Exif } from './types';

/** The size stands behind the thumbnail and the colour profile, which fit into this. */
const HEAD_BYTES = 256 * 1024;

export const exif = {
  async getOrientedSize(uri) {
    const file = new File(uri).open();
    try {
      return readOrientedSize(await file.readBytes(HEAD_BYTES));
    } finally {
      file.close();
    }
  },
} satisfies Exif;
