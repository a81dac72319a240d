import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { ActionToast } from '../../common/overlays/ActionToast';
import { tr } from '../../localisation/tr';
import * as designStructure from '../../state/designStructure';
import { getUndoSnapshot } from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';

const DURATION = 3000;

export interface RemovalToastHandle {
  /** Says that a photo or a text is gone, and offers to bring it back. */
  tellRemoved(what: 'photo' | 'text'): void;
}

interface RemovalToastProps {
  ref: Ref<RemovalToastHandle>;
  onUndone?: () => void;
}

interface Removal {
  what: 'photo' | 'text';
  snapshot: unknown;
}

/** Each removal has its full time, and another edit ends the offer: an undo would take that one back. */
export function RemovalToast({ ref, onUndone }: RemovalToastProps) {
  const dispatch = useDispatch();
  const [removal, setRemoval] = useState<Removal>();
  const [isShown, setIsShown] = useState(false);
  const canUndo = useSelector(() => getUndoSnapshot() === removal?.snapshot);

  useImperativeHandle(
    ref,
    () => ({
      tellRemoved(what) {
        setRemoval({ what, snapshot: getUndoSnapshot() });
        setIsShown(true);
      },
    }),
    [],
  );
  useEffect(() => {
    if (!removal) return;
    const timer = setTimeout(() => setIsShown(false), DURATION);
    return () => clearTimeout(timer);
  }, [removal]);

  return (
    <ActionToast
      text={tr(removal?.what === 'text' ? 'editor.text_removed' : 'photobook.photo_removed')}
      actionText={tr('photobook.undo')}
      isVisible={isShown && canUndo}
      onHide={() => setIsShown(false)}
      onPress={() => {
        setIsShown(false);
        dispatch(designStructure.undo());
        onUndone?.();
      }}
    />
  );
}
