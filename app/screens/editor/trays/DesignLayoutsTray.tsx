import { LayoutsTray } from '../../../components/layoutsTray/LayoutsTray';
import { applyLayoutWithPhotos } from '../../../services/photoSelection/applySelectionToDesign';
import {
  currentPageLayoutSelector,
  layoutIconsSelector,
  layoutsSelector,
} from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

export const LAYOUT_ICON_HEIGHT = 60;

/** The layouts that were made for the design's format. */
export function DesignLayoutsTray() {
  const dispatch = useDispatch();
  return (
    <LayoutsTray
      layouts={useSelector(layoutsSelector)}
      layoutIcons={useSelector(layoutIconsSelector)}
      selectedLayout={useSelector(currentPageLayoutSelector)}
      iconHeight={LAYOUT_ICON_HEIGHT}
      onSelect={(layout) => dispatch(applyLayoutWithPhotos(layout))}
    />
  );
}
