import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { createContext, useContext, useEffect, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  GestureStateManager,
  PointerType,
  usePanGesture,
} from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { DragArea, type DraggedItem, type Target } from './DragArea';
import type { DragAndDropContextProps, DraggableProps, DropTargetProps } from './types';

/** A finger that rests this long takes the item along; one that moves earlier scrolls the list. */
const PRESS = 250;
const SLOP = 8;
/** The dragged copy is no longer than this, so that one sees what lies under it. */
const LONGEST = 140;

const BADGES = {
  add: { name: 'add', color: '#2AAF63' },
  swap: { name: 'swap-horiz', color: '#5991DA' },
  remove: { name: 'close', color: '#A92222' },
} as const;

const AreaContext = createContext<DragArea | null>(null);

export function OwnDragAndDropContext({ dragBadge, style, children }: DragAndDropContextProps) {
  const root = useRef<HostInstance>(null);
  const corner = useRef({ x: 0, y: 0 });
  const [item, setItem] = useState<DraggedItem | null>(null);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const [area] = useState(
    () =>
      new DragArea(
        (shown) => {
          const box = root.current?.getBoundingClientRect();
          if (box) corner.current = { x: box.left, y: box.top };
          setItem(shown);
        },
        (windowX, windowY) => {
          x.value = windowX - corner.current.x;
          y.value = windowY - corner.current.y;
        },
      ),
  );
  const { width = 0, height = 0 } = item ?? {};
  const size = Math.min(1, LONGEST / Math.max(width, height, 1));
  const follow = useAnimatedStyle(() => ({
    transform: [
      { translateX: x.value - width / 2 },
      { translateY: y.value - height / 2 },
      { scale: size },
    ],
  }));
  const badge = BADGES[dragBadge as keyof typeof BADGES];

  return (
    <View ref={root} style={style}>
      <AreaContext value={area}>{children}</AreaContext>
      {item && (
        <Animated.View style={[styles.copy, { width, height }, follow]} aria-hidden>
          {item.content}
          {badge && (
            <View
              style={[
                styles.badge,
                { backgroundColor: badge.color, transform: [{ scale: 1 / size }] },
              ]}
              testID={`drag.badge.${dragBadge}`}
            >
              <MaterialIcons name={badge.name} size={18} color="#fff" />
            </View>
          )}
        </Animated.View>
      )}
    </View>
  );
}

export function OwnDropTarget({ children, style, ...props }: DropTargetProps) {
  const area = useContext(AreaContext);
  const view = useRef<HostInstance>(null);
  const target = useRef<Target>(null);
  const newest = { ...props };

  useEffect(() => {
    if (target.current) target.current.props = newest;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect above brings new properties
  useEffect(() => {
    if (!area || !view.current) return;
    const added: Target = { view: view.current, props: newest };
    target.current = added;
    area.targets.add(added);
    return () => {
      area.targets.delete(added);
    };
  }, [area]);

  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}

export function OwnDraggable({
  arguments: args,
  isEnabled = true,
  style,
  children,
}: DraggableProps) {
  const area = useContext(AreaContext);
  const view = useRef<HostInstance>(null);
  const press = useRef<ReturnType<typeof setTimeout>>(undefined);
  const start = useRef({ x: 0, y: 0 });
  const isDragged = useRef(false);

  // The browser would drag the picture itself with the mouse, and scroll under a finger, unless it is
  // told at each move, and by a listener that was there before the finger came down.
  useEffect(() => {
    const element = view.current as unknown as Partial<HTMLElement> | null;
    const hold = (event: Event) => {
      if (isDragged.current || event.type === 'dragstart') event.preventDefault();
    };
    for (const type of ['touchmove', 'dragstart']) {
      element?.addEventListener?.(type, hold, { passive: false });
    }
    return () => {
      for (const type of ['touchmove', 'dragstart']) element?.removeEventListener?.(type, hold);
    };
  }, []);

  // What is taken off the page meanwhile is no longer dragged.
  useEffect(
    () => () => {
      clearTimeout(press.current);
      if (isDragged.current) area?.end(false);
    },
    [area],
  );

  const pan = usePanGesture({
    runOnJS: true,
    enabled: isEnabled && !!area,
    manualActivation: true,
    maxPointers: 1,
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and nothing below would scroll
    touchAction: 'manipulation',
    onTouchesDown({ handlerTag, allTouches, pointerType }) {
      const touch = allTouches[0]!;
      start.current = { x: touch.absoluteX, y: touch.absoluteY };
      clearTimeout(press.current);
      if (pointerType !== PointerType.MOUSE) {
        press.current = setTimeout(() => GestureStateManager.activate(handlerTag), PRESS);
      }
    },
    onTouchesMove({ handlerTag, allTouches, pointerType }) {
      if (isDragged.current) return;
      const touch = allTouches[0]!;
      const { x, y } = start.current;
      if (Math.hypot(touch.absoluteX - x, touch.absoluteY - y) < SLOP) return;
      clearTimeout(press.current);
      if (pointerType === PointerType.MOUSE) GestureStateManager.activate(handlerTag);
      else GestureStateManager.fail(handlerTag);
    },
    onTouchesUp: () => clearTimeout(press.current),
    onTouchesCancel: () => clearTimeout(press.current),
    onActivate({ absoluteX, absoluteY }) {
      if (!view.current) return;
      isDragged.current = true;
      const { width, height } = view.current.getBoundingClientRect();
      area?.start(args, { width, height, content: children });
      area?.move(absoluteX, absoluteY);
    },
    onUpdate: ({ absoluteX, absoluteY }) => area?.move(absoluteX, absoluteY),
    onFinalize({ canceled }) {
      clearTimeout(press.current);
      if (!isDragged.current) return;
      isDragged.current = false;
      area?.end(!canceled);
    },
  });

  return (
    <GestureDetector gesture={pan} touchAction="manipulation">
      <View ref={view} style={style}>
        {children}
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  copy: {
    position: 'absolute',
    left: 0,
    top: 0,
    zIndex: 2147483647,
    opacity: 0.85,
    pointerEvents: 'none',
  },
  badge: {
    position: 'absolute',
    right: -10,
    top: -10,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
