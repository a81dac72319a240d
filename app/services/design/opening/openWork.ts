import { getLeafRoute } from '../../../navigation/NavigationService';
import type { AppThunk, RootState } from '../../../state/types';
import { getLatestBook } from '../../photobook/startBook';
import { rememberLoad } from '../loading/latestLoad';
import { getTemplateLoad } from '../loading/templateArrival';

/** What the customer was working on when they left a screen. */
export interface Work {
  /** The screen's key. */
  key: string;
  state: RootState;
  /** Whether no other design was opened since. */
  isLatest: () => boolean;
  book: ReturnType<typeof getLatestBook>;
  loadTemplate: () => void;
}

const describeWork = (key: string, state: RootState): Work => ({
  key,
  state,
  isLatest: rememberLoad(),
  book: getLatestBook(),
  loadTemplate: getTemplateLoad(),
});

let beforeLink: Work | undefined;

/** Call this before following a link: it may open another design before the screen is left. */
export const rememberWork = (): AppThunk => (_dispatch, getState) => {
  const key = getLeafRoute()?.key;
  beforeLink = key ? describeWork(key, getState()) : undefined;
};

/** Returns the work on the screen that the customer has just left. */
export function getLeftWork(key: string, state: RootState) {
  const linked = beforeLink;
  beforeLink = undefined;
  return linked?.key === key && !linked.isLatest() ? linked : describeWork(key, state);
}
