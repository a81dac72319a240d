import { findNodeHandle, UIManager } from 'react-native';
import { shellView } from '../shellView';
import { HANDLE } from './findDrop';
import { OwnGridItems, OwnGridPage, OwnPageGrid } from './ownViews';
import type { PageGridHandle } from './types';

export type * from './types';
export { HANDLE };

export const PageGrid = shellView('PhotobookNative', OwnPageGrid);
export const GridPage = shellView('PhotobookPage', OwnGridPage);
export const GridItems = shellView('BrightmoorView', OwnGridItems);

/** Counted from the first inner page. To the shell's grid it is a command. */
export function scrollToPage(grid: PageGridHandle | null, page: number) {
  if (!grid || grid.scrollToPage) return grid?.scrollToPage(page);
  const view = findNodeHandle(grid);
  if (view) UIManager.dispatchViewManagerCommand(view, 'scrollToPage' as never, [page]);
}
