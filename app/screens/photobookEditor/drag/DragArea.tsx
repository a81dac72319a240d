import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { DragAndDropContext } from '../../../platform/dragAndDrop';
import { DragBadge } from '../../../state/editor';
import type { PhotobookEditor } from '../usePhotobookEditor';

interface DragAreaProps {
  editor: PhotobookEditor;
  children: ReactNode;
}

/** By itself, so that a photo on its way over the page draws its badge alone. */
export function DragArea({ editor, children }: DragAreaProps) {
  const [currentDragBadge, showBadge] = useState(DragBadge.None);
  useEffect(() => {
    editor.showBadge = showBadge;
  }, [editor]);
  return (
    <DragAndDropContext dragBadge={currentDragBadge} style={styles.area}>
      {children}
    </DragAndDropContext>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
