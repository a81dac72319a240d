/*
 * Connects the card's text form to the store: the whole design structure goes in, the edited pages
 * come back through `setTextFields`, and closing resets the editor's mode without writing any
 * text.
 */
import { CardTextFieldsModal } from '../../../canvas/text/CardTextFieldsModal';
import { setTextFields } from '../../../state/designStructure';
import { designStructureSelector } from '../../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { useEditor } from '../EditorContext';

export default function TextFieldsModal({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const { resetMode } = useEditor();
  return (
    <CardTextFieldsModal
      visible={isOpen}
      designStructure={useSelector(designStructureSelector)}
      onRequestClose={resetMode}
      onApply={(pages) => dispatch(setTextFields(pages))}
    />
  );
}
