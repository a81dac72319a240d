import type { PickerName } from '../../../services/photoSelection/PickerParams';
import type { SourceGuard } from './useSourceGuard';

/** What a source needs of the screen on which it was chosen. */
export interface SourceChoice {
  guard: SourceGuard;
  open: (picker: PickerName) => void;
  showInstagramLogin: () => void;
}
