import { lazy } from '../../../common/lazy';

/** Its code asks the phone's shell for its designer as soon as it is loaded. */
export const NativeDesigner = lazy(() => import('../nativeDesigner/NativeEditorContainer'));
