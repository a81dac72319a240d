import { isInvalidDesignStructureSelector } from '../../../state/designOptionSelectors';
import { bottomTrayItemSelector, isStylingTextSelector } from '../../../state/editorSelectors';
import { shallowEqual, useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import { useEditor } from '../EditorContext';
import { BottomTray } from './BottomTray';
import type { BottomTrayEntry } from './BottomTrayEntry';
import { trayEntries } from './trayEntries';

const getEntries = (all: readonly BottomTrayEntry[]) => (state: RootState) =>
  isInvalidDesignStructureSelector(state)
    ? []
    : all.filter(
        ({ isAvailable, view, hasModal, route }) =>
          (view || hasModal || route) && isAvailable(state),
      );

/** Below the pages: the bar, and above it the tray that is open. */
export function EditorTrays() {
  const { allowEmptyBottomTrayView, trays = trayEntries } = useEditor();
  const entries = useSelector(getEntries(trays), shallowEqual);
  const isBarHidden = useSelector(isStylingTextSelector);
  const chosen = useSelector(bottomTrayItemSelector);
  const open = chosen || allowEmptyBottomTrayView ? chosen : entries[0]?.key;

  const Tray = entries.find(({ key }) => key === open)?.view;
  return (
    <>
      {Tray && <Tray />}
      {entries.length > 0 && !isBarHidden && <BottomTray entries={entries} open={open} />}
    </>
  );
}
