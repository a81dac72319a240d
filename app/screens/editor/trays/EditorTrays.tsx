import { bottomTrayItemSelector } from '../../../state/editorSelectors';
import { useSelector } from '../../../state/hooks';
import { trayEntries } from './trayEntries';

/** Below the pages: the tray that is open. */
export function EditorTrays() {
  const open = useSelector((state) => {
    const key = bottomTrayItemSelector(state);
    return trayEntries.find((entry) => entry.key === key && entry.view && entry.isAvailable(state));
  });
  const Tray = open?.view;
  return Tray ? <Tray /> : null;
}
