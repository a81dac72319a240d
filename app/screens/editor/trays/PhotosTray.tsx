/*
 * Connects the photos tray to the store: the sorted photos and the switch that hides used ones are
 * read by selectors, and the switch is written back by a dispatch. The return route and the test
 * ID prefix come from the editor context.
 */
import { DesignPhotosTray } from '../../../components/photos/DesignPhotosTray';
import { setHideUsedPhotos } from '../../../state/editor';
import { hideUsedPhotosSelector, sortedPhotosSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { useEditor } from '../EditorContext';

export function PhotosTray() {
  const dispatch = useDispatch();
  const { testID = '', returnRoute } = useEditor();
  return (
    <DesignPhotosTray
      photos={useSelector(sortedPhotosSelector)}
      hideUsedPhotos={useSelector(hideUsedPhotosSelector)}
      toggleHideUsedPhotos={(isHidden) => dispatch(setHideUsedPhotos(isHidden))}
      returnRoute={returnRoute}
      addButtonID={`${testID}.userPhotosTray.addImagesButton`}
    />
  );
}
