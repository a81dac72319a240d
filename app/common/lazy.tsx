import { type ComponentType, useEffect, useState } from 'react';

/**
 * A component that is loaded when it is first shown. React's own `lazy` holds back what has arrived
 * until 300 ms have passed, so that spinners don't flicker; here nothing is shown meanwhile, and each
 * screen would open that much later.
 */
export function lazy<P extends object>(load: () => Promise<{ default: ComponentType<P> }>) {
  let Loaded: ComponentType<P> | undefined;

  /** Ahead of time, so that it is drawn at once when it is first shown. */
  async function preload() {
    Loaded ??= (await load()).default;
  }

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, when the app starts
  function Lazy(props: P) {
    const [, setIsLoaded] = useState(!!Loaded);
    useEffect(() => {
      if (Loaded) return;
      preload().then(
        () => setIsLoaded(true),
        (failure) => {
          // While the component is drawn, so that it ends up where all such errors do.
          setIsLoaded(() => {
            throw failure;
          });
        },
      );
    }, []);
    return Loaded ? <Loaded {...props} /> : null;
  }
  return Object.assign(Lazy, { preload });
}
