/*
 * Shows the frames tray in the editor, and tells it not to save while the design comes from the
 * cart.
 */
import { FramesTray } from '../../../components/formatsTray/FramesTray';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { useEditor } from '../EditorContext';

export function BindingsTray() {
  const { params } = useEditor();
  return <FramesTray shouldNotSave={params.mode === EditCustomerDesignMode.FROM_CART} />;
}
