import { type ComponentType, useEffect, useState } from 'react';
import { tryAgainOnline } from '../platform/connectivity/tryAgainOnline';

/** Longer than what is there needs to be drawn, and shorter than anybody wonders. */
const BLINK = 500;

/**
 * A component that is loaded when it is first shown. React's own `lazy` holds back what has arrived
 * until 300 ms have passed, so that spinners don't flicker; here nothing is shown meanwhile, and each
 * screen would open that much later.
 *
 * `Waiting` stands in its place when that takes longer than a blink. Without one it is a part of a screen,
 * and waits for the connection if there is none: its failure would take the whole screen along.
 */
export function lazy<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  Waiting?: ComponentType,
) {
  let Loaded: ComponentType<P> | undefined;

  /** Ahead of time, so that it is drawn at once when it is first shown. */
  async function preload() {
    Loaded ??= (await load()).default;
  }

  function Lazy(props: P) {
    const [, setIsLoaded] = useState(!!Loaded);
    const [isSlow, setIsSlow] = useState(false);
    useEffect(() => {
      if (Loaded) return;
      const timer = setTimeout(() => setIsSlow(true), BLINK);
      const show = () =>
        preload().then(
          () => setIsLoaded(true),
          (failure) => {
            if (!Waiting && tryAgainOnline(show)) return;
            // While the component is drawn, so that it ends up where all such errors do.
            setIsLoaded(() => {
              throw failure;
            });
          },
        );
      show();
      return () => clearTimeout(timer);
    }, []);
    if (Loaded) return <Loaded {...props} />;
    return isSlow && Waiting ? <Waiting /> : null;
  }
  return Object.assign(Lazy, { preload });
}
