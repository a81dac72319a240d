import { useState } from 'react';
import { useSelector } from '../../../state/hooks';
import { type EditorModal, editorModals } from './editorModals';

/** Loaded when it is first shown, and kept from then on, so that it closes as it opened. */
function ModalPlace({ isShown, view: View }: EditorModal) {
  const isOpen = useSelector(isShown);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  return wasOpen ? <View isOpen={isOpen} /> : null;
}

export const EditorModals = () =>
  editorModals.map((modal) => <ModalPlace key={modal.name} {...modal} />);
