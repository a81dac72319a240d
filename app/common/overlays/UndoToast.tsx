import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { tr } from '../../localisation/tr';
import { ActionToast } from './ActionToast';

const DURATION = 3000;

export interface UndoToastHandle {
  /** A notice that is shown already keeps its time. */
  showToast(): void;
}

interface UndoToastProps {
  ref: Ref<UndoToastHandle>;
  onUndo: () => void;
  title?: string;
  /** In milliseconds. */
  timeToShow?: number;
}

/** Says what was just taken away, and offers to bring it back. */
export function UndoToast({ ref, onUndo, title, timeToShow }: UndoToastProps) {
  const [isShown, setIsShown] = useState(false);
  useImperativeHandle(ref, () => ({ showToast: () => setIsShown(true) }), []);

  const duration = timeToShow || DURATION;
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => setIsShown(false), duration);
    return () => clearTimeout(timer);
  }, [isShown, duration]);

  return (
    <ActionToast
      text={title ?? tr('photobook.photo_removed')}
      actionText={tr('photobook.undo')}
      isVisible={isShown}
      onHide={() => setIsShown(false)}
      onPress={() => {
        setIsShown(false);
        onUndo();
      }}
    />
  );
}
