import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import type { PhotoDaySection } from '../../../state/storagePhotoSelection';

/**
 * The newest day first. With sections that are shown already, photos of their days are added to them
 * and further days follow below, so that nothing moves under the finger.
 */
export function convertFilteredPhotosToSections(
  days: Record<string, SourcePhoto[]>,
  shown?: readonly PhotoDaySection[] | null,
): PhotoDaySection[] {
  const added = Object.entries(days)
    .map(([title, data]) => ({ title, data }))
    .sort((a, b) => b.title.localeCompare(a.title));
  if (!shown) return added;
  const sections = new Map(shown.map((section) => [section.title, section]));
  for (const section of added) {
    const known = sections.get(section.title);
    sections.set(
      section.title,
      known ? { ...known, data: [...known.data, ...section.data] } : section,
    );
  }
  return [...sections.values()];
}
