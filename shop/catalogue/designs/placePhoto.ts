import { photoById } from '../../pictures/photos.ts';
import type { PhotoPiece } from './sheet.ts';

/** Where the photo lies in its frame, in millimetres from the frame's corner. */
export function placePhoto(piece: PhotoPiece): { px: number; py: number; pw: number; ph: number } {
  const { width, height } = photoById(piece.photo);
  const scale = Math.max(piece.w / width, piece.h / height) * piece.zoom;
  const [pw, ph] = [width * scale, height * scale];
  return { px: (piece.w - pw) * piece.focus[0], py: (piece.h - ph) * piece.focus[1], pw, ph };
}
