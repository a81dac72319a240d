import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { ActionToast } from '../../common/overlays/ActionToast';
import { useIsAttended } from '../../common/overlays/useIsAttended';
import { tr } from '../../localisation/tr';
import * as designStructure from '../../state/designStructure';
import { getUndoSnapshot } from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';

const NOTICES = {
  photo: { text: 'photobook.photo_removed', duration: 3000 },
  text: { text: 'editor.text_removed', duration: 3000 },
  /** Of all pages: people first have to look. */
  layout: { text: 'layout_changed', duration: 9000 },
} as const;
type Notice = keyof typeof NOTICES;

export interface RemovalToastHandle {
  /** Says that a photo, a text or the old layout is gone, and offers to bring it back. */
  tellRemoved(what: Notice): void;
}

interface RemovalToastProps {
  ref: Ref<RemovalToastHandle>;
  onUndone?: (what: Notice) => void;
}

interface Removal {
  what: Notice;
  snapshot: unknown;
}

/** Each removal has its full time, and another edit ends the offer: an undo would take that one back. */
export function RemovalToast({ ref, onUndone }: RemovalToastProps) {
  const dispatch = useDispatch();
  const [removal, setRemoval] = useState<Removal>();
  const [isShown, setIsShown] = useState(false);
  const canUndo = useSelector(() => getUndoSnapshot() === removal?.snapshot);

  const { isAttended, handlers } = useIsAttended(isShown && canUndo);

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
    if (!removal || isAttended) return;
    const timer = setTimeout(() => setIsShown(false), NOTICES[removal.what].duration);
    return () => clearTimeout(timer);
  }, [removal, isAttended]);

  return (
    <ActionToast
      text={tr(NOTICES[removal?.what ?? 'photo'].text)}
      actionText={tr('photobook.undo')}
      isVisible={isShown && canUndo}
      attention={handlers}
      onHide={() => setIsShown(false)}
      onPress={() => {
        setIsShown(false);
        if (!removal || !canUndo) return;
        dispatch(designStructure.undo());
        onUndone?.(removal.what);
      }}
    />
  );
}
