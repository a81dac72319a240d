import type { PickerName } from '../../../services/photoSelection/PickerParams';
import type { SourceGuard } from './useSourceGuard';

/** What a source needs of the screen on which it was chosen. */
export interface SourceChoice {
  guard: SourceGuard;
  /** Opens a picker. */
  open: (picker: PickerName) => void;
  showInstagramLogin: () => void;
}
