import type { Size } from '../../design/structure/record/DesignStructure';
import { exif } from '../../platform/exif';

/** Sizes of photo files as they are shown; undefined for a file that was read in vain. */
const fixedDimensions = new Map<string, Size | undefined>();

export const hasFixedDimensions = (uri: string) => fixedDimensions.has(uri);
export const fetchFixedDimensions = (uri: string) => fixedDimensions.get(uri);
export const storeFixedDimensions = (uri: string, size?: Size) => {
  fixedDimensions.set(uri, size);
};

export const getExifOrientedSize = (uri?: string | null): Promise<Size | undefined> =>
  uri ? exif.getOrientedSize(uri).catch(() => undefined) : Promise.resolve(undefined);
