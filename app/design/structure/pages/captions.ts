import { removeEmojis } from './removeEmojis';

const MOST_CHARACTERS = 160;
const ELLIPSIS = '...';

/** Shortens a text to 160 characters, between two words where there is a blank. */
export function truncateCaption(text?: string | null) {
  const caption = (text ?? '').trim();
  if (caption.length <= MOST_CHARACTERS) return caption;
  const last = MOST_CHARACTERS - ELLIPSIS.length;
  let blank = caption.lastIndexOf(' ', MOST_CHARACTERS - 1);
  if (blank > last) blank = caption.lastIndexOf(' ', blank - 2);
  return caption.slice(0, blank < 0 ? last : blank) + ELLIPSIS;
}

export const getPhotoCaption = (photo?: { caption?: string | null } | null) =>
  truncateCaption(removeEmojis(photo?.caption));
