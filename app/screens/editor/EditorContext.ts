import { createContext, useContext } from 'react';
import type { TextFrameSettings } from '../../design/structure/record/DesignStructure';
import type { EditorParams } from '../../navigation/RouteParams';
import type { PhotoEditor } from '../../services/photoSelection/PickerParams';
import type { BottomTrayEntry } from './trays/BottomTrayEntry';

/** What a product's own screen has in place of the editor's. The same record all the time. */
export interface EditorAdditions {
  /** All that its bar offers. */
  trays?: readonly BottomTrayEntry[];
  /** The bar may have nothing chosen; else its first tray opens. */
  allowEmptyBottomTrayView?: boolean;
  /** Opens what the texts are typed in. */
  onTextFramePress?(pageIndex: number, textFrameIndex: number): void;
  /** Takes what is chosen in the styling panel. */
  styleTexts?(change: Partial<TextFrameSettings>): void;
}

/** What the parts of the editor's screen ask of it. The design itself they read from the store. */
export interface EditorHost extends EditorAdditions {
  params: EditorParams;
  /** The screen to which those who choose photos come back. */
  returnRoute: PhotoEditor;
  /** Begins the test ids of what the screen shows, such as "<testID>.bottomTray". */
  testID?: string;
  /** Of products whose pages can be had once more. */
  duplicatePage?(pageIndex: number): void;
  /** Shows the whole page again. */
  resetZoom(): void;
  /** Ends what is being done to a photo or a text, and closes the tray that went with it. */
  resetMode(): void;
  /** Something was taken off the page: offers to bring it back. Only when something was removed. */
  tellRemoved(what: 'photo' | 'text'): void;
  showLowDPIWarning(): void;
  /** Opens another design in place of this one. */
  reload(changed: Partial<EditorParams>): Promise<void>;
}

export const EditorContext = createContext<EditorHost | null>(null);

export function useEditor() {
  const editor = useContext(EditorContext);
  if (!editor) throw new Error('This belongs into the editor');
  return editor;
}
