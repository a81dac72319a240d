import { shellView } from '../shellView';
import { OwnDragAndDropContext, OwnDraggable, OwnDropTarget } from './ownViews';

export type * from './types';

export const DragAndDropContext = shellView('DragAndDropContext', OwnDragAndDropContext);
export const Draggable = shellView('Draggable', OwnDraggable);
export const DropTarget = shellView('DropTarget', OwnDropTarget);
