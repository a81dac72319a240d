import { useIsFocused } from '@react-navigation/native';
import { type FocusEvent, type ReactNode, useEffect, useRef } from 'react';

const contents = { display: 'contents' };

/**
 * Around what belongs to a screen. Below another one nothing of it can be reached, also where it is
 * seen; who comes back by keyboard is where they left.
 */
export function ScreenFocus({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  const left = useRef<HTMLElement>(null);

  useEffect(() => {
    if (isInFront && document.activeElement === document.body) left.current?.focus();
  }, [isInFront]);

  function remember({ target, currentTarget }: FocusEvent<HTMLElement>) {
    // React counts the sheets of a screen as inside it.
    if (!currentTarget.contains(target)) return;
    // After a tap there is nothing to go back to, and a field would bring up the phone's keyboard.
    const isByKey = target.matches(':focus-visible:not(input, textarea)');
    left.current = isByKey ? target : null;
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only takes notice
    <div inert={!isInFront} onFocus={remember} style={contents}>
      {children}
    </div>
  );
}
