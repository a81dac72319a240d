import { shellView } from '../shellView';
import { OwnDesignEditorPhoto } from './OwnDesignEditorPhoto';
import { OwnDesignEditorPhotoTray } from './OwnDesignEditorPhotoTray';

export type * from './types';

export const DesignEditorPhoto = shellView('DesignEditorPhoto', OwnDesignEditorPhoto);
export const DesignEditorPhotoTray = shellView('DesignEditorPhotoTray', OwnDesignEditorPhotoTray);
