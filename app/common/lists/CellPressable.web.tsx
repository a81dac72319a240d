import { type CSSProperties, type KeyboardEvent, type PointerEvent, useRef } from 'react';
import type { CellPressableProps } from './CellPressableProps';

/** A finger that rests moves a little. */
const STILL = 10;

/**
 * The browser's own element and events. The general one costs several times as much, and a quick
 * finger brings dozens of cells into view at once.
 */
export function CellPressable({
  isChecked,
  testID,
  accessibilityLabel,
  delayLongPress,
  onPressIn,
  onPress,
  onLongPress,
  children,
}: CellPressableProps) {
  const press = useRef({ x: 0, y: 0, timer: 0, isLong: false });

  const end = () => clearTimeout(press.current.timer);
  function begin({ clientX: x, clientY: y, button }: PointerEvent) {
    end();
    if (button !== 0) return;
    onPressIn?.();
    const own = { x, y, timer: 0, isLong: false };
    own.timer = window.setTimeout(() => {
      own.isLong = true;
      onLongPress?.();
    }, delayLongPress);
    press.current = own;
  }
  function move({ clientX, clientY }: PointerEvent) {
    const { x, y } = press.current;
    if (Math.hypot(clientX - x, clientY - y) > STILL) end();
  }

  return (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole: only a checkbox has it
    // biome-ignore lint/a11y/noStaticElementInteractions: it has one of two roles
    <div
      role={isChecked === undefined ? 'button' : 'checkbox'}
      aria-checked={isChecked}
      aria-label={accessibilityLabel}
      data-testid={testID}
      tabIndex={0}
      style={style}
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={end}
      onPointerCancel={end}
      onPointerLeave={end}
      onContextMenu={(event) => event.preventDefault()}
      onClick={() => {
        if (!press.current.isLong) onPress?.();
        press.current.isLong = false;
      }}
      onKeyDown={(event: KeyboardEvent) => {
        if (event.key !== 'Enter' && event.key !== ' ') return;
        event.preventDefault();
        // A key that is held down is one press.
        if (!event.repeat) onPress?.();
      }}
    >
      {children}
    </div>
  );
}

const style: CSSProperties = {
  position: 'relative',
  cursor: 'pointer',
  userSelect: 'none',
  WebkitTouchCallout: 'none',
  WebkitTapHighlightColor: 'transparent',
  touchAction: 'manipulation',
} as CSSProperties;
