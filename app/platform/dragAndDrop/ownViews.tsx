/*
 * Ties the views to a DragArea: the context makes it and hands it down, drop targets enter
 * themselves while they are mounted, and a draggable passes on the start, moves and end of its
 * gesture. The area answers through two callbacks, one that shows or removes the dragged copy and
 * one that moves it.
 */
import { createContext, useContext, useEffect, useRef, useState } from 'react';
import { type HostInstance, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { DragArea, type DraggedItem, type Target } from './DragArea';
import { DraggedCopy } from './DraggedCopy';
import type { DragAndDropContextProps, DraggableProps, DropTargetProps } from './types';
import { useDragGesture } from './useDragGesture';

/**
 * Null outside a context: targets are then not entered, and draggables are disabled.
 */
const AreaContext = createContext<DragArea | null>(null);

export function OwnDragAndDropContext({ dragBadge, style, children }: DragAndDropContextProps) {
  const root = useRef<HostInstance>(null);
  const corner = useRef({ x: 0, y: 0 });
  const [item, setItem] = useState<DraggedItem | null>(null);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  // Made once, so that the entered targets last over renders. Its callbacks may stay those of the
  // first render, as they use only refs, shared values and a state setter.
  const [area] = useState(
    () =>
      new DragArea(
        (shown) => {
          // Points come in the window's coordinates, but the copy is placed from this view's
          // corner: with the corner at 30, a finger at 100 gives 70. Measured before the first
          // move, which needs it.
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
  return (
    <View ref={root} style={style}>
      <AreaContext value={area}>{children}</AreaContext>
      {item && <DraggedCopy item={item} x={x} y={y} badge={dragBadge} />}
    </View>
  );
}

export function OwnDropTarget({ children, style, ...props }: DropTargetProps) {
  const area = useContext(AreaContext);
  const view = useRef<HostInstance>(null);
  const target = useRef<Target>(null);
  const newest = { ...props };

  // Changes the entered target in place, so that the area calls the newest handlers. At the first
  // render there is none yet, and the effect below enters it with these same properties.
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
  const pan = useDragGesture(view, {
    isEnabled: isEnabled && !!area,
    onStart() {
      const { width, height } = view.current!.getBoundingClientRect();
      area?.start(args, { width, height, content: children });
    },
    onMove: (x, y) => area?.move(x, y),
    onEnd: (isDropped) => area?.end(isDropped),
  });

  return (
    <GestureDetector gesture={pan} touchAction="manipulation">
      <View ref={view} style={style}>
        {children}
      </View>
    </GestureDetector>
  );
}
