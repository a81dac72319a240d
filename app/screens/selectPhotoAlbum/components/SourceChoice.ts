import type { RouteName } from '../../../navigation/routeTable';
import type { SourceGuard } from './useSourceGuard';

/** What a source needs of the screen on which it was chosen. */
export interface SourceChoice {
  guard: SourceGuard;
  /** Opens a picker. */
  open: (routeName: RouteName) => void;
  showInstagramLogin: () => void;
}
