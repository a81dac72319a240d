import { addToCartWatcher } from '../services/cart/addToCartWatcher';
import { issueReportsWatcher } from '../services/design/issueReportsWatcher';
import { designStructureSaga } from '../services/design/saving/designStructureSaga';
import { watchPhotoSelection } from '../services/photoSelection/watchPhotoSelection';
import { screenTrackingWatcher } from '../services/screenTracking/screenTrackingWatcher';
import type { StartAppListening } from '../state/listeners';

/** One line a watcher. An error in one task of a watcher is logged and ends that task alone. */
const watchers = [
  designStructureSaga,
  screenTrackingWatcher,
  issueReportsWatcher,
  watchPhotoSelection,
  addToCartWatcher,
];

/** Starts everything that reacts to actions for the rest of the run. */
export function rootWatcher(startListening: StartAppListening) {
  for (const watch of watchers) watch(startListening);
}
