import type { SourceGuard } from './useSourceGuard';

export type PickerName =
  | 'SelectPhotos'
  | 'SelectGooglePhotosItems'
  | 'SelectFacebookPhotosItems'
  | 'SelectInstagramPhotosItems';

/** What a source needs of the screen on which it was chosen. */
export interface SourceChoice {
  guard: SourceGuard;
  /** Opens a picker. */
  open: (picker: PickerName) => void;
  showInstagramLogin: () => void;
}
