import { useEffect, useState } from 'react';
import { whenIdle } from '../../../helpers/whenIdle';
import { useSelector } from '../../../state/hooks';
import { type EditorModal, editorModals } from './editorModals';

/**
 * Loaded when the editor has nothing else to do or it is first shown, and kept from then on, so that it
 * closes as it opened.
 */
function ModalPlace({ isShown, view: View }: EditorModal) {
  const isOpen = useSelector(isShown);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  return wasOpen ? <View isOpen={isOpen} /> : null;
}

export function EditorModals() {
  // Whoever loses the connection meanwhile can go on.
  useEffect(
    () =>
      whenIdle(() => {
        for (const { view } of editorModals) view.preload?.().catch(() => {});
      }),
    [],
  );
  return editorModals.map((modal) => <ModalPlace key={modal.name} {...modal} />);
}
