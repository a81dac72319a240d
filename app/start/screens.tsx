import { type ComponentType, lazy, Suspense } from 'react';
import type { RouteName } from '../navigation/routeTable';

// Each screen takes what its own route holds; the navigators can't know it.
// biome-ignore lint/suspicious/noExplicitAny: see above
export type Screen = ComponentType<any>;

/** Loaded when it is first shown; until then its place stays white for the blink that it takes. */
export function lazyScreen(load: () => Promise<{ default: Screen }>): Screen {
  const Loaded = lazy(load);
  return function LazyScreen(props) {
    return (
      <Suspense fallback={null}>
        <Loaded {...props} />
      </Suspense>
    );
  };
}

/** A route without a line here is not registered, and a way to it leaves people where they are. */
export const screens: Partial<Record<RouteName, Screen>> = {};
