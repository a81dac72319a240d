import type { VirtualRow } from '../../../common/lists/VirtualRows';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import type { PhotoDaySection } from '../../../state/storagePhotoSelection';
import { DAY_HEADER_HEIGHT } from './DaySectionHeader';

export interface DayRow extends VirtualRow {
  section: PhotoDaySection;
  /** Unset for the day's header. */
  photos?: SourcePhoto[];
  /** The place of the first photo in its day. */
  first: number;
}

export const PHOTOS_PER_ROW = 4;

interface Heights {
  photos: number;
  /** Of a day's header. */
  header?: number;
}

function makeRows(section: PhotoDaySection, heights: Heights): DayRow[] {
  const { title, data } = section;
  const rows: DayRow[] = [
    { key: title, height: heights.header ?? DAY_HEADER_HEIGHT, section, first: 0 },
  ];
  for (let first = 0; first < data.length; first += PHOTOS_PER_ROW) {
    const photos = data.slice(first, first + PHOTOS_PER_ROW);
    rows.push({ key: `${title} ${first}`, height: heights.photos, section, photos, first });
  }
  return rows;
}

/** Makes the rows of the list. A day that stays as it was keeps its rows. */
export function createDayRows(heights: Heights) {
  const known = new WeakMap<PhotoDaySection, DayRow[]>();
  return (sections: readonly PhotoDaySection[]) =>
    sections.flatMap((section) => {
      const rows = known.get(section) ?? makeRows(section, heights);
      known.set(section, rows);
      return rows;
    });
}

/** The row that shows the photo; -1 for none. */
export const findRowOfPhoto = (rows: readonly DayRow[], photo?: SourcePhoto) =>
  rows.findIndex(({ photos }) => photos?.some(({ image }) => image?.uri === photo?.image?.uri));
