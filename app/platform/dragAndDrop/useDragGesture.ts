import { type RefObject, useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { GestureStateManager, PointerType, usePanGesture } from 'react-native-gesture-handler';
import { useLatest } from '../../helpers/useLatest';
import { domElementOf } from '../domElementOf';

/** A finger that rests this long takes the item along; one that moves earlier scrolls the list. */
const PRESS = 250;
const SLOP = 8;
const isFar = (x: number, y: number) => Math.hypot(x, y) >= SLOP;

type Pace = 'at once' | 'after a press' | undefined;

interface Drag {
  isEnabled: boolean;
  /** In the window, like all points. Answers whether something here can be dragged, and how soon. */
  onTouch?(x: number, y: number): Pace;
  onStart(x: number, y: number): void;
  onMove(x: number, y: number): void;
  /** Dropped, or taken back. */
  onEnd(isDropped: boolean): void;
}

/** A finger drags after a short press, so that lists still scroll; a mouse at once. */
export function useDragGesture(view: RefObject<HostInstance | null>, drag: Drag) {
  const latest = useLatest(drag);
  const press = useRef<ReturnType<typeof setTimeout>>(undefined);
  const start = useRef({ x: 0, y: 0 });
  const isDragged = useRef(false);
  const pace = useRef<Pace>(undefined);
  const wasDragged = useRef(false);
  /** How long the finger lay still, by its own clock: a slow phone hears late of what it does. */
  const rested = useRef(0);

  // The browser would drag the picture itself with the mouse, scroll under a finger and click at the
  // end, unless it is told at each event, and by listeners that were there before the finger came down.
  useEffect(() => {
    const element = domElementOf(view.current);
    if (!element) return;
    const hold = (event: Event) => {
      if (wasDragged.current) event.preventDefault();
    };
    // What was touched may be taken off the list while it scrolls, and only itself hears the rest.
    const follow = ({ target }: Event) => {
      target?.addEventListener('touchmove', hold, { passive: false });
      const end = (event: Event) => {
        hold(event);
        target?.removeEventListener('touchmove', hold);
      };
      target?.addEventListener('touchend', end, { once: true });
    };
    const skipClick = (event: Event) => {
      if (wasDragged.current) event.stopPropagation();
      wasDragged.current = false;
    };
    const keepPicture = (event: Event) => event.preventDefault();
    let down = { clientX: 0, clientY: 0, timeStamp: 0 };
    const noteDown = (event: PointerEvent) => {
      down = event;
      rested.current = 0;
    };
    const noteMove = (event: PointerEvent) => {
      // The first of those that came together.
      const left = (event.getCoalescedEvents?.() ?? [event]).find(({ clientX, clientY }) =>
        isFar(clientX - down.clientX, clientY - down.clientY),
      );
      if (left) rested.current ||= left.timeStamp - down.timeStamp;
    };
    element.addEventListener('pointerdown', noteDown, { capture: true });
    element.addEventListener('pointermove', noteMove, { capture: true });
    element.addEventListener('touchstart', follow, { passive: true });
    element.addEventListener('touchmove', hold, { passive: false });
    element.addEventListener('click', skipClick, { capture: true });
    element.addEventListener('dragstart', keepPicture);
    return () => {
      element.removeEventListener('touchstart', follow);
      element.removeEventListener('touchmove', hold);
      element.removeEventListener('click', skipClick, { capture: true });
      element.removeEventListener('dragstart', keepPicture);
      element.removeEventListener('pointerdown', noteDown, { capture: true });
      element.removeEventListener('pointermove', noteMove, { capture: true });
    };
  }, [view]);

  // What is taken off the page meanwhile is no longer dragged.
  useEffect(
    () => () => {
      clearTimeout(press.current);
      if (isDragged.current) latest.current.onEnd(false);
    },
    [],
  );

  return usePanGesture({
    runOnJS: true,
    enabled: drag.isEnabled,
    manualActivation: true,
    maxPointers: 1,
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and nothing below would scroll
    touchAction: 'manipulation',
    onTouchesDown({ handlerTag, allTouches, pointerType }) {
      const { absoluteX, absoluteY } = allTouches[0]!;
      start.current = { x: absoluteX, y: absoluteY };
      wasDragged.current = false;
      clearTimeout(press.current);
      const { onTouch } = latest.current;
      pace.current = onTouch ? onTouch(absoluteX, absoluteY) : 'after a press';
      if (!pace.current) GestureStateManager.fail(handlerTag);
      else if (pointerType !== PointerType.MOUSE) {
        // The gesture has only just begun: it can't be activated before this has returned.
        const wait = pace.current === 'at once' ? 0 : PRESS;
        press.current = setTimeout(() => GestureStateManager.activate(handlerTag), wait);
      }
    },
    onTouchesMove({ handlerTag, allTouches, pointerType }) {
      if (isDragged.current || !pace.current) return;
      const touch = allTouches[0]!;
      const { x, y } = start.current;
      if (!isFar(touch.absoluteX - x, touch.absoluteY - y)) return;
      clearTimeout(press.current);
      if (
        pointerType === PointerType.MOUSE ||
        pace.current === 'at once' ||
        rested.current >= PRESS
      ) {
        GestureStateManager.activate(handlerTag);
      } else GestureStateManager.fail(handlerTag);
    },
    onTouchesUp: () => clearTimeout(press.current),
    onTouchesCancel: () => clearTimeout(press.current),
    onActivate({ absoluteX, absoluteY }) {
      if (!view.current) return;
      isDragged.current = true;
      wasDragged.current = true;
      latest.current.onStart(absoluteX, absoluteY);
      latest.current.onMove(absoluteX, absoluteY);
    },
    onUpdate({ absoluteX, absoluteY }) {
      if (isDragged.current) latest.current.onMove(absoluteX, absoluteY);
    },
    onFinalize({ canceled }) {
      clearTimeout(press.current);
      if (!isDragged.current) return;
      isDragged.current = false;
      latest.current.onEnd(!canceled);
    },
  });
}
