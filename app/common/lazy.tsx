import { type ComponentType, useEffect, useState } from 'react';

/**
 * A component that is loaded when it is first shown. React's own `lazy` holds back what has arrived
 * until 300 ms have passed, so that spinners don't flicker; here nothing is shown meanwhile, and each
 * screen would open that much later.
 */
export function lazy<P extends object>(load: () => Promise<{ default: ComponentType<P> }>) {
  let Loaded: ComponentType<P> | undefined;

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, when the app starts
  return function Lazy(props: P) {
    const [, setIsLoaded] = useState(!!Loaded);
    useEffect(() => {
      if (Loaded) return;
      load().then(
        (module) => {
          Loaded = module.default;
          setIsLoaded(true);
        },
        (failure) => {
          // While the component is drawn, so that it ends up where all such errors do.
          setIsLoaded(() => {
            throw failure;
          });
        },
      );
    }, []);
    return Loaded ? <Loaded {...props} /> : null;
  };
}
