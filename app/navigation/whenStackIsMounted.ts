import { getStackRoutes } from './NavigationService';

const waiting: (() => void)[] = [];

/** Told by the container whenever its screens have changed. */
export function navigationChanged() {
  if (getStackRoutes().length > 0) for (const resolve of waiting.splice(0)) resolve();
}

/**
 * Resolves once the tab in front holds its screens. A tab mounts them when it is first shown, and
 * what is sent there before that is lost.
 */
export const whenStackIsMounted = () =>
  new Promise<void>((resolve) => {
    waiting.push(resolve);
    navigationChanged();
  });
